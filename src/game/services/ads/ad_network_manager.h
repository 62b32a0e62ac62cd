#pragma once

#include <memory>
#include <vector>

#include "base/task.h"
#include "game/board/neighbours.h"
#include "game/services/ads/ad_network.h"

namespace QX {

// The one way to advertisements. The first network that has one shows it; the game is silent meanwhile.
class AdNetworkManager final : public IAdNetworkManager {
  public:
    static AdNetworkManager& Instance();       // of the process
    static void RuntimeInit() { Instance(); }  // so that the first advertisement is loaded early

    bool ShowRewardAd(std::function<void(bool)> rewardCallBack, RewardAdsType type) override;
    base::Task<bool> AsyncShowRewardAd(RewardAdsType rewardAdsType);  // whether the reward was earned
    void ShowInterstitial() override;

  private:
    AdNetworkManager();
    IAdNetwork* FirstLoaded() const;

    std::vector<std::unique_ptr<IAdNetwork>> listAdNetworks_;
};

}  // namespace QX
