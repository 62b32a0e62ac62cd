#pragma once

#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

// Shows the reward of a finished room, which was paid already. When it closes the next room is announced.
class UIViewEpisodeCompleted final : public UIViewBase {
  public:
    static inline engine::Ref<UIViewEpisodeCompleted> Instance;

    void ShowWithParam(int episodeCode);
    static int RewardOf(int episodeCode);  // in energy

    static void Members(base::MembersOf<UIViewEpisodeCompleted>& list);
    void Construct(base::Container& scene) override;

  protected:
    void OnClosed() override;

  private:
    void OnclickContinue();

    engine::Ref<engine::Text> rewardAmountText_;
    engine::Ref<engine::Button> buttonContinue_;
};

}  // namespace QX
