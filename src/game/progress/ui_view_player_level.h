#pragma once

#include <optional>
#include <vector>

#include "base/task.h"
#include "engine/ui/button.h"
#include "engine/ui/particle_emitter.h"
#include "engine/ui/slider.h"
#include "engine/ui/text.h"
#include "game/boardview/info/item_widgets.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

class GameSoundManager;
class LevelManager;

// The player's level, and what the next one gives. It opens by itself when a level is due, and takes it.
class UIViewPlayerLevel final : public UIViewBase {
  public:
    static void Members(base::MembersOf<UIViewPlayerLevel>& list);
    void Construct(base::Container& scene) override;

  protected:
    void OnStartShow() override;
    void OnStartHide() override;

  private:
    void OnClickLevelUp();
    base::Task<> CelebrateAsync();
    base::Task<> TurnBadge();  // from the old level to the new one
    base::Task<> SetDataAsync(base::CancelSource cancel);
    void SetData();
    void OfferLevel(bool isPossible);  // or the way out, in the same place
    void SetNumbers();
    void SetDesc();
    void EffectReward();
    std::size_t FillRewards(float scale);  // how many tiles are in use

    engine::Ref<engine::ProgressBar> sliderExp_;
    engine::Ref<engine::Text> textTitle_, textLevel_, textExp_, textDesc_;
    std::vector<engine::Ref<ItemReward>> rewards_;
    engine::Ref<engine::ParticleEmitter> fireworks_;
    engine::Ref<engine::Button> buttonLevelUp_;
    engine::Ref<engine::Object> done_, village_;  // which cheers where the last level leaves no gifts to show
    LevelManager* levelManager_ = nullptr;
    GameSoundManager* soundManager_ = nullptr;
    base::Subscription rewardsHeldBack_;         // from the counters, until they fly there
    base::Subscription levelHeldBack_;           // until the badge turns
    std::optional<base::CancelSource> refresh_;  // the running refresh ends when the view hides
    float itemRewardInitScale_ = 1;
};

}  // namespace QX
