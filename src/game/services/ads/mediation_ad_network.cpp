/*
 * Connects the cycle of AdNetwork to an AdService. Orders pass down with the placement they
 * concern, and the service's events come back up as calls of the On... methods. Until the service
 * reports that it is initialized, isInit_ holds back each load and show.
 */
#include "game/services/ads/mediation_ad_network.h"

#include "platform/settings.h"

namespace QX {

MediationAdNetwork::MediationAdNetwork(std::unique_ptr<AdService> service)
    : MediationAdNetwork(std::move(service), platform::Settings::Get("AdRewardPlacement"),
                         platform::Settings::Get("AdInterstitialPlacement")) {}

MediationAdNetwork::MediationAdNetwork(std::unique_ptr<AdService> service, std::string reward,
                                       std::string interstitial)
    : service_(std::move(service)),
      rewardedAdUnitId_(std::move(reward)),
      interstitialAdUnitId_(std::move(interstitial)) {}

base::Task<> MediationAdNetwork::Init() {
    while (!service_->IsReachable()) co_await base::Delay(1);
    // Reached once the service is reachable, which is asked every second. A failed show is handled
    // like a closed one, so the player's request is answered and another load follows.
    service_->Initialize(platform::Settings::Get("AdServiceKey"),
                         {.Initialized = [this] { OnInitialized(); },
                          .RewardLoaded = [this] { OnLoadReward(); },
                          .RewardLoadFailed = [this] { OnFailedLoadReward(); },
                          .RewardShown = [this] { OnOpenReward(); },
                          .RewardShowFailed = [this] { OnCloseReward(); },
                          .RewardEarned = [this] { OnSuccessReward(); },
                          .RewardHidden = [this] { OnCloseReward(); },
                          .InterstitialHidden = [this] { OnClosedInterstitial(); }});
}

void MediationAdNetwork::OnInitialized() {
    // Must come before the two loads, which do nothing while it is false.
    isInit_ = true;
    AdLoadReward();
    InterstialLoadReward();
}

SecondaryMediationAdNetwork::SecondaryMediationAdNetwork(std::unique_ptr<AdService> service)
    : MediationAdNetwork(std::move(service), platform::Settings::Get("AdSecondPlacement"),
                         platform::Settings::Get("AdSecondPlacement")) {}

bool MediationAdNetwork::AdShowReward() {
    // Asks the service again, since the loaded flag only reflects its last event and the
    // advertisement may have gone since. On false the caller ends the request as not earned.
    if (!isInit_ || !service_->IsRewardReady(rewardedAdUnitId_)) return false;
    service_->ShowReward(rewardedAdUnitId_);
    return true;
}
void MediationAdNetwork::AdLoadReward() {
    if (isInit_) service_->LoadReward(rewardedAdUnitId_);
}
void MediationAdNetwork::AdInterstitial() {
    if (isInit_) service_->ShowInterstitial(interstitialAdUnitId_);
}
void MediationAdNetwork::InterstialLoadReward() {
    if (isInit_) service_->LoadInterstitial(interstitialAdUnitId_);
}

}  // namespace QX
