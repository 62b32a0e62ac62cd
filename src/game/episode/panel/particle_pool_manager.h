#pragma once

#include <string>

#include "engine/core/template.h"
#include "game/episode/panel/ui_effect_player.h"

namespace QX {

// The particle effects of the rooms: templates that are set in the scene, played as copies from the pool.
class ParticlePoolManager final : public engine::Component {
  public:
    static inline engine::Ref<ParticlePoolManager> Instance;

    const engine::Template* Particle_SlotOpen = nullptr;
    const engine::Template* Particle_SlotClose = nullptr;
    const engine::Template* Particle_SlotLoop = nullptr;
    const engine::Template* Particle_NotEnoughCoin = nullptr;
    const engine::Template* Particle_Selected = nullptr;
    const engine::Template* Particle_Install = nullptr;
    const engine::Template* Particle_Install_Completed = nullptr;
    const engine::Template* FX_TutoFinger = nullptr;
    const engine::Template* FX_TutoArrow = nullptr;
    const engine::Template* FX_SlotIconSelect = nullptr;

    // In the middle of the parent; without one, in the scene's. Null when the scene set no such template.
    UIEffectPlayer* PlayParticle(const engine::Template* effect, engine::Object& parent, bool playAuto);
    UIEffectPlayer* PlayParticle(const engine::Template* effect, bool playAuto);
    UIEffectPlayer* PlayAnimationEffect(const engine::Template*, engine::Object&) { return nullptr; }
    // A copy of one that has no player of its own.
    engine::Object* Spawn(const engine::Template* effect, engine::Object& parent);

    static void Members(base::MembersOf<ParticlePoolManager>& list);
    void Construct(base::Container& scene) override;

  private:
    base::Container* scene_ = nullptr;
};

}  // namespace QX
