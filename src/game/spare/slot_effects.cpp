/*
 * Plays two short effects on pooled objects: a copy of a picture that fades away, and a burst of
 * sparks. Each setter prepares and starts its effect, then has the scheduler call RecycleEffect,
 * which hands the object back to the pool.
 */
#include "game/spare/slot_effects.h"

#include <algorithm>

#include "base/scheduler.h"
#include "engine/ui/members.h"
#include "game/ui/misc/fade.h"
#include "game/ui/misc/scene_pool.h"

namespace QX {

void UISlotSelectConfirmEffect::SetEffect(const engine::Image& target, float duration) {
    effectImage_->SetSprite(target.GetSprite());
    effectImage_->SetNativeSize();
    // A pooled object may still be transparent from its last fade.
    effectImage_->SetAlpha(1);
    JustFade(*effectImage_, false, duration);
    end_ = base::Scheduler::Current().After(duration, base::TimeKind::Scaled, [this] { RecycleEffect(); });
}

void UISlotSelectConfirmEffect::RecycleEffect() {
    // The next user of the pooled object must not inherit a changed scale.
    GetTransform().SetScale(1);
    ScenePool::Despawn(GetObject());
}

void FX_SlotSelect::SetParticle(float sizeX, float sizeY) {
    constexpr float perArea = 50, seconds = 1.3f;  // sparks for each 100 x 100
    // The rate grows with the area: 200 x 100 gives 2 * 1 * 50 = 100. The radius follows the
    // longer side, here also 100.
    particle_->SetRate(sizeX / 100 * (sizeY / 100) * perArea);
    particle_->SetRadius(std::max(sizeX, sizeY) / 2);
    particle_->Play();
    end_ = base::Scheduler::Current().After(seconds, base::TimeKind::Scaled, [this] { RecycleEffect(); });
}

void FX_SlotSelect::RecycleEffect() {
    particle_->Stop();
    ScenePool::Despawn(GetObject());
}

void UISlotSelectConfirmEffect::Members(base::MembersOf<UISlotSelectConfirmEffect>& list) {
    list.Add("Image", &UISlotSelectConfirmEffect::effectImage_);
}
void FX_SlotSelect::Members(base::MembersOf<FX_SlotSelect>& list) {
    list.Add("Particle", &FX_SlotSelect::particle_);
}
ENGINE_COMPONENT(UISlotSelectConfirmEffect)
ENGINE_COMPONENT(FX_SlotSelect)

}  // namespace QX
