/*
 * Plays an emitter and gives its object back afterwards. With autoReturn, a timer of the emitter's
 * duration calls DoRecycleControl, which stops what still plays; both of its branches end in
 * DoRecycle.
 */
#include "game/episode/panel/ui_effect_player.h"

#include "base/scheduler.h"
#include "engine/ui/members.h"
#include "game/ui/misc/scene_pool.h"

namespace QX {

float UIEffectPlayer::PlayEffect(bool autoReturn) {
    if (!particle_) return 0;
    GetObject().SetActive(true);
    playWithChild_ ? engine::ParticleEmitter::PlayAll(particle_->GetObject()) : particle_->Play();
    if (autoReturn)
        coAutoReturn_ = base::Scheduler::Current().After(particle_->Duration(), base::TimeKind::Scaled,
                                                         [this] { DoRecycleControl(); });
    return particle_->Duration();
}

// Decides what DoRecycle does: despawn into the pool if true, destroy if false, which is the
// default.
void UIEffectPlayer::PoolSetting(bool createFromPool, bool) {
    createdFromPool_ = createFromPool;
}

void UIEffectPlayer::Stop(bool clear) {
    playWithChild_ ? engine::ParticleEmitter::StopAll(particle_->GetObject(), clear) : particle_->Stop(clear);
}

void UIEffectPlayer::StopEffect(bool clear) {
    if (!particle_) return;
    Stop(clear);
    DoRecycle();
}

void UIEffectPlayer::DoRecycleControl() {
    IsPlayingEffect() ? StopEffect(true) : DoRecycle();
}

void UIEffectPlayer::DoRecycle() {
    // Ends the timer first, so that after an early StopEffect it can't fire later and recycle an
    // object that is already given back.
    coAutoReturn_.End();
    if (createdFromPool_)
        ScenePool::Despawn(GetObject());
    else
        GetObject().Destroy();
}

void UIEffectPlayer::Members(base::MembersOf<UIEffectPlayer>& list) {
    list.Add("Particle", &UIEffectPlayer::particle_).Add("PlayWithChild", &UIEffectPlayer::playWithChild_);
}
ENGINE_COMPONENT(UIEffectPlayer)

}  // namespace QX
