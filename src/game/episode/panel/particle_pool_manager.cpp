/*
 * Plays the rooms' particle effects as pooled copies of templates. Construct stores the scene's
 * container, through which Spawn reaches the pool, so it must run before anything is spawned. Both
 * forms of PlayParticle go through Spawn and hand the copy's UIEffectPlayer to the caller.
 */
#include "game/episode/panel/particle_pool_manager.h"

#include "engine/core/scene.h"
#include "engine/ui/members.h"
#include "game/ui/misc/scene_pool.h"

namespace QX {

void ParticlePoolManager::Construct(base::Container& scene) {
    Instance = this;
    scene_ = &scene;
    // One copy of each of these is loaded ahead; templates not listed reach the pool only when
    // spawned, and unset ones are skipped.
    for (const engine::Template* effect : {Particle_SlotOpen, Particle_SlotClose, Particle_SlotLoop,
                                           Particle_NotEnoughCoin, FX_TutoFinger, FX_SlotIconSelect})
        if (effect) scene.Resolve<ScenePool>().Pool().Preload(*effect, 1);
}

engine::Object* ParticlePoolManager::Spawn(const engine::Template* effect, engine::Object& parent) {
    return effect ? &scene_->Resolve<ScenePool>().Pool().Spawn(*effect, parent) : nullptr;
}

UIEffectPlayer* ParticlePoolManager::PlayParticle(const engine::Template* effect, engine::Object& parent,
                                                  bool playAuto) {
    engine::Object* const copy = Spawn(effect, parent);
    if (!copy) return nullptr;
    copy->GetTransform().SetPosition({0, 0});
    auto& player = copy->Need<UIEffectPlayer>();
    // Has to come before the effect can end: the mark makes the player despawn the copy into the
    // pool instead of destroying it.
    player.PoolSetting(true, true);
    // Without playAuto the player comes back unstarted, and no timer is set to return the copy;
    // the caller then has to start it and see to its return.
    if (playAuto) player.PlayEffect(true);
    return &player;
}

UIEffectPlayer* ParticlePoolManager::PlayParticle(const engine::Template* effect, bool playAuto) {
    return PlayParticle(effect, GetScene().Root(), playAuto);
}

void ParticlePoolManager::Members(base::MembersOf<ParticlePoolManager>& list) {
    list.Add("Particle_SlotOpen", &ParticlePoolManager::Particle_SlotOpen)
        .Add("Particle_SlotClose", &ParticlePoolManager::Particle_SlotClose)
        .Add("Particle_SlotLoop", &ParticlePoolManager::Particle_SlotLoop)
        .Add("Particle_NotEnoughCoin", &ParticlePoolManager::Particle_NotEnoughCoin)
        .Add("Particle_Selected", &ParticlePoolManager::Particle_Selected)
        .Add("Particle_Install", &ParticlePoolManager::Particle_Install)
        .Add("Particle_Install_Completed", &ParticlePoolManager::Particle_Install_Completed)
        .Add("FX_TutoFinger", &ParticlePoolManager::FX_TutoFinger)
        .Add("FX_TutoArrow", &ParticlePoolManager::FX_TutoArrow)
        .Add("FX_SlotIconSelect", &ParticlePoolManager::FX_SlotIconSelect);
}
ENGINE_COMPONENT(ParticlePoolManager)

}  // namespace QX
