/*
 * Offers two ways to a review that do not depend on each other. SetView picks the text for the
 * store or for a mail to support and shows the view, whose button then follows the same choice.
 * ShowInAppReview needs no view: its task asks the platform for a review flow, launches it,
 * reports the outcome and calls back.
 */
#include "game/services/settings/ui_view_induce_review.h"

#include "engine/ui/members.h"
#include "game/data/save/user_id_manager.h"
#include "game/reports/app_event_manager.h"
#include "game/services/settings/support_links.h"
#include "game/ui/misc/click_sound.h"
#include "game/util/debug.h"
#include "game/util/loc_format.h"
#include "game/util/store_info.h"
#include "platform/store_review.h"

namespace QX {

void UIVIewInduceReview::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    account_ = &scene.Resolve<UserIdManager>();
    Subscriptions() +=
        OnClickSoundAsObservable(*Btn_Review).Subscribe([this](base::Unit) { OnReviewButtonClicked(); });
}

void UIVIewInduceReview::SetView(ReviewType reviewType) {
    // Kept for the click, which comes later. None would leave the old text and a button that only
    // closes.
    reviewType_ = reviewType;
    if (reviewType == ReviewType::CSMail) GameUtils::LocFormat(*Text_Description, "Popup_desc_InduceContact");
    if (reviewType == ReviewType::ToStore) GameUtils::LocFormat(*Text_Description, "Popup_desc_InduceReview");
    Show();
}

void UIVIewInduceReview::OnReviewButtonClicked() {
    if (reviewType_ == ReviewType::ToStore) StoreInfo::MoveToStore();
    if (reviewType_ == ReviewType::CSMail) HelpMail::SendMail(*account_);
    Hide();
}

// --- The store's own way --------------------------------------------------------------------------------

static base::Task<bool> OpenReviewFlow() {
    // Any value but 0 counts as an error, so a missing store takes the first exit and store is not
    // null below it.
    constexpr int noStore = -1;
    platform::StoreReview* const store = platform::StoreReview::Instance;
    if (const int error = store ? co_await store->RequestReviewFlow() : noStore) {
        GameUtils::Error("ShowInAppReview playReview Error:" + std::to_string(error));
        co_return false;
    }
    // Nothing is awaited here: success means that the flow was launched, not that the player wrote
    // a review.
    if (const int error = store->LaunchReviewFlow()) {
        GameUtils::Error("ShowInAppReview launchFlow Error:" + std::to_string(error));
        co_return false;
    }
    co_return true;
}

// onCompleted is taken by value so that the task owns it across the wait; a reference could be
// dead by then. It is called after a failure too.
static base::Task<> ReviewInApp(std::function<void()> onCompleted) {
    const bool isOpen = co_await OpenReviewFlow();
    AppEventManager::LogEvent_Lobby_REVIEW_POPUP(isOpen ? "Open" : "Non", 0);
    if (onCompleted) onCompleted();
}

void UIVIewInduceReview::ShowInAppReview(std::function<void()> onCompleted) {
    base::Start(base::Life::Process(), ReviewInApp(std::move(onCompleted)));
}

void UIVIewInduceReview::Members(base::MembersOf<UIVIewInduceReview>& list) {
    list.Add("Button", &UIVIewInduceReview::Btn_Review)
        .Add("TextDescription", &UIVIewInduceReview::Text_Description)
        .Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIVIewInduceReview)

}  // namespace QX
