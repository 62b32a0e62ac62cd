/*
 * Chooses among the advertising networks and hands the result to the caller. A request goes to the
 * first network with a loaded reward; without one, the player sees a toast. The networks report
 * opening and closing back here, which sets isOpen_ and mutes or restores the sound.
 */
#include "game/services/ads/ad_network_manager.h"

#include <algorithm>

#include "engine/audio/audio.h"
#include "engine/core/app.h"
#include "game/reports/app_event_manager.h"
#include "game/services/ads/stand_in_ad_service.h"
#include "game/util/loc_format.h"
#include "game/util/toast_helper.h"

namespace QX {

void AdNetworkManager::Init() {
    if (listAdNetworks_.empty())
        Add(std::make_unique<MediationAdNetwork>(std::make_unique<StandInAdService>()));
}

void AdNetworkManager::Add(std::unique_ptr<IAdNetwork> network) {
    listAdNetworks_.push_back(std::move(network));
    listAdNetworks_.back()->Init([this] { OnOpenAd(); }, [this] { OnCloseAd(); });
}

IAdNetwork* AdNetworkManager::FirstLoaded() const {
    // The order of Add is the order of preference: a later network is asked only while those
    // before it have nothing loaded.
    const auto found = std::ranges::find_if(
        listAdNetworks_, [](const auto& network) { return network->IsLoadedReward().Value(); });
    return found == listAdNetworks_.end() ? nullptr : found->get();
}

bool AdNetworkManager::ShowRewardAd(std::function<void(bool)> rewardCallBack, RewardAdsType type) {
    if (IAdNetwork* const network = FirstLoaded()) {
        network->ShowRewardAd(
            [rewardCallBack = std::move(rewardCallBack), type](bool earned) {
                if (rewardCallBack) rewardCallBack(earned);
                AppEventManager::LogEvent_REWARD_AD_WATCHING_STARTED(AdsStepType::AD_Start, type);
            },
            base::NameOf(type));
        return true;
    }
    // From here on rewardCallBack is never called; the returned false is the whole answer.
    ShowNotReadyReward();
    AppEventManager::LogEvent_REWARD_AD_WATCHING_STARTED(AdsStepType::AD_Not_Ready, type);
    return false;
}

base::Task<bool> AdNetworkManager::AsyncShowRewardAd(RewardAdsType rewardAdsType) {
    const base::Completion<bool> answer;
    // Must return here when nothing is shown, since answer would never be set and the wait below
    // would not end.
    if (!ShowRewardAd([answer](bool earned) { answer.Set(earned); }, rewardAdsType)) co_return false;
    co_return co_await answer;
}

base::Task<> AdNetworkManager::Closed() {
    // A reward can be answered while the advertisement is still open, so whoever needs the screen
    // back waits here as well.
    if (isOpen_) co_await base::Until([this] { return !isOpen_; });
}

void AdNetworkManager::ShowInterstitial() {
    if (IAdNetwork* const network = FirstLoaded()) network->ShowInterstitial();
}

void AdNetworkManager::ShowNotReadyReward() {
    ToastHelper::Refuse(GameUtils::LocFormat("Toast_text_adnotready"));
}

static void SetMuted(bool muted) {
    if (engine::App* const app = engine::App::Instance()) app->GetAudio().SetMuted(muted);
}
void AdNetworkManager::OnOpenAd() {
    isOpen_ = true;
    SetMuted(true);
}
void AdNetworkManager::OnCloseAd() {
    isOpen_ = false;
    SetMuted(false);
}

}  // namespace QX
