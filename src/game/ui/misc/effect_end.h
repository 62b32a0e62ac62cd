#pragma once

#include "engine/core/component.h"
#include "engine/core/ref.h"

namespace engine {
class Animator;
class ParticleEmitter;
}  // namespace engine

namespace QX {

// A visual effect that leaves by itself: after one run of its particles, else of its animation. With neither
// it leaves in its first frame.
class EffectEnd : public engine::Component {
  public:
    bool IsEnd() const;
    virtual void Despawn() = 0;

    void OnCreated() override;
    engine::FrameCalls Calls() const override { return {.update = true}; }
    void OnUpdate() override;

  private:
    engine::Ref<engine::ParticleEmitter> particles_;
    engine::Ref<engine::Animator> animator_;
};

// Stays in its place, switched off, until it is shown again.
class DeActiveEffect final : public EffectEnd {
  public:
    void Despawn() override;
};

// Goes back to the scene's pool.
class PoolDespawnEffect final : public EffectEnd {
  public:
    void Despawn() override;
};

// One finger only, while it is shown.
class MultiTouchDisable final : public engine::Component {
  public:
    void OnEnabled() override;
    void OnDisabled() override;
};

}  // namespace QX
