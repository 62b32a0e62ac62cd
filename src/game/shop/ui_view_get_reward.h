#pragma once

#include <vector>

#include "engine/core/object.h"
#include "game/shop/ui_item_shop.h"
#include "game/ui/hud/top_bar/shown_balances.h"
#include "game/ui/neighbours.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

class GetEffectManager;

// Shows for a moment what the player was just given, then lets it fly to its counters. It grants nothing.
class UIViewGetReward final : public UIViewBase {
  public:
    static inline engine::Ref<UIViewGetReward> Instance;

    // The message says where they come from; without one they are gone sooner.
    void SetView(std::vector<DataRewardsInfo> rewards, std::string_view message = {});

    static void Members(base::MembersOf<UIViewGetReward>& list);
    void Construct(base::Container& scene) override;
    void OnClosed() override;

  private:
    base::Task<> HideLater(int showing, double seconds);
    void StartEffect();

    GetEffectManager* effects_ = nullptr;
    std::vector<engine::Ref<UIItemInfo_Shop>> slots_;
    engine::Ref<engine::Button> buttonClose_;
    engine::Ref<engine::Text> textMessage_;
    std::vector<DataRewardsInfo> rewards_;
    base::Subscription heldBack_;
    int showing_ = 0;  // counts them: a new one restarts the wait
};

}  // namespace QX
