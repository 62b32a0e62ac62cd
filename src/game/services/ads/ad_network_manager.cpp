#include "game/services/ads/ad_network_manager.h"

#include <algorithm>

#include "engine/audio/audio.h"
#include "engine/core/app.h"
#include "game/services/ads/stand_in_ad_network.h"
#include "game/util/loc_format.h"
#include "game/util/toast_helper.h"

namespace QX {

static void SetMuted(bool muted) {
    if (engine::App* const app = engine::App::Instance()) app->GetAudio().SetMuted(muted);
}

AdNetworkManager& AdNetworkManager::Instance() {
    static AdNetworkManager instance;
    return instance;
}

AdNetworkManager::AdNetworkManager() {
    listAdNetworks_.push_back(std::make_unique<StandInAdNetwork>());
    for (const auto& network : listAdNetworks_)
        network->Init([] { SetMuted(true); }, [] { SetMuted(false); });
}

IAdNetwork* AdNetworkManager::FirstLoaded() const {
    const auto found = std::ranges::find_if(
        listAdNetworks_, [](const auto& network) { return network->IsLoadedReward().Value(); });
    return found == listAdNetworks_.end() ? nullptr : found->get();
}

bool AdNetworkManager::ShowRewardAd(std::function<void(bool)> rewardCallBack, RewardAdsType type) {
    IAdNetwork* const network = FirstLoaded();
    if (network)
        network->ShowRewardAd(std::move(rewardCallBack), base::NameOf(type));
    else
        ToastHelper::Show(GameUtils::LocFormat("Toast_text_adnotready"));
    return network != nullptr;
}

base::Task<bool> AdNetworkManager::AsyncShowRewardAd(RewardAdsType rewardAdsType) {
    const base::Completion<bool> answer;
    if (!ShowRewardAd([answer](bool earned) { answer.Set(earned); }, rewardAdsType)) co_return false;
    co_return co_await answer;
}

void AdNetworkManager::ShowInterstitial() {
    if (IAdNetwork* const network = FirstLoaded()) network->ShowInterstitial();
}

}  // namespace QX
