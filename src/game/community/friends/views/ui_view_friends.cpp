/*
 * Opens the window with the player's friends and keeps it current while it is shown. SetView
 * checks the account and the nickname where there is a server, then starts SetViewAsync, which
 * notes the day, lets the villagers act and has the list fetch and draw itself. A loop held by
 * days_ compares the noted day with the current one and starts SetViewAsync again when they
 * differ. Construct has to run first, since it fills the pointers used by all of this.
 */
#include "game/community/friends/views/ui_view_friends.h"

#include "base/waits.h"
#include "engine/ui/members.h"
#include "game/community/friends/views/ui_view_friends_managing.h"
#include "game/community/profile/portraits.h"
#include "game/community/profile/ui_view_profile.h"
#include "game/community/profile/ui_view_set_nickname.h"
#include "game/data/save/profile_data_local.h"
#include "game/data/save/user_id_manager.h"
#include "game/reports/app_event_manager.h"
#include "game/server/net_manager.h"
#include "game/ui/dialog/ui_view_dialog.h"
#include "game/ui/misc/click_sound.h"
#include "game/util/game_time.h"
#include "game/util/loc_format.h"

namespace QX {

void UIViewFriends::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    Instance = this;
    _friendsManager = &scene.Resolve<FriendsManager>();
    account_ = &scene.Resolve<UserIdManager>();
    _profileDataLocal = &*scene.Resolve<UserData>().ProfileData;
    Subscriptions() += OnClickSoundAsObservable(*Btn_FriendsManaging).Subscribe([this](base::Unit) {
        _friendsManager->Book().TryTutorial(2);
        base::Start(GetLife(), UIViewFriendsManaging::Instance->SetViewAsync());
    });
    Subscriptions() += OnClickSoundAsObservable(*buttonProfile_).Subscribe([](base::Unit) {
        UIViewProfile::Instance->SetView();
    });
    Subscriptions() += _profileDataLocal->NickName.Subscribe(
        [this](const std::string& name) { UIViewProfile::ShowName(*textName_, name); });
}

// --- Opening --------------------------------------------------------------------------------------------

void UIViewFriends::SetView() {
    // A game that knows no server has its villagers all the same.
    const bool hasServer = NetManager::HasServer();
    // The account is checked before the name, so a player without one sees only the dialog.
    // Without a server both checks are skipped.
    if (hasServer && account_->EmptyId())
        return UIViewDialog::Instance->DialogForget("Popup_desc_friendnetworkerror",
                                                    "Popup_title_networkerror");
    // The nickname window receives the rest of the opening as a callback, so the list is not
    // opened from here.
    if (hasServer && _profileDataLocal->NickName.Value().empty())
        return UIViewSetNickname::Instance->SetView([this] { base::Start(GetLife(), SetViewAsync()); });
    base::Start(GetLife(), SetViewAsync());
}

base::Task<> UIViewFriends::SetViewAsync() {
    day_ = GameUtils::GetFlooredGameTime_Day();
    FriendsBook& book = _friendsManager->Book();
    book.TryAddOpenCount();
    AppEventManager::LogEvent_FRIENDS_REPEAT_POPUP(book.Data().AppEventData.PopupOpenCount);
    _friendsManager->Init_Fake();
    // The task runs up to its first wait right here, so the rows already known are in place when
    // the window shows.
    base::Task<> list = uiMyList->SetViewAsync();
    Show(false);  // without waiting for the server
    co_await std::move(list);
}

// Unlike SetViewAsync this neither notes the day nor counts as an opening.
void UIViewFriends::ReloadData() {
    _friendsManager->Init_Fake();
    base::Start(GetLife(), uiMyList->SetViewAsync());
}

void UIViewFriends::OnStartShow() {
    UIViewBase::OnStartShow();
    portrait_->SetSprite(UIViewProfileImage::Accepted());
    days_.CancelAll();
    base::Start(days_, ReloadEachDay());
}
void UIViewFriends::OnStartHide() {
    UIViewBase::OnStartHide();
    days_.CancelAll();
}

// The day is looked up again and again: a computer may sleep, and its clock may be set.
base::Task<> UIViewFriends::ReloadEachDay() {
    while (true) {
        co_await base::DelayUnscaled(1);
        // SetViewAsync stores the new day before its first wait, so the next round finds both
        // equal and starts nothing more. It runs in GetLife(), not in days_, which OnStartHide
        // cancels.
        if (day_ != GameUtils::GetFlooredGameTime_Day()) base::Start(GetLife(), SetViewAsync());
    }
}

void UIViewFriends::Members(base::MembersOf<UIViewFriends>& list) {
    list.Add("List", &UIViewFriends::uiMyList)
        .Add("ButtonManage", &UIViewFriends::Btn_FriendsManaging)
        .Add("ButtonProfile", &UIViewFriends::buttonProfile_)
        .Add("Portrait", &UIViewFriends::portrait_)
        .Add("TextName", &UIViewFriends::textName_)
        .Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIViewFriends)

}  // namespace QX
