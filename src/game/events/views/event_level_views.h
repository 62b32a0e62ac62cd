#pragma once

#include <vector>

#include "base/task.h"
#include "engine/ui/button.h"
#include "engine/ui/slider.h"
#include "engine/ui/text.h"
#include "game/boardview/info/item_widgets.h"
#include "game/events/event_rewards.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

class GameSoundManager;
class LocalEventManager;
struct EventDataLocal;

// All that can be won while the tree fruits, for whoever asks himself whether to go there.
class EventPrizes final : public engine::Component {
  public:
    static void Members(base::MembersOf<EventPrizes>& list);
    void Construct(base::Container& scene) override;

  private:
    std::vector<engine::Ref<ItemReward>> rewards_;
};

// While the timed event runs: the level, what was won so far, and what the next level adds.
class UIViewEventProgress final : public UIViewBase {
  public:
    void SetData();
    void ReachMaxLevel();

    static void Members(base::MembersOf<UIViewEventProgress>& list);
    void Construct(base::Container& scene) override;

  protected:
    void OnStartShow() override;

  private:
    engine::Ref<engine::ProgressBar> sliderExp_;
    engine::Ref<engine::Text> textLevel_, textExp_, textNext_, textReachMax_, textRewardDesc_, textLeft_;
    std::vector<engine::Ref<ItemReward>> rewards_, rewardsAvailable_;  // won so far; at the next level
    LocalEventManager* event_ = nullptr;
};

// After its end: the level that was reached, and what all levels pay, to be taken once.
class UIViewEventLevel final : public UIViewBase {
  public:
    void SetData();
    void SetDesc();
    void OnClickGetReward();
    void EffectReward();          // what is on show flies to its counters
    base::Task<> SetDataAsync();  // greets a new event

    static void Members(base::MembersOf<UIViewEventLevel>& list);
    void Construct(base::Container& scene) override;

  protected:
    void OnStartShow() override;
    void OnStartHide() override;

  private:
    void SetNumbers();

    engine::Ref<engine::ProgressBar> sliderExp_;
    engine::Ref<engine::Text> textLevel_, textExp_, textDesc_, textRewardDesc_, textBtn_;
    std::vector<engine::Ref<ItemReward>> rewards_;
    engine::Ref<engine::Button> buttonGet_;
    LocalEventManager* event_ = nullptr;
    const EventDataLocal* saved_ = nullptr;
    GameSoundManager* sound_ = nullptr;
    base::CancelSource hiding_;
};

}  // namespace QX
