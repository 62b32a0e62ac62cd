#pragma once

#include <memory>
#include <vector>

#include "game/services/ads/ad_network.h"
#include "game/ui/neighbours.h"

namespace QX {

// The one way to advertisements. The first network that has one shows it; the game is silent meanwhile.
class AdNetworkManager final : public IAdNetworkManager {
  public:
    static AdNetworkManager& Instance();              // of the process
    static void RuntimeInit() { Instance().Init(); }  // so that the first advertisement is loaded early
    static void ReloadDomain() { instance_.reset(); }

    void Init();
    void Add(std::unique_ptr<IAdNetwork> network);

    bool ShowRewardAd(std::function<void(bool)> rewardCallBack, RewardAdsType type) override;
    base::Task<bool> AsyncShowRewardAd(RewardAdsType rewardAdsType) override;
    base::Task<> Closed() override;
    void ShowInterstitial() override;

  private:
    IAdNetwork* FirstLoaded() const;
    static void ShowNotReadyReward();
    static void OnOpenAd();
    static void OnCloseAd();

    static std::unique_ptr<AdNetworkManager> instance_;
    static inline bool isOpen_ = false;
    std::vector<std::unique_ptr<IAdNetwork>> listAdNetworks_;
};

}  // namespace QX
