#include "engine/ui/cover.h"

#include "engine/core/guard.h"
#include "engine/ui/input_system.h"
#include "engine/ui/members.h"
#include "engine/ui/ui_walk.h"

namespace engine {

// Nobody types on behind it. What lies within it is switched on later, and may take the keyboard then.
void Cover::OnEnabled() {
    if (InputSystem* input = InputSystem::Instance()) input->LeaveKeyboard(&GetObject());
}

bool Cover::TakeBackKey() {
    for (const Ref<Cover>& cover : CoversOnShow())
        if (cover && cover->OnBackKey()) return true;
    return false;
}

bool Cover::OnBackKey() {
    bool taken = true;  // also when the action fails: what is behind did not ask for the key
    Guard(GetObject(), "The back key", [&] {
        if (backKey_)
            taken = backKey_();
        else if (close_)
            close_->Click();
    });
    return taken;
}

void Cover::TakeEnterKey() {
    const std::vector<Ref<Cover>> covers = CoversOnShow();
    if (!covers.empty()) covers.front()->OnEnterKey();
}

void Cover::OnEnterKey() {
    if (!answer_) return;
    InputSystem& input = *InputSystem::Instance();
    const Vec2 place = answer_->GetTransform().WorldPosition();
    const Object* const front = input.ObjectAt(place);
    if (!front || !front->IsWithin(answer_->GetObject()) || !input.TakesClick(place)) return;
    Guard(GetObject(), "The Enter key", [this] { answer_->Click(); });
}

void Cover::Members(base::MembersOf<Cover>& list) {
    list.Add("Close", &Cover::close_).Add("Answer", &Cover::answer_);
}
ENGINE_COMPONENT(Cover)

}  // namespace engine
