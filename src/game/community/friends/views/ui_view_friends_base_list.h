#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/core/template.h"
#include "engine/ui/list_view.h"
#include "engine/ui/text.h"
#include "game/community/friends/friend_actions.h"

namespace QX {

// What the lists of friends have in common: they fetch people, show them row by row, and do what the player
// asks a row to do. A row may show somebody else by the time the server answers, so nothing here goes by
// rows.
class UIViewFriends_BaseList : public engine::Component, public engine::IListSource {
  public:
    struct Entry {
        std::optional<ListedFriend> Friend;  // none: a header
        std::string Header;                  // empty: a gap
    };

    virtual FriendsViewType ViewType() const { return FriendsViewType::MyFriends; }
    base::Task<> SetViewAsync();  // shows what is known, and once more when the server has answered
    virtual void Forget() {}      // what the player looked for: the window is closed
    void RemoveData(int id);
    const Entry* At(int index) const;
    const FriendActions& Actions() const { return *actions_; }

    // What the buttons of a row do; gifts leave or arrive at the given place.
    virtual void SendGift(int /*id*/, engine::Vec2 /*from*/) {}
    virtual void TakeGift(int /*id*/, engine::Vec2 /*from*/) {}
    void RequestFriend(const ListedFriend& listed);
    void CancelRequest(int id);
    void AcceptFriend(int id);
    void RejectFriend(int id);
    void RemoveFriend(const ListedFriend& listed);  // asks first

    int GetNumberOfCells(engine::ListView&) override { return static_cast<int>(_datas.size()); }
    float GetCellViewSize(engine::ListView&, int index) override;
    engine::ListCell* GetCellView(engine::ListView& list, int index) override;

    static void Members(base::MembersOf<UIViewFriends_BaseList>& list);
    void Construct(base::Container& scene) override;

  protected:
    virtual base::Task<> Refresh() = 0;  // asks the server
    virtual std::vector<Entry> Known() const = 0;
    virtual void OnShown() {}
    virtual bool IsSearch() const { return false; }
    virtual std::string EmptyTerm() const { return emptyTerm_; }

    static std::vector<Entry> EntriesOf(const FriendsManager::Friends& friends);
    static void VillageFirst(FriendsManager::Friends& friends);
    int FriendCount() const;
    void Renew(int id);  // after something happened to him

    std::vector<Entry> _datas;
    engine::Ref<engine::ListView> _scroller;
    FriendsManager* _friendsManager = nullptr;
    FriendActions* actions_ = nullptr;

  private:
    void ShowKnown();
    enum class Deed { Cancel, Accept, Reject, Remove };
    base::Task<> Ask(ListedFriend listed, bool fromSearch);
    base::Task<> Do(Deed deed, int id);

    const engine::Template* rowTemplate_ = nullptr;
    const engine::Template* headerTemplate_ = nullptr;
    engine::Ref<engine::Text> textEmpty_;  // also says when nobody could be asked
    std::string emptyTerm_;
};

}  // namespace QX
