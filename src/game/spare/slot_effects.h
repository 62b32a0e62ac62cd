#pragma once

#include "base/subscription.h"
#include "engine/ui/image.h"
#include "engine/ui/particle_emitter.h"

namespace QX {

// The picture of something chosen, fading away. From the pool.
class UISlotSelectConfirmEffect final : public engine::Component {
  public:
    void SetEffect(const engine::Image& target, float duration);
    static void Members(base::MembersOf<UISlotSelectConfirmEffect>& list);

  private:
    void RecycleEffect();

    engine::Ref<engine::Image> effectImage_;
    base::Subscription end_;
};

// Sparks all over something of that size. From the pool.
class FX_SlotSelect final : public engine::Component {
  public:
    void SetParticle(float sizeX, float sizeY);
    static void Members(base::MembersOf<FX_SlotSelect>& list);

  private:
    void RecycleEffect();

    engine::Ref<engine::ParticleEmitter> particle_;
    base::Subscription end_;
};

}  // namespace QX
