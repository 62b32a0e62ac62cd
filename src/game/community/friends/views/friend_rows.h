#pragma once

#include <string>

#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/list_view.h"
#include "engine/ui/text.h"
#include "game/community/friends/views/friends_widgets.h"
#include "game/community/friends_manager.h"

namespace QX {

class UIViewFriends_BaseList;
class UserIdManager;

// Somebody in a list, a player or one of the village, and what can be done with him there.
class UIItem_Friends final : public engine::ListCell {
  public:
    void SetView(UIViewFriends_BaseList& list, const ListedFriend& listed);
    const ListedFriend& GetData() const { return data; }
    int Id() const { return RecordOf(data).UniqueID; }
    void RefreshCellView() override;
    base::Task<>
    GetBGEffectAsync();  // the button of a gift that was taken slides away, until the row is renewed

    static void Members(base::MembersOf<UIItem_Friends>& list);
    void Construct(base::Container& scene) override;

  private:
    void Take(const ListedFriend& listed);
    void SetTexts();
    void SetButtons();
    void ShowGifts(bool isMine);
    void ShowRequest(FriendsViewType view, bool isFriend);

    engine::Ref<engine::Image> Img_Profile;
    engine::Ref<engine::Text> Text_User, Text_Level, Text_LatestAccesTime, Text_Familiarity;
    engine::Ref<engine::Object> Obj_Familiarity, Obj_Get, giftDone_, pending_;
    engine::Ref<engine::Button> Btn_Send, Btn_Get, Btn_Request, Btn_RequestCancel, Btn_Remove, Btn_Accept,
        Btn_Reject;
    engine::Ref<TutorialFriends> hintAccept_, hintGet_, hintSend_;  // beside the buttons of the first friend
    engine::Vec2 getPlace_;                                         // of its button
    const FakeFriends* village_ = nullptr;
    const UserIdManager* account_ = nullptr;
    UIViewFriends_BaseList* list_ = nullptr;
    ListedFriend data;
};

// A line between groups of people; without a text it is a gap.
class UIItem_FriendSeparator final : public engine::ListCell {
  public:
    void SetView(const std::string& text);
    static void Members(base::MembersOf<UIItem_FriendSeparator>& list);

  private:
    engine::Ref<engine::Text> Text_Name;
    engine::Ref<engine::Image> Img_BG;
};

}  // namespace QX
