/*
 * Plays named animator triggers and reports when their time is over. On creation, ReadClips turns
 * the configured times into playable ones; a play by name then fires the trigger and has a
 * scheduler timer of that length call the listener. Effector keeps one listener across plays,
 * while EffectorByTimer takes one for each play and uses it up. AnimationEventCallback needs no
 * times, as it follows the animator's state ends.
 */
#include "game/legacy/presentation/effectors.h"

#include <algorithm>
#include <stdexcept>

#include "base/scheduler.h"
#include "engine/ui/members.h"
#include "game/util/debug.h"

namespace Legacy {

// Caps a configured time at the length of its clip: 2 seconds for "Turn" with a clip "FX_Turn" of
// 1.5 give 1.5. Without an animator the map stays empty, and a later play by name throws at its
// lookup.
StringFloatDictionary EffectorBase::ReadClips(bool isMissingOneAnError) const {
    StringFloatDictionary times;
    const engine::Animator* const animator = Animator();
    if (!animator) return times;
    for (const auto& [trigger, end] : triggerAndEndTimeDic_) {
        const auto clip =
            std::ranges::find(animator->States(), "FX_" + trigger, &engine::AnimatorState::Name);
        if (clip != animator->States().end()) {
            times[trigger] = std::min(end, clip->Seconds);
            continue;
        }
        QX::Debug::LogError("It's not match trigger of Animation name in Effector Class");
        if (isMissingOneAnError) throw std::invalid_argument("there is no clip");
    }
    return times;
}

void EffectorBase::Trigger(const std::string& name) {
    engine::Animator* const animator = Animator();
    if (!animator) return;
    // Stop leaves the animator disabled, so it has to be enabled again for the trigger.
    animator->SetEnabled(true);
    animator->SetTrigger(name);
}

void EffectorBase::Stop() {
    if (engine::Animator* const animator = Animator()) animator->SetEnabled(false);
}

void EffectorBase::AddChild(engine::Object& child) {
    if (childContainer_) child.SetParent(*childContainer_);
}

// ---- Effector

void Effector::OnCreated() {
    DicClipsPlayTime_ = ReadClips(true);
}

void Effector::After(float seconds, std::function<void()> call) {
    Subscriptions() += base::Scheduler::Current().After(seconds, base::TimeKind::Scaled, std::move(call));
}

void Effector::Play() {
    After(duration_, [this] { OnEffectComplete(); });
}
void Effector::Play(const std::string& triggerName) {
    const float time = DicClipsPlayTime_.at(triggerName);
    currentTrigger_ = triggerName;
    Trigger(triggerName);
    After(time, [this] { OnEffectComplete(currentTrigger_); });
}
void Effector::Play(const std::string& triggerName, float delay) {
    // Copies the name, as the caller's string may be gone when the delay ends.
    After(delay, [this, triggerName] { Play(triggerName); });
}
void Effector::OnEffectComplete(const std::string&) {
    // Calls a copy, so the listener may remove or replace itself while it runs.
    if (const auto complete = onComplete_) complete();
}

// ---- EffectorByTimer

void EffectorByTimer::Play(const std::string& triggerName, std::function<void()> onComplete) {
    Trigger(triggerName);
    StartTimer(triggerName, std::move(onComplete));
}
void EffectorByTimer::StartTimer(const std::string& triggerName, std::function<void()> onComplete) {
    // An unknown trigger throws here, before the running timer and its listener are touched.
    const float time = dicAnimationTime_.at(triggerName);
    // The old timer must end first, or it would complete the new play too early. The interrupted
    // play is then reported before its listener is replaced.
    lastTimer_.End();
    OnEffectComplete();
    onComplete_ = std::move(onComplete);
    lastTimer_ =
        base::Scheduler::Current().After(time, base::TimeKind::Scaled, [this] { OnEffectComplete(); });
}
void EffectorByTimer::OnEffectComplete() {
    // Emptied before the call, so a listener that leads back here is not called twice.
    if (const auto complete = std::exchange(onComplete_, {})) complete();
}

// ---- AnimationEventCallback

void AnimationEventCallback::OnCreated() {
    Subscriptions() += GetObject().Need<engine::Animator>().StateEnds().Subscribe(
        [this](const std::string&) { OnAnimationFinished(); });
}
void AnimationEventCallback::OnAnimationFinished() {
    if (onAnimationFinished) onAnimationFinished();
}

void Effector::Members(base::MembersOf<Effector>& list) {
    list.Add("Duration", &Effector::duration_)
        .Add("ChildContainer", &Effector::childContainer_)
        .Add("TriggerAndEndTime", &Effector::triggerAndEndTimeDic_);
}
void EffectorByTimer::Members(base::MembersOf<EffectorByTimer>& list) {
    list.Add("ChildContainer", &EffectorByTimer::childContainer_)
        .Add("TriggerAndEndTime", &EffectorByTimer::triggerAndEndTimeDic_);
}
ENGINE_COMPONENT(Effector)
ENGINE_COMPONENT(EffectorByTimer)
ENGINE_COMPONENT(AnimationEventCallback)

}  // namespace Legacy
