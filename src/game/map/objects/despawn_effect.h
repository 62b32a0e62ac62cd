#pragma once

#include "engine/ui/animator.h"
#include "engine/ui/particle_emitter.h"

namespace QX {

class GamePools;

// Takes an effect off the grounds a few frames after its last spark and its last movement.
class DespawnEffect final : public engine::Component {
  public:
    void SetOrder(int sortingOrder);
    bool CheckCondition() const;  // nothing of it moves any more
    void DespawnSelf();           // back to the pool, or just off when it is none of the pool's

    engine::FrameCalls Calls() const override { return {.update = true}; }
    void Construct(base::Container& scene) override;
    void OnEnabled() override;
    void OnUpdate() override;

  private:
    static constexpr int QuietFrames = 5;

    engine::ParticleEmitter* particleSystem_ = nullptr;
    engine::Animator* animator_ = nullptr;
    int quietFrames_ = 0;
    GamePools* pools_ = nullptr;
};

}  // namespace QX
