/*
 * Keeps an on/off state, shows the object that belongs to it, and lets a group hold its toggles to
 * one choice. Toggles enter their group in Construct. A tap goes through SetOn, which updates the
 * looks, then switches off the others, then emits.
 */
#include "engine/ui/toggle.h"

#include "engine/ui/members.h"

namespace engine {

Toggle* ToggleGroup::Active() const {
    for (const Ref<Toggle>& toggle : toggles_)
        if (toggle && toggle->IsOn()) return toggle.Get();
    return nullptr;
}

void ToggleGroup::SwitchOffOthers(const Toggle& chosen) {
    // SetOn emits to receivers in the middle of this loop; an index stays usable if the list grows
    // meanwhile.
    for (size_t i = 0; i < toggles_.size(); ++i)
        if (Toggle* toggle = toggles_[i].Get(); toggle && toggle != &chosen) toggle->SetOn(false);
}

void Toggle::Construct(base::Container&) {
    if (group_) group_->toggles_.push_back(*this);
    Show();
}

void Toggle::SetOn(bool on) {
    if (on == isOn_) return;
    SetOnWithoutEvent(on);
    // The others go off, with their own events, before this one's event, so its receivers find the
    // group settled. Switching off does not call back into the group, which ends the recursion.
    if (on && group_) group_->SwitchOffOthers(*this);
    changes_.Emit(on);
}

void Toggle::SetOnWithoutEvent(bool on) {
    isOn_ = on;
    Show();
}

void Toggle::Show() {
    if (onLook_) onLook_->SetActive(isOn_);
    if (offLook_) offLook_->SetActive(!isOn_);
}

void Toggle::OnPointerClick(PointerEvent&) {
    if (!IsInteractable() || (isOn_ && group_ && !group_->MayBeEmpty())) return;
    SetOn(!isOn_);
}

void ToggleGroup::Members(base::MembersOf<ToggleGroup>& list) {
    list.Add("MayBeEmpty", &ToggleGroup::mayBeEmpty_);
}
void Toggle::Members(base::MembersOf<Toggle>& list) {
    list.Add("IsOn", &Toggle::isOn_)
        .Add("OnLook", &Toggle::onLook_)
        .Add("OffLook", &Toggle::offLook_)
        .Add("Group", &Toggle::group_)
        .Inherit<Control>();
}
ENGINE_COMPONENT(ToggleGroup)
ENGINE_COMPONENT(Toggle)

}  // namespace engine
