/*
 * Shows the window for managing friends and loads the list of a page when that page comes up.
 * SetViewAsync starts the list of the current page before the window shows; from then on
 * OnSelectionChange loads the page the pager reports. CheckVisible is set when showing starts and
 * cleared in OnClosed, and page changes outside that time are ignored.
 */
#include "game/community/friends/views/ui_view_friends_managing.h"

#include "engine/ui/members.h"
#include "game/community/profile/ui_view_profile.h"
#include "game/data/save/profile_data_local.h"
#include "game/data/save/user_data.h"

namespace QX {

void UIViewFriendsManaging::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    Instance = this;
    _friendsManager = &scene.Resolve<FriendsManager>();
    _profileData = &*scene.Resolve<UserData>().ProfileData;
    Subscriptions() += ScrollRect->PageChanges().Subscribe([this](int page) { OnSelectionChange(page); });
}

base::Task<> UIViewFriendsManaging::SetViewAsync() {
    _friendsManager->Init_Fake();
    base::Task<> list = ListOf(ScrollRect->CurrentPage()).SetViewAsync();
    Show(false);  // without waiting for the server
    co_await std::move(list);
}

void UIViewFriendsManaging::OnStartShow() {
    UIViewBase::OnStartShow();
    CheckVisible = true;
    UIViewProfile::ShowName(*Text_MyName, _profileData->NickName.Value());
    portrait_->SetSprite(UIViewProfileImage::Accepted());
    ScrollRect->CollectPages();
}

void UIViewFriendsManaging::OnClosed() {
    // Cleared before the jump, so that a page change reported by it fetches nothing for a closed
    // window.
    CheckVisible = false;
    ScrollRect->JumpToPage(0);
    for (const auto& page : pages_) page->Forget();
}

void UIViewFriendsManaging::OnSelectionChange(int page) {
    if (!CheckVisible) return;
    base::Start(GetLife(), ListOf(page).SetViewAsync());
    FriendsBook& book = _friendsManager->Book();
    // Leaving the request page while the tutorial stands at 3 forces it back to 2; at other steps
    // nothing changes.
    if (ListOf(page).ViewType() == FriendsViewType::Request)
        book.TryTutorial(3);
    else if (book.Data().CurrentTutorialIndex.Value() == 3)
        book.TryTutorial_Force(2);
}

void UIViewFriendsManaging::Members(base::MembersOf<UIViewFriendsManaging>& list) {
    list.Add("Pager", &UIViewFriendsManaging::ScrollRect)
        .Add("Pages", &UIViewFriendsManaging::pages_)
        .Add("TextMyName", &UIViewFriendsManaging::Text_MyName)
        .Add("Portrait", &UIViewFriendsManaging::portrait_)
        .Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIViewFriendsManaging)

}  // namespace QX
