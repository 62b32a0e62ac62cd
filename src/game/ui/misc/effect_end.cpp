/*
 * Checks an effect on every update and lets the subclass decide how it leaves: switched off in
 * place, or returned to the pool. Particles and animator are looked up once, at creation. The
 * multi-touch switch at the end is independent of this and follows only its own object being
 * enabled or disabled.
 */
#include "game/ui/misc/effect_end.h"

#include "engine/ui/animator.h"
#include "engine/ui/input_system.h"
#include "engine/ui/particle_emitter.h"
#include "game/ui/misc/scene_pool.h"

namespace QX {

bool EffectEnd::IsEnd() const {
    // Particles take precedence: with both present, the animation's length doesn't matter.
    if (particles_) return particles_->Time() >= particles_->Duration();
    // A normalized time of 1 is one full pass; during a transition the effect is not over yet.
    return !animator_ || (animator_->NormalizedTime() >= 1 && !animator_->IsInTransition());
}

void EffectEnd::OnCreated() {
    particles_ = GetObject().Get<engine::ParticleEmitter>();
    animator_ = GetObject().Get<engine::Animator>();
}

void EffectEnd::OnUpdate() {
    if (IsEnd()) Despawn();
}

void DeActiveEffect::Despawn() {
    GetObject().SetActive(false);
}
ENGINE_COMPONENT(DeActiveEffect)

void PoolDespawnEffect::Despawn() {
    ScenePool::Despawn(GetObject());
}
ENGINE_COMPONENT(PoolDespawnEffect)

void MultiTouchDisable::OnEnabled() {
    if (auto* input = engine::InputSystem::Instance()) input->SetMultiTouch(false);
}
void MultiTouchDisable::OnDisabled() {
    if (auto* input = engine::InputSystem::Instance()) input->SetMultiTouch(true);
}
ENGINE_COMPONENT(MultiTouchDisable)

}  // namespace QX
