/*
 * Gives popups their common behaviour: buttons that are switched off while a popup comes or goes,
 * and a way to be closed. A close button asks PopupManager, which plays the way out and then calls
 * OnClosed, where the waiting action runs.
 */
#include "game/legacy/framework/popup_base.h"

#include "base/scheduler.h"
#include "engine/ui/members.h"
#include "game/legacy/framework/popup_manager.h"

namespace Legacy {

void PopupBase::PopupCreated() {
    // PopupManager::ShowPopup compares this with the current frame, to put away without animation
    // a popup made in the same one.
    frameCreated_ = base::Scheduler::Current().Frame();
}

void SimplePopup::Members(base::MembersOf<SimplePopup>& list) {
    list.Add("Buttons", &SimplePopup::buttons_);
}

void SimplePopup::PlayPopupInAnimation() {
    inAnimation_ = engine::Tween::Sequence();
    inAnimation_.SetTarget(*this).AppendCallback([this] { EnableColliders(); });
}

engine::Tween SimplePopup::PlayPopupOutAnimation() {
    PlayPopupOutFast();
    return engine::Tween::Sequence();
}

void SimplePopup::PlayPopupOutFast() {
    // Kill first: a callback still pending in the sequence would switch the buttons on again.
    inAnimation_.Kill();
    DisableColliders();
}

void SimplePopup::SwitchButtons(bool on) {
    for (const auto& button : buttons_)
        if (button) button->SetInteractable(on);
}

void DefaultPopup::Members(base::MembersOf<DefaultPopup>& list) {
    list.Add("CloseButtons", &DefaultPopup::closeButtons_).Inherit<SimplePopup>();
}

void DefaultPopup::OnCreated() {
    for (const auto& button : closeButtons_)
        Subscriptions() += button->Clicks().Subscribe([this](base::Unit) { Close(); });
}

void DefaultPopup::Close() {
    if (PopupManager* const popups = PopupManager::Instance()) popups->ClosePopup(*this);
}

void DefaultPopup::OnClosed() {
    // The action is taken out before it runs, so it runs once at most, and may itself set a new
    // one.
    if (const auto action = std::exchange(onPopupClosedAction_, {})) action();
}

void ErrorPopup::Members(base::MembersOf<ErrorPopup>& list) {
    list.Add("ErrorMessage", &ErrorPopup::errorMessage_).Inherit<DefaultPopup>();
}

void ErrorPopup::SetErrorMessage(std::string_view text, std::function<void()> action) {
    if (errorMessage_) errorMessage_->SetText(text);
    SetPopupClosedAction(std::move(action));
}

ENGINE_COMPONENT(DefaultPopup)
ENGINE_COMPONENT(ErrorPopup)
ENGINE_COMPONENT(OptionPopup)

}  // namespace Legacy
