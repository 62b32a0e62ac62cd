#include "game/ui/misc/press_buttons.h"

#include "base/scheduler.h"
#include "engine/ui/members.h"

namespace QX {

void PressButton::OnPointerDown(engine::PointerEvent&) {
    buttonPressed_ = true;
    timer_.End();
    BeginPress();
    if (!buttonPressed_) return;  // the action took the control away
    if (onPressFirstDelay_ == 0) return PressedLong();
    timer_ = base::Scheduler::Current().After(onPressFirstDelay_, base::TimeKind::Unscaled,
                                              [this] { PressedLong(); });
}

void PressButton::OnPointerUp(engine::PointerEvent&) {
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
    timer_ =
        base::Scheduler::Current().Every(onPressDelay_, base::TimeKind::Unscaled, [this] { BeginPress(); });
}

void ButtonPressing::PressedLong() {
    if (DoWhenPressed) DoWhenPressed(true);
}
void ButtonPressing::Released() {
    if (DoWhenPressed) DoWhenPressed(false);
}

const base::MemberTable& PressButton::Members() {
    static const base::MemberTable table =
        base::MembersOf<PressButton>().Add("OnPressFirstDelay", &PressButton::onPressFirstDelay_).Table();
    return table;
}
const base::MemberTable& ButtonDelayed::Members() {
    static const base::MemberTable table = base::MembersOf<ButtonDelayed>().Inherit<PressButton>().Table();
    return table;
}
const base::MemberTable& ButtonPressed::Members() {
    static const base::MemberTable table = base::MembersOf<ButtonPressed>()
                                               .Add("OnPressDelay", &ButtonPressed::onPressDelay_)
                                               .Inherit<PressButton>()
                                               .Table();
    return table;
}
const base::MemberTable& ButtonPressing::Members() {
    static const base::MemberTable table = base::MembersOf<ButtonPressing>().Inherit<PressButton>().Table();
    return table;
}
ENGINE_COMPONENT(ButtonDelayed)
ENGINE_COMPONENT(ButtonPressed)
ENGINE_COMPONENT(ButtonPressing)

}  // namespace QX
