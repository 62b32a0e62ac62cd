#pragma once

#include <memory>
#include <vector>

#include "game/services/ads/ad_network.h"
#include "game/ui/neighbours.h"

namespace QX {

// The one way to advertisements, for the whole process. The first network that has one shows it; the game is
// silent meanwhile.
class AdNetworkManager final : public IAdNetworkManager {
  public:
    static AdNetworkManager& Instance() { return *instance_; }

    AdNetworkManager() { instance_ = this; }
    ~AdNetworkManager() override { instance_ = nullptr; }
    AdNetworkManager(const AdNetworkManager&) = delete;
    AdNetworkManager& operator=(const AdNetworkManager&) = delete;

    void Init();  // early, so that the first advertisement is loaded when somebody wants it
    void Add(std::unique_ptr<IAdNetwork> network);

    bool ShowRewardAd(std::function<void(bool)> rewardCallBack, RewardAdsType type) override;
    base::Task<bool> AsyncShowRewardAd(RewardAdsType rewardAdsType) override;
    base::Task<> Closed() override;
    void ShowInterstitial() override;

  private:
    IAdNetwork* FirstLoaded() const;
    static void ShowNotReadyReward();
    void OnOpenAd();
    void OnCloseAd();

    static inline AdNetworkManager* instance_ = nullptr;
    bool isOpen_ = false;
    std::vector<std::unique_ptr<IAdNetwork>> listAdNetworks_;
};

}  // namespace QX
