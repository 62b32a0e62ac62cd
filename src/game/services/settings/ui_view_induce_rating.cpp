/*
 * Lets the player tap a number of stars, stores it in the InduceRating of UserData and may lead on
 * to the store. Each star hands its tap to the view, which keeps the count in rating_ and redraws
 * the row. The buttons report, store a value and close the view; OnClosed reports as well, but
 * only the first report goes out.
 */
#include "game/services/settings/ui_view_induce_rating.h"

#include "engine/ui/members.h"
#include "game/data/save/user_data.h"
#include "game/reports/app_event_manager.h"
#include "game/ui/misc/click_sound.h"
#include "game/ui/view/ui_view_name.h"
#include "game/util/store_info.h"

namespace QX {

// --- UIButtonRatingStar ---------------------------------------------------------------------------------

void UIButtonRatingStar::Construct(base::Container&) {
    // StarOnOff leaves one of the two buttons active, so both are heard and lead to the same
    // action. onClicked_ is looked up at the tap, so SetStarAction may come after this.
    for (engine::Button* const star : {starOn_.Get(), starOff_.Get()})
        Subscriptions() += OnClickSoundAsObservable(*star).Subscribe([this](base::Unit) {
            if (onClicked_) onClicked_();
        });
}

void UIButtonRatingStar::StarOnOff(bool on) {
    starOn_->GetObject().SetActive(on);
    starOff_->GetObject().SetActive(!on);
}

void UIButtonRatingStar::Members(base::MembersOf<UIButtonRatingStar>& list) {
    list.Add("On", &UIButtonRatingStar::starOn_).Add("Off", &UIButtonRatingStar::starOff_);
}
ENGINE_COMPONENT(UIButtonRatingStar)

// --- UIVIewInduceRating ---------------------------------------------------------------------------------

void UIVIewInduceRating::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    Instance = this;
    induceRating_ = &scene.Resolve<UserData>().InduceRating;
    Subscriptions() +=
        OnClickSoundAsObservable(*Btn_RateGood).Subscribe([this](base::Unit) { OnYesButtonClicked(); });
    Subscriptions() +=
        OnClickSoundAsObservable(*Btn_RateBad).Subscribe([this](base::Unit) { OnLaterButtonClicked(); });
    // The index is copied into the action, so each star keeps its own.
    for (std::size_t i = 0; i < buttonStars_.size(); ++i)
        buttonStars_[i]->SetStarAction([this, i] { OnStarButtonClicked(static_cast<int>(i)); });
    // Lights the whole row to begin with; rating_ stays 0 until a star is tapped.
    ShowStars(static_cast<int>(buttonStars_.size()));
}

void UIVIewInduceRating::ShowStars(int count) {
    // A count of 3 lights stars 0, 1 and 2.
    for (std::size_t i = 0; i < buttonStars_.size(); ++i)
        buttonStars_[i]->StarOnOff(static_cast<int>(i) < count);
}

void UIVIewInduceRating::OnStarButtonClicked(int index) {
    rating_ = index + 1;
    ShowStars(rating_);
}

// --- Buttons. What they report is named after an earlier layout; the reports still read it so.

void UIVIewInduceRating::OnYesButtonClicked() {
    // Reported before the view closes, so that this report counts and not the one from OnClosed.
    // With four stars tapped it sends "Exit" and 4, then 4 is stored.
    SendAppEvent(ReviewType::None);
    induceRating_->SetValue(rating_);
    if (!StoreInfo::StoreUrl().empty()) StoreInfo::MoveToStore();
    HideForce();
}

void UIVIewInduceRating::OnLaterButtonClicked() {
    SendAppEvent(ReviewType::ToStore);
    // The stars tapped are not stored here, though the report above carried them.
    induceRating_->SetValue(UserData::Undecided);
    HideForce();
}

void UIVIewInduceRating::OnRateGoodButtonClicked() {
    AskFor(ReviewType::ToStore);
}
void UIVIewInduceRating::OnRateBadButtonClicked() {
    AskFor(ReviewType::CSMail);
}

void UIVIewInduceRating::AskFor(ReviewType type) {
    SendAppEvent(type);
    // If the view is not found, the rating is still stored and this view still closes.
    if (auto* const review = engine::UIView::Find(UIViewName::InduceReview))
        review->GetObject().Need<UIVIewInduceReview>().SetView(type);
    induceRating_->SetValue(rating_);
    HideForce();
}

// Once for each start of the game, whatever is chosen later.
void UIVIewInduceRating::SendAppEvent(ReviewType type) {
    // The exchange sets the flag and hands back its old value, so the first call passes and later
    // ones on this view stop here.
    if (std::exchange(sendAppEvent_, true)) return;
    const char* const category = type == ReviewType::ToStore  ? "5 Star"
                                 : type == ReviewType::CSMail ? "1-4 Start"
                                                              : "Exit";
    AppEventManager::LogEvent_Lobby_REVIEW_POPUP(category, rating_);
}

void UIVIewInduceRating::OnClosed() {
    SendAppEvent(ReviewType::None);
}

void UIVIewInduceRating::Members(base::MembersOf<UIVIewInduceRating>& list) {
    list.Add("ButtonYes", &UIVIewInduceRating::Btn_RateGood)
        .Add("ButtonLater", &UIVIewInduceRating::Btn_RateBad)
        .Add("Stars", &UIVIewInduceRating::buttonStars_)
        .Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIVIewInduceRating)

}  // namespace QX
