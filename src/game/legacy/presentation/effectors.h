#pragma once

#include <functional>
#include <map>
#include <string>

#include "base/subscription.h"
#include "engine/ui/animator.h"

namespace Legacy {

// Trigger: how long it plays, in seconds. No longer than its clip, the state "FX_" + trigger of the animator.
using StringFloatDictionary = std::map<std::string, float>;

// What both effectors share: an animator, the clips they may trigger, and things that are moved with it.
class EffectorBase : public engine::Component {
  public:
    void Stop();
    void AddChild(engine::Object& child);

  protected:
    engine::Animator* Animator() const { return GetObject().Get<engine::Animator>(); }
    StringFloatDictionary ReadClips(bool isMissingOneAnError) const;
    void Trigger(const std::string& name);

    engine::Ref<engine::Object> childContainer_;
    StringFloatDictionary triggerAndEndTimeDic_;
};

// Plays a triggered effect and tells when it is over.
class Effector final : public EffectorBase {
  public:
    void Play();  // without a trigger: only the time passes
    void Play(const std::string& triggerName);
    void Play(const std::string& triggerName, float delay);
    void OnEffectComplete(const std::string& triggerName = {});
    void AddOnCompleteListener(std::function<void()> listener) { onComplete_ = std::move(listener); }
    void RemoveListener() { onComplete_ = {}; }
    const std::string& CurrentTrigger() const { return currentTrigger_; }

    static void Members(base::MembersOf<Effector>& list);
    void OnCreated() override;

  private:
    void After(float seconds, std::function<void()> call);

    float duration_ = 0;
    StringFloatDictionary DicClipsPlayTime_;
    std::string currentTrigger_;
    std::function<void()> onComplete_;
};

// The same with one listener for each play. A play that interrupts another one completes it.
class EffectorByTimer final : public EffectorBase {
  public:
    void Play(const std::string& triggerName, std::function<void()> onComplete);
    void StartTimer(const std::string& triggerName, std::function<void()> onComplete);
    void OnEffectComplete();

    static void Members(base::MembersOf<EffectorByTimer>& list);
    void OnCreated() override { dicAnimationTime_ = ReadClips(false); }

  private:
    StringFloatDictionary dicAnimationTime_;
    std::function<void()> onComplete_;
    base::Subscription lastTimer_;
};

// Calls back at the end of each state of its animator.
class AnimationEventCallback final : public engine::Component {
  public:
    std::function<void()> onAnimationFinished;
    void OnAnimationFinished();
    void OnCreated() override;
};

}  // namespace Legacy
