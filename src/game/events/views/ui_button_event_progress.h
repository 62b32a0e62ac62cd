#pragma once

#include "base/date_time.h"
#include "engine/ui/button.h"
#include "engine/ui/particle_emitter.h"
#include "engine/ui/slider.h"
#include "engine/ui/text.h"

namespace QX {

struct EventDataLocal;
class LocalEventManager;
class MergeBoardManager;

// On the timed event's board: the level and the time left. A tap tells what the levels give.
class UIButtonEventProgress final : public engine::Component {
  public:
    void SetRemainTime(base::TimeSpan left);
    void TimerComplete();
    void CheckObj();

    static void Members(base::MembersOf<UIButtonEventProgress>& list);
    void Construct(base::Container& scene) override;

  private:
    void OnCheckEvent();
    void OnLevel(int level);

    engine::Ref<engine::Text> textLevel_, textTime_;
    engine::Ref<engine::ProgressBar> sliderExp_;    // optional
    engine::Ref<engine::ParticleEmitter> levelUp_;  // optional
    int level_ = 0;                                 // as shown
    LocalEventManager* manager_ = nullptr;
    const EventDataLocal* event_ = nullptr;
    MergeBoardManager* boards_ = nullptr;
    base::Subscription timer_;
};

}  // namespace QX
