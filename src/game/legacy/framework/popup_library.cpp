/*
 * Holds the templates that PopupManager makes popups from, and drives the dark shade behind them.
 * isBackgroundActive_ tells whether the shade is wanted, not whether it can be seen: it turns
 * false as soon as the fade-out begins. One tween serves both directions, so a new fade replaces
 * the one under way.
 */
#include "game/legacy/framework/popup_library.h"

#include "engine/core/app.h"
#include "engine/ui/cover.h"
#include "engine/ui/input_system.h"
#include "engine/ui/members.h"

namespace Legacy {

static engine::Color Black(float alpha) {
    return {0, 0, 0, alpha};
}

void PopupLibrary::Members(base::MembersOf<PopupLibrary>& list) {
    list.Add("PopupBackground", &PopupLibrary::popupBackground_)
        .Add("ErrorPopup", &PopupLibrary::ErrorPopup)
        .Add("EpisodeRewardPopup", &PopupLibrary::EpisodeRewardPopup)
        .Add("OptionPopup", &PopupLibrary::OptionPopup)
        .Add("PopUpConnectionLost", &PopupLibrary::PopUpConnectionLost)
        .Add("ReviewPopup", &PopupLibrary::ReviewPopup)
        .Add("ForceUpdatePopup", &PopupLibrary::ForceUpdatePopup)
        .Add("PopUpNewEpisodeAlert", &PopupLibrary::PopUpNewEpisodeAlert)
        .Add("PopUpEpisodehare", &PopupLibrary::PopUpEpisodehare)
        .Add("CrossPromotionPopup", &PopupLibrary::CrossPromotionPopup)
        .Add("PopupRewardADWait", &PopupLibrary::PopupRewardADWait)
        .Add("RentalFeePopup", &PopupLibrary::RentalFeePopup)
        .Add("CoinShopPopup", &PopupLibrary::CoinShopPopup);
}

void PopupLibrary::OnCreated() {
    instance_ = this;
    if (popupBackground_) popupBackground_->SetEnabled(false);
}

void PopupLibrary::OnUpdate() {
    if (GetScene().GetApp().Input().BackReleased()) engine::Cover::TakeBackKey();
}

// Callers check popupBackground_ first, as it is used here unchecked. The tween is returned for a
// delay or a completion to be added.
engine::Tween& PopupLibrary::FadeTo(float alpha, float duration) {
    engine::Image* const image = popupBackground_.Get();
    fade_.Kill();
    fade_ = engine::NumberTo(
        *image, [image] { return image->GetColor().a; },
        [image](float value) { image->SetColor(Black(value)); }, alpha, duration);
    return fade_;
}

void PopupLibrary::ShowPopupBackgroundFast() {
    if (isBackgroundActive_ || !popupBackground_) return;
    isBackgroundActive_ = true;
    fade_.Kill();
    popupBackground_->SetEnabled(true);
    popupBackground_->SetColor(Black(0.8f));
}

void PopupLibrary::ShowPopupBackground(bool lighter, float duration, float delay) {
    // A shade already wanted stays as it is, so a second popup asking for the lighter one changes
    // nothing.
    if (isBackgroundActive_ || !popupBackground_) return;
    isBackgroundActive_ = true;
    // A fade-out under way is turned round from where it is: caught at 0.4, the shade goes from
    // there to 0.8 and does not jump to 0.
    if (!fade_.IsRunning()) popupBackground_->SetColor(Black(0));
    popupBackground_->SetEnabled(true);
    FadeTo(lighter ? 0.2f : 0.8f, duration).SetDelay(delay);
}

void PopupLibrary::HidePopupBackground() {
    if (!isBackgroundActive_) return;
    isBackgroundActive_ = false;
    // The image is switched off only at the end, or the shade would vanish at once.
    if (popupBackground_) FadeTo(0, 0.25f).OnComplete([this] { popupBackground_->SetEnabled(false); });
}

ENGINE_COMPONENT(PopupLibrary)

}  // namespace Legacy
