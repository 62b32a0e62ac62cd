/*
 * Turns a press, hold and release on a thing of the grounds into one tap. OnPress arms onClick and
 * notes the place, OnPressMove disarms it once the pointer has slipped away, and OnRelease lets
 * BeginRelease decide before it starts the Release task. That task awaits interactableFunc and
 * then runs onClicked, so a subclass gives its behaviour by filling in those two. Construct must
 * have run before, since presses and marks both go through grounds_.
 */
#include "game/map/objects/interaction_obj.h"

#include <algorithm>

#include "engine/ui/input_system.h"
#include "engine/ui/members.h"
#include "engine/ui/view.h"
#include "game/data/save/user_data.h"
#include "game/map/camera_manager.h"
#include "game/map/out_game.h"
#include "game/map/story/quest_mark.h"
#include "game/sound/play_sfx.h"
#include "game/ui/neighbours.h"

namespace QX {

engine::Vec2 IInteractionObj::Pointer() {
    return engine::InputSystem::Instance()->PointerPosition();
}

bool IInteractionObj::IsFingerDown() {
    return std::ranges::any_of(engine::InputSystem::Instance()->Touches(), [](const engine::Touch& touch) {
        return touch.phase != engine::TouchPhase::Ended && touch.phase != engine::TouchPhase::Canceled;
    });
}

bool IInteractionObj::HasMoved(engine::Vec2 from) {
    return !engine::InputSystem::IsSlip(from, Pointer());
}

void IInteractionObj::PlayClick() {
    PlaySfx(SFX::qx_common_click);
}

// Of several clickable marks under the pointer the highest rank wins; the comparison is strict, so
// among equals the first one found keeps the tap.
bool IInteractionObj::CheckMarks() const {
    MapMark* taker = nullptr;
    for (engine::ShapeCollider* shape :
         engine::ShapeCollider::At(grounds_->cameraManager->Camera().ToWorld(Pointer()))) {
        auto* const mark = shape->GetObject().Get<MapMark>();
        if (mark && !mark->CheckCantClickFunc() && (!taker || mark->Rank() > taker->Rank())) taker = mark;
    }
    if (taker) taker->OnClicked();
    return taker != nullptr;
}

void InteractionObj::Construct(base::Container& scene) {
    grounds_ = &scene.Resolve<OutGame>();
}

// Also where the finger comes down must be free: the button that it meant may be gone when it leaves. An
// earlier press may have ended while the grounds were switched off.
void InteractionObj::OnPress() {
    onClick = grounds_->IsFree();
    onClickPos = Pointer();
}

void InteractionObj::OnPressMove() {
    if (onClick && HasMoved(onClickPos)) onClick = false;
}

bool InteractionObj::BeginRelease() {
    if (!onClick || isChecking_) return false;
    if (CheckMarks()) onClick = false;
    return onClick;
}

void InteractionObj::OnRelease() {
    if (BeginRelease()) base::Start(GetLife(), Release());
}

// A check may show an advertisement: a second tap meanwhile must not ask for another one.
base::Task<bool> InteractionObj::IsInteractable() {
    if (!interactableFunc) co_return true;
    isChecking_ = true;
    bool isAllowed = false;
    try {
        // An exception leaves isAllowed false and so counts as a refusal. isChecking_ is still
        // lowered afterwards, or the thing would ignore every later tap.
        isAllowed = co_await interactableFunc();
    } catch (...) {
        base::LogException("A thing of the grounds could not be asked");
    }
    isChecking_ = false;
    co_return isAllowed;
}

base::Task<> InteractionObj::Release() {
    // Asked again because the check may have taken many frames, in which something else may have
    // occupied the grounds.
    if (co_await IsInteractable() && grounds_->IsFree()) {
        PlayClick();
        if (onClicked) onClicked();
    }
    onClick = false;
}

void PopupInteractionObj::OnStart() {
    // The name is read at the tap, not here, so a later change of viewName still counts.
    onClicked = [this] { engine::UIView::ShowByName(viewName); };
}

void ShopInteractionObj::Construct(base::Container& scene) {
    InteractionObj::Construct(scene);
    userData_ = &scene.Resolve<UserData>();
}
IShop& ShopInteractionObj::Shop() const {
    return GetScene().Container().Resolve<IShop>();
}
void ShopInteractionObj::Members(base::MembersOf<ShopInteractionObj>& list) {
    list.Add("TargetKey", &ShopInteractionObj::targetKey);
}
void PopupInteractionObj::Members(base::MembersOf<PopupInteractionObj>& list) {
    list.Add("ViewName", &PopupInteractionObj::viewName);
}
ENGINE_COMPONENT(PopupInteractionObj)

}  // namespace QX
