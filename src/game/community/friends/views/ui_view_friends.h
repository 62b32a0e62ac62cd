#pragma once

#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/community/friends/views/ui_view_friends_my_list.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

struct ProfileDataLocal;
class UserIdManager;

// The player's friends. Where there is a server, whoever comes here has an account and a name.
class UIViewFriends final : public UIViewBase {
  public:
    static inline engine::Ref<UIViewFriends> Instance;

    void SetView();  // first sees to the account and the name
    base::Task<> SetViewAsync();
    void ReloadData();  // without showing it
    void AddPresentCount(int count) { uiMyList->AddPresent(count, {}); }

    static void Members(base::MembersOf<UIViewFriends>& list);
    void Construct(base::Container& scene) override;

  protected:
    void OnStartShow() override;
    void OnStartHide() override;

  private:
    base::Task<> ReloadEachDay();

    engine::Ref<UIViewFriends_MyList> uiMyList;
    engine::Ref<engine::Button> Btn_FriendsManaging, buttonProfile_;
    engine::Ref<engine::Image> portrait_;
    engine::Ref<engine::Text> textName_;
    FriendsManager* _friendsManager = nullptr;
    const UserIdManager* account_ = nullptr;
    const ProfileDataLocal* _profileDataLocal = nullptr;
    base::DateTime day_;  // of what it shows
    base::Life days_;     // while it is open
};

}  // namespace QX
