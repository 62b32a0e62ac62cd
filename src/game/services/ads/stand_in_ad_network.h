#pragma once

#include "engine/core/component.h"
#include "engine/core/ref.h"
#include "engine/ui/button.h"
#include "engine/ui/slider.h"
#include "engine/ui/text.h"
#include "game/services/ads/ad_network.h"

namespace QX {

// Takes the place of an advertising service, which this program has none of: a panel that counts down.
// Whoever closes it before its end gets no reward.
class StandInAdNetwork final : public IAdNetwork {
  public:
    void Init(Callback open, Callback close) override;
    const base::ReactiveProperty<bool>& IsLoadedReward() const override { return isLoadedReward_; }
    void ShowRewardAd(std::function<void(bool)> rewardCallBack, const std::string& AdsType) override;
    void ShowInterstitial() override {}  // there is nothing that it could show

  private:
    void OnClose(bool earned);

    Callback open_, close_;
    std::function<void(bool)> reward_;
    base::ReactiveProperty<bool> isLoadedReward_{true};
};

// The panel. It goes when it is closed.
class AdPanel final : public engine::Component {
  public:
    void Open(std::function<void(bool earned)> onClose) { onClose_ = std::move(onClose); }

    static const base::MemberTable& Members();
    void Construct(base::Container&) override;
    engine::FrameCalls Calls() const override { return {.update = true}; }
    void OnUpdate() override;
    void OnDestroyed() override;

  private:
    void ShowLeft();

    float seconds_ = 10;
    float left_ = 0;
    int shown_ = -1;
    engine::Ref<engine::Button> close_;
    engine::Ref<engine::Text> textLeft_;
    engine::Ref<engine::ProgressBar> progress_;
    std::function<void(bool)> onClose_;
};

}  // namespace QX
