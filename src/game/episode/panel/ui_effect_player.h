#pragma once

#include "base/subscription.h"
#include "engine/core/component.h"
#include "engine/ui/particle_emitter.h"

namespace QX {

// Plays a particle effect, and gives it back to the pool that it came from.
class UIEffectPlayer : public engine::Component {
  public:
    float PlayEffect(bool autoReturn);  // the seconds that it emits
    void PoolSetting(bool createFromPool, bool autoReturn);
    bool IsPlayingEffect() const { return particle_ && particle_->IsPlaying(); }
    virtual void StopEffect(bool clear);  // and gives it back
    void DoRecycleControl();              // stopped first if need be

    static void Members(base::MembersOf<UIEffectPlayer>& list);

  private:
    void Stop(bool clear);
    void DoRecycle();

    engine::Ref<engine::ParticleEmitter> particle_;
    bool playWithChild_ = true;
    bool createdFromPool_ = false;
    base::Subscription coAutoReturn_;
};

}  // namespace QX
