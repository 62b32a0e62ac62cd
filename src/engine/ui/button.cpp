/*
 * Turns pointer events into clicks and a press animation. A press remembers the scale at rest and
 * tweens to a smaller one; a release or a disabling brings the remembered scale back. They share
 * one tween handle, and each kills the running change before it sets the scale anew.
 */
#include "engine/ui/button.h"

#include "base/message_broker.h"
#include "engine/ui/members.h"
#include "engine/ui/ui_walk.h"

namespace engine {

static constexpr Color PressedTint{0.82f, 0.82f, 0.82f, 1};
static constexpr Color OffTint{0.74f, 0.73f, 0.72f, 1};
static constexpr std::string_view PressTag = "press";

bool Control::IsInteractable() const {
    return interactable_ && engine::IsInteractable(GetObject());
}

void Control::Enter(UiState& state) const {
    if (!interactable_)
        state.tint = state.tint * OffTint;
    else if (pressed_)
        state.tint = state.tint * PressedTint;
}

void Button::Click() {
    if (IsActiveAndEnabled() && IsInteractable()) clicks_.Emit();
}

// The refusal is told only for the button's own switch. While a canvas group locks it, Click()
// drops the tap without a word.
void Button::OnPointerClick(PointerEvent&) {
    if (interactable_)
        Click();
    else
        base::Publish(ClickRefused{});
}

void Button::OnPointerDown(PointerEvent& event) {
    if (!event.isMeant || !IsInteractable()) return;
    // While it still swings back from the last press, its rest is where it swings to.
    if (!pressed_ && !pressTween_.IsRunning()) restScale_ = GetTransform().Scale();
    pressed_ = true;
    pressTween_.Kill();
    pressTween_ = ScaleTo(GetObject(), restScale_ * pressScale_, 0.06f).SetTag(PressTag).SetUnscaled();
}

void Button::OnPointerUp(PointerEvent&) {
    if (!pressed_) return;
    pressed_ = false;
    pressTween_.Kill();
    pressTween_ =
        ScaleTo(GetObject(), restScale_, 0.18f).SetTag(PressTag).SetEase(Ease::OutBack).SetUnscaled();
}

// Sets the scale at once, or the button would come back shrunken. The early return matters too:
// without a press there is no remembered scale, and an authored one would be overwritten.
void Button::OnDisabled() {
    if (!pressed_ && !pressTween_.IsRunning()) return;
    pressTween_.Kill();
    pressed_ = false;
    GetTransform().SetScale(restScale_);
}

void Control::Members(base::MembersOf<Control>& list) {
    list.Add("Interactable", &Control::interactable_);
}
void Button::Members(base::MembersOf<Button>& list) {
    list.Add("PressScale", &Button::pressScale_).Inherit<Control>();
}
ENGINE_COMPONENT(Button)

}  // namespace engine
