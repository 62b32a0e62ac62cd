/*
 * Turns a held finger into actions: the base class runs the press and its first delay, and the
 * subclasses fill in the hooks. BeginPress comes at once, PressedLong after the delay, and
 * Released when the finger lifts. The single timer serves the first delay and later the repeating,
 * so EndPress stops either.
 */
#include "game/ui/misc/press_buttons.h"

#include "base/scheduler.h"
#include "engine/ui/members.h"

namespace QX {

void PressButton::OnPointerDown(engine::PointerEvent&) {
    buttonPressed_ = true;
    timer_.End();
    BeginPress();
    // BeginPress may switch the control off, which runs EndPress through OnDisabled; going on
    // would start a timer on a control that is gone.
    if (!buttonPressed_) return;  // the action took the control away
    if (onPressFirstDelay_ == 0) return PressedLong();
    timer_ = base::Scheduler::Current().After(onPressFirstDelay_, base::TimeKind::Unscaled,
                                              [this] { PressedLong(); });
}

void PressButton::OnPointerUp(engine::PointerEvent&) {
    // After OnDisabled the flag is clear, so a finger lifting later reports no release.
    if (buttonPressed_) Released();
    EndPress();
}

void PressButton::EndPress() {
    buttonPressed_ = false;
    timer_.End();
}

void ButtonDelayed::PressedLong() {
    if (DoWhenPressed) DoWhenPressed();
}

void ButtonPressed::BeginPress() {
    if (DoWhilePressed) DoWhilePressed();
}
void ButtonPressed::PressedLong() {
    // Replaces the spent first delay. By default the action comes at once, and the repeating, 0.3
    // seconds apart, is set up after 0.2.
    timer_ =
        base::Scheduler::Current().Every(onPressDelay_, base::TimeKind::Unscaled, [this] { BeginPress(); });
}

void ButtonPressing::PressedLong() {
    if (DoWhenPressed) DoWhenPressed(true);
}
void ButtonPressing::Released() {
    // Comes after a short tap too, so the receiver must accept false without a true before it.
    if (DoWhenPressed) DoWhenPressed(false);
}

void PressButton::Members(base::MembersOf<PressButton>& list) {
    list.Add("OnPressFirstDelay", &PressButton::onPressFirstDelay_);
}
void ButtonDelayed::Members(base::MembersOf<ButtonDelayed>& list) {
    list.Inherit<PressButton>();
}
void ButtonPressed::Members(base::MembersOf<ButtonPressed>& list) {
    list.Add("OnPressDelay", &ButtonPressed::onPressDelay_).Inherit<PressButton>();
}
void ButtonPressing::Members(base::MembersOf<ButtonPressing>& list) {
    list.Inherit<PressButton>();
}
ENGINE_COMPONENT(ButtonDelayed)
ENGINE_COMPONENT(ButtonPressed)
ENGINE_COMPONENT(ButtonPressing)

}  // namespace QX
