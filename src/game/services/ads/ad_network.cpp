/*
 * Drives the cycle of an advertisement: load, show, answer, load again. The events of the service
 * enter through the On... methods, most of which start a task in life_ that waits before it calls
 * out. The waiting answer lies in actionReward_, which both earning and closing try to take.
 */
#include "game/services/ads/ad_network.h"

#include "game/reports/app_event_manager.h"
#include "game/util/debug.h"

namespace QX {

static constexpr double DelayFailed = 2, DelayCompleted = 0.1;  // real seconds until the next load

void AdNetwork::Init(Callback open, Callback close) {
    actionOpen_ = std::move(open);
    actionClose_ = std::move(close);
    base::Start(life_, Init());
}

void AdNetwork::ShowRewardAd(std::function<void(bool)> rewardCallBack, const std::string& AdsType) {
    if (!isLoadedReward_.Value()) return;
    // Cleared before showing, so that a second call stops at the check above.
    isLoadedReward_.SetValue(false);
    actionReward_ = std::move(rewardCallBack);
    adsType_ = AdsType;
    // A refused show takes the path of a closed one: the caller hears false and the next load
    // follows.
    if (!AdShowReward()) OnCloseReward();
}

// --- What the service tells

void AdNetwork::OnLoadReward() {
    isLoadedReward_.SetValue(true);
    LogAppEvent(eAppEvent::reward_request_success);
}

void AdNetwork::OnFailedLoadReward() {
    isLoadedReward_.SetValue(false);
    base::Start(life_, LoadAgainAfterFailure());
}
base::Task<> AdNetwork::LoadAgainAfterFailure() {
    co_await base::DelayUnscaled(DelayFailed);
    AdLoadReward();
    LogAppEvent(eAppEvent::reward_request_failed);
    // Only after the log, which needs the type.
    adsType_.clear();
}

void AdNetwork::OnOpenReward() {
    base::Start(life_, TellOpen());
}
base::Task<> AdNetwork::TellOpen() {
    co_await base::NextFrame();
    if (actionOpen_) actionOpen_();
    LogAppEvent(eAppEvent::reward_start);
}

// Not at the end: the player may leave the advertisement open, and be gone for hours or for good.
void AdNetwork::OnSuccessReward() {
    LogAppEvent(eAppEvent::reward_complete);
    adsType_.clear();
    Answer(true);
}

void AdNetwork::Answer(bool isEarned) {
    // Emptied before the call, so a later event finds nothing to answer, and a new request made
    // inside the callback is not wiped.
    if (const auto reward = std::exchange(actionReward_, nullptr))
        base::RunGuarded("The answer of an advertisement", [&] { reward(isEarned); });
}

void AdNetwork::OnCloseReward() {
    base::Start(life_, FinishReward());
}
base::Task<> AdNetwork::FinishReward() {
    // A reward told within this frame after the closing still counts, because it empties
    // actionReward_ before the check below.
    co_await base::NextFrame();
    if (actionClose_) actionClose_();
    if (actionReward_) {
        Answer(false);
        LogAppEvent(eAppEvent::reward_close);
    }
    co_await base::DelayUnscaled(DelayCompleted);
    AdLoadReward();
}

void AdNetwork::OnClosedInterstitial() {
    base::Start(life_, LoadInterstitialAgain());
}
base::Task<> AdNetwork::LoadInterstitialAgain() {
    co_await base::NextFrame();
    InterstialLoadReward();
}

void AdNetwork::LogAppEvent(eAppEvent event) const {
    const auto type = base::EnumFromText<RewardAdsType>(adsType_);
    if (type && AppEventManager::CheckStep(event))
        AppEventManager::LogEvent_REWARD_AD_WATCHING_STARTED(AppEventManager::GetStepType(event), *type);
}

}  // namespace QX
