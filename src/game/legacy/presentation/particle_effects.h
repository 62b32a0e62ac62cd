#pragma once

#include "engine/ui/animator.h"
#include "engine/ui/particle_emitter.h"

namespace Legacy {

// Celebrates something collected. Plays that overlap end together, with the last one.
class FX_GoalCollect final : public engine::Component {
  public:
    void Play();
    void Stop();
    bool IsStop() const { return isStop_; }

    static void Members(base::MembersOf<FX_GoalCollect>& list);

  private:
    engine::Ref<engine::Animator> collectAnimator_;
    engine::Ref<engine::Object> collectParticle_;
    bool isStop_ = true;
    int currentPlayCount_ = 0, totalPlayCount_ = 0;
};

// Plays particles and puts itself away when the last one is gone.
class UIParticlePlayer : public engine::Component {
  public:
    virtual void Play();
    void PlayWithoutParent();  // they stay where they are, wherever the parent goes
    void SoftStop();           // those that fly, fly on
    void HardStop();
    void SetCreatedFromPool(bool value) { createdFromPool_ = value; }
    bool IsActing() const { return acting_; }

    static void Members(base::MembersOf<UIParticlePlayer>& list);
    engine::FrameCalls Calls() const override { return {.update = true}; }
    void OnUpdate() override { DoRecycleControl(); }

  protected:
    virtual void DoRecycleControl();
    virtual void DoRecycle();
    virtual void DoStop(bool clear);

  private:
    engine::Ref<engine::ParticleEmitter> mainParticle_;
    bool acting_ = false, createdFromPool_ = false;
};

// Turns a page's corner: the front follows the finger, mask and shadow lie in its fold.
class CurlEf final : public engine::Component {
  public:
    static void Members(base::MembersOf<CurlEf>& list);
    engine::FrameCalls Calls() const override { return {.lateUpdate = true}; }
    void OnLateUpdate() override;

  private:
    void Rest();

    engine::Ref<engine::Object> front_, mask_, gradOutter_;
    engine::Vec2 pos_{-2.4f, -4.7f};
};

}  // namespace Legacy
