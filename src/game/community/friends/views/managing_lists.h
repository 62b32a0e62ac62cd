#pragma once

#include "engine/ui/input_field.h"
#include "game/community/friends/views/ui_view_friends_base_list.h"

namespace QX {

// People whom the player may like, or whom he looks for by name.
class UIViewFriends_RecommendList final : public UIViewFriends_BaseList {
  public:
    FriendsViewType ViewType() const override { return FriendsViewType::Recommended; }
    bool CheckSearch() const { return !InputField_Friend->Content().empty(); }
    void Forget() override { InputField_Friend->SetText(""); }

    static void Members(base::MembersOf<UIViewFriends_RecommendList>& list);
    void Construct(base::Container& scene) override;
    void OnDisabled() override { searchTimer.End(); }

  protected:
    base::Task<> Refresh() override;
    std::vector<Entry> Known() const override;
    void OnShown() override { StartSearchCooltimer(); }
    bool IsSearch() const override { return CheckSearch(); }
    std::string EmptyTerm() const override {
        return IsSearch() ? UIViewFriends_BaseList::EmptyTerm() : "UIFriends_NobodyNew";
    }

  private:
    void OnSearchButtonClicked();
    void OnRefreshButtonClicked();
    void OnRemoveButtonClicked();
    void StartSearchCooltimer();
    int SecondsLeft() const;  // until the server may be asked again for nobody in particular

    engine::Ref<engine::InputField> InputField_Friend;
    engine::Ref<engine::Button> Btn_Search, Btn_Refresh, Btn_Remove;
    engine::Ref<engine::Object> Btn_RefreshOff;
    engine::Ref<engine::Text> Text_Cooltime;
    base::Subscription searchTimer;
    std::string search_;  // the last one
    FriendsManager::Friends found_;
};

// Who asked the player, and whom he asked.
class UIViewFriends_RequestList final : public UIViewFriends_BaseList {
  public:
    FriendsViewType ViewType() const override { return FriendsViewType::Request; }
    static void Members(base::MembersOf<UIViewFriends_RequestList>& list);

  protected:
    base::Task<> Refresh() override;
    std::vector<Entry> Known() const override;
};

// The friends, to part with one of them.
class UIViewFriends_RemoveList final : public UIViewFriends_BaseList {
  public:
    FriendsViewType ViewType() const override { return FriendsViewType::RemoveMyFriends; }
    static void Members(base::MembersOf<UIViewFriends_RemoveList>& list);

  protected:
    base::Task<> Refresh() override;
    std::vector<Entry> Known() const override;
    void OnShown() override;

  private:
    engine::Ref<engine::Text> Text_MyFriends;
};

}  // namespace QX
