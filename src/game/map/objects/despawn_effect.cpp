/*
 * Watches the first emitter and the first animator below an object and removes the object once
 * both have been quiet for QuietFrames updates in a row. OnEnabled looks them up again and
 * restarts the count, so an object from the pool begins afresh.
 */
#include "game/map/objects/despawn_effect.h"

#include "game/map/game_pools.h"
#include "game/map/out_game.h"

namespace QX {

template <class T>
static T* FirstBelow(const engine::Object& object) {
    const std::vector<T*> found = object.AllInChildren<T>();
    return found.empty() ? nullptr : found.front();
}

void DespawnEffect::Construct(base::Container& scene) {
    pools_ = scene.Resolve<OutGame>().gamePools;
}

void DespawnEffect::OnEnabled() {
    particleSystem_ = FirstBelow<engine::ParticleEmitter>(GetObject());
    animator_ = FirstBelow<engine::Animator>(GetObject());
    quietFrames_ = 0;
}

bool DespawnEffect::CheckCondition() const {
    if (particleSystem_ && particleSystem_->IsAlive()) return false;
    // A normalized time above 1 means that the state has played through once; a running transition
    // still counts as movement.
    return !animator_ || (animator_->NormalizedTime() > 1 && !animator_->IsInTransition());
}

void DespawnEffect::OnUpdate() {
    // With nothing to watch, CheckCondition would be true at once and the object would vanish
    // after five frames.
    if (!particleSystem_ && !animator_) return;
    // One lively frame after four quiet ones sets the count back to 0.
    quietFrames_ = CheckCondition() ? quietFrames_ + 1 : 0;
    if (quietFrames_ >= QuietFrames) DespawnSelf();
}

void DespawnEffect::DespawnSelf() {
    engine::Object& object = GetObject();
    // An object that is already off is left alone, so a repeated call does not hand it back twice.
    if (!object.ActiveInTree()) return;
    pools_->IsSpawned(object) ? pools_->Despawn(&object) : object.SetActive(false);
}

void DespawnEffect::SetOrder(int sortingOrder) {
    GetObject().EachInChildren<engine::ParticleEmitter>(
        [=](engine::ParticleEmitter& emitter) { emitter.SetSortingOrder(sortingOrder); });
}

ENGINE_COMPONENT(DespawnEffect)

}  // namespace QX
