/*
 * Grows and shrinks effects with a single tween at a time, which reads and writes the scale
 * through Scale and SetScale; the subclasses decide whether that is the scale of the object or of
 * its particles. Another component ends one-shot particle effects.
 */
#include "game/boardview/effect/effect_in_out.h"

#include "engine/tween/tween.h"
#include "engine/ui/members.h"
#include "engine/ui/particle_emitter.h"
#include "game/ui/misc/scene_pool.h"

namespace QX {

void EffectGrow::ScaleTo(float scale, float seconds, std::function<void()> done) {
    // The old tween has to go first: two would write the same scale, and the end of an earlier Out
    // would switch off an object that In has just brought back.
    engine::KillTweens(*this);
    engine::NumberTo(
        *this, [this] { return Scale(); }, [this](float now) { SetScale(now); }, scale, seconds)
        .OnComplete(std::move(done));
}

void EffectGrow::Grow() {
    ScaleTo(FullScale(), durationIn_, {});
}

void EffectGrow::OnEnabled() {
    SetScale(0);
    Grow();
}

void EffectGrow::In() {
    // An object that was off starts from 0 through OnEnabled. One that is still shrinking, say at
    // 0.4, grows on from 0.4.
    GetObject().SetActive(true);
    Grow();
}

void EffectGrow::Out() {
    // The object stays on until the scale has reached 0. One that is off already has nothing to
    // shrink.
    if (GetObject().ActiveSelf()) ScaleTo(0, durationOut_, [this] { GetObject().SetActive(false); });
}

void EffectGrow::Members(base::MembersOf<EffectGrow>& list) {
    list.Add("DurationIn", &EffectGrow::durationIn_).Add("DurationOut", &EffectGrow::durationOut_);
}

float EffectScaleInOut::Scale() const {
    return GetTransform().Scale().x;
}
void EffectScaleInOut::SetScale(float scale) {
    GetTransform().SetScale(scale);
}

void EffectScaleInOut::Members(base::MembersOf<EffectScaleInOut>& list) {
    list.Inherit<EffectGrow>();
}
ENGINE_COMPONENT(EffectScaleInOut)

engine::ParticleEmitter& EffectUIParticleScaleInOut::Particles() const {
    return GetObject().Need<engine::ParticleEmitter>();
}
float EffectUIParticleScaleInOut::ParticleScale() const {
    return Particles().Scale();
}
void EffectUIParticleScaleInOut::SetParticleScale(float scale) {
    Particles().SetScale(scale);
}

void EffectUIParticleScaleInOut::Members(base::MembersOf<EffectUIParticleScaleInOut>& list) {
    list.Add("Scale", &EffectUIParticleScaleInOut::scale_).Inherit<EffectGrow>();
}
ENGINE_COMPONENT(EffectUIParticleScaleInOut)

void ParticleDeactive::OnUpdate() {
    const auto& particles = GetObject().Need<engine::ParticleEmitter>();
    if (particles.Time() < particles.Duration()) return;
    GetObject().SetActive(false);
    // Only objects that the pool owns are handed back; others just stay switched off.
    if (ScenePool::Owns(GetObject())) ScenePool::Despawn(GetObject());
}

ENGINE_COMPONENT(ParticleDeactive)

}  // namespace QX
