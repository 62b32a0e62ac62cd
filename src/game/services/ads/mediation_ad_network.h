#pragma once

#include <functional>
#include <memory>
#include <string>

#include "game/services/ads/ad_network.h"

namespace QX {

// A service that has advertisements, in the words of its own interface. A placement is a place in the game
// for which it chooses them.
class AdService {
  public:
    struct Events {
        std::function<void()> Initialized;
        std::function<void()> RewardLoaded, RewardLoadFailed;
        std::function<void()> RewardShown, RewardShowFailed, RewardEarned, RewardHidden;
        std::function<void()> InterstitialHidden;
    };

    virtual ~AdService() = default;
    virtual bool IsReachable() const { return true; }
    virtual void Initialize(const std::string& key, Events events) = 0;
    virtual void LoadReward(const std::string& placement) = 0;
    virtual bool IsRewardReady(const std::string& placement) const = 0;
    virtual void ShowReward(const std::string& placement) = 0;
    virtual void LoadInterstitial(const std::string& placement) = 0;
    virtual void ShowInterstitial(const std::string& placement) = 0;
};

// The network that the game uses.
class MediationAdNetwork : public AdNetwork {
  public:
    explicit MediationAdNetwork(std::unique_ptr<AdService> service);

  protected:
    base::Task<> Init() override;
    bool AdShowReward() override;
    void AdLoadReward() override;
    void AdInterstitial() override;
    void InterstialLoadReward() override;

    MediationAdNetwork(std::unique_ptr<AdService> service, std::string reward, std::string interstitial);

  private:
    void OnInitialized();

    bool isInit_ = false;
    std::unique_ptr<AdService> service_;
    std::string rewardedAdUnitId_, interstitialAdUnitId_;
};

// For a second service, which has one placement for all and shows nothing unasked. Add it to the manager
// behind the first one to fill its gaps.
class SecondaryMediationAdNetwork final : public MediationAdNetwork {
  public:
    explicit SecondaryMediationAdNetwork(std::unique_ptr<AdService> service);

  protected:
    void AdInterstitial() override {}
};

}  // namespace QX
