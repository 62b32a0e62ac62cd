/*
 * Turns a finger held down on an object into a click after pressDuration_. A press with no mark to
 * answer it runs an optional check that may wait, then a timer with an effect at the pointer. The
 * timer's end calls onClicked if the finger is still down and CanPress() holds. A finger that
 * moves off or lifts ends it earlier through DisposeTimer, which makes the object ready for the
 * next press.
 */
#include "game/map/objects/press_interaction_obj.h"

#include "engine/ui/members.h"
#include "game/map/camera_manager.h"
#include "game/map/game_pools.h"
#include "game/map/out_game.h"

namespace QX {

void PressInteractionObj::Construct(base::Container& scene) {
    grounds_ = &scene.Resolve<OutGame>();
}

bool PressInteractionObj::CanPress() const {
    return grounds_->IsFree();
}

void PressInteractionObj::OnPress() {
    if (onClick) return;
    onClick = true;
    onClickPos = Pointer();
    ++presses_;
    if (!CheckMarks()) base::Start(GetLife(), Press());
}

base::Task<> PressInteractionObj::Press() {
    // Kept from before the wait: if press 3 is released and press 4 begins meanwhile, onClick is
    // true again, but 3 != 4 stops the older check from starting a timer.
    const int press = presses_;
    if (interactableFunc && !co_await interactableFunc()) co_return;
    if (!onClick || press != presses_ || !CanPress()) co_return;
    PlayClick();
    StartTimer();
}

void PressInteractionObj::StartTimer() {
    pressFX_ = grounds_->gamePools->Spawn("Flower_Change_Push", true, &GetObject());
    if (pressFX_)
        pressFX_->GetTransform().SetWorldPosition(grounds_->cameraManager->Camera().ToWorld(Pointer()));
    timer_ = base::Timer(pressDuration_).Subscribe([this](int) { Complete(); });
}

void PressInteractionObj::Complete() {
    // Nobody tells of a release beside the thing, nor of what another finger opened meanwhile.
    if (IsFingerDown() && CanPress()) {
        PlayClick();
        if (onClicked) onClicked();
    }
    DisposeTimer();
}

void PressInteractionObj::OnPressMove() {
    if (onClick && HasMoved(onClickPos)) DisposeTimer();
}

void PressInteractionObj::OnRelease() {
    // Must be read before DisposeTimer clears both. A release while the check is still waiting
    // finds no timer and is no tap.
    const bool isTap = onClick && timer_;
    DisposeTimer();
    if (isTap) OnTapped();
}

void PressInteractionObj::DisposeTimer() {
    timer_.End();
    onClick = false;
    GamePools& pools = *grounds_->gamePools;
    if (pressFX_ && pools.IsSpawned(*pressFX_)) pools.Despawn(pressFX_.Get());
}

void PressInteractionObj::Members(base::MembersOf<PressInteractionObj>& list) {
    list.Add("PressDuration", &PressInteractionObj::pressDuration_);
}

}  // namespace QX
