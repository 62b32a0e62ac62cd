/*
 * Decides whether the player may shorten a wait by watching an advertisement, and keeps count of
 * those watched. TrySpeedUpAd gives the reward and then has WatchAd store the count and the time,
 * which IsPossible reads at the next request. A new day clears the saved record.
 */
#include "game/shop/time_skip_reward_ad_manager.h"

#include "game/board/calculations.h"
#include "game/data/save/shop_local.h"
#include "game/data/save/time_skip_reward_ad_local.h"
#include "game/data/save/user_data.h"
#include "game/reports/app_event_manager.h"
#include "game/server/save_at_once.h"
#include "game/ui/neighbours.h"
#include "game/util/time_util.h"

namespace QX {

static constexpr int NonPayDay = 7;
static constexpr int MaxWatchCntOfDay = 3;
static constexpr int DelayWatchMinutes = 200;
static constexpr float MinTimeSecond = 60;
// Both ends are allowed: a full price of 10 or 34 passes, 9 or 35 does not.
static constexpr int MinJewel = 10, MaxJewel = 34;

TimeSkipRewardAdManager::TimeSkipRewardAdManager(UserData& userData, SceneDisposable& disposable,
                                                 IAdNetworkManager& ads)
    : saved_(*userData.TimeSkipRewardAdLocal),
      ads_(ads),
      possibleNonPayDay_(!userData.Shop->IsPayUser &&
                         TimeUtil::Since(userData.FirstAccessDate).Days() >= NonPayDay) {
    disposable += TimeUtil::IntervalDay().Subscribe([this](base::Unit) { CheckDay(); });
    // The day may have changed while the game was not running, so the first check does not wait
    // for the timer.
    CheckDay();
    Instance = this;
}
TimeSkipRewardAdManager::~TimeSkipRewardAdManager() {
    // A newer manager may already have taken the place, and must keep it.
    if (Instance == this) Instance = nullptr;
}

void TimeSkipRewardAdManager::CheckDay() {
    // Compares for difference, not for greater, so the step from day 365 to day 1 also resets.
    if (saved_.DayOfYear.Value() != TimeUtil::Now().DayOfYear()) saved_.Reset();
}

bool TimeSkipRewardAdManager::IsPossible(int fullPrice, float secondsDone, float secondsTotal,
                                         bool ignoreThePauseBetweenAds) const {
    if (!possibleNonPayDay_ || saved_.WatchCnt.Value() >= MaxWatchCntOfDay) return false;
    // More than a minute must remain: of 600 seconds, 540 done is refused and 539 passes.
    if (secondsTotal - secondsDone <= MinTimeSecond || fullPrice < MinJewel || fullPrice > MaxJewel)
        return false;
    const bool isPause =
        TimeUtil::Since(saved_.LastWatchTime.Value()) < base::TimeSpan::FromMinutes(DelayWatchMinutes);
    // The flag lifts only the pause; the daily limit above still holds.
    if (!ignoreThePauseBetweenAds && isPause) return false;
    // The full price was in range, but the price of what is left must also reach the minimum.
    return CalcFund::CalcJewelProgressTime(fullPrice, secondsDone, secondsTotal) >= MinJewel;
}

void TimeSkipRewardAdManager::TrySpeedUpAd(std::function<void()> reward, ItemType type) {
    // The reward may run after this object is gone, so whatever it captures must last that long.
    ads_.ShowRewardAd(
        [self = engine::Ref(*this), reward = std::move(reward), type](bool earned) {
            if (!earned) return;
            if (reward) reward();
            AppEventManager::LogEvent_REWARD_AD_WATCHING_COMPLETED_TIME_SKIP(type);
            if (self) self->WatchAd();  // the scene may have ended under the advertisement
        },
        RewardAdsType::Ingame_TimeSkip);
}

// After the third call IsPossible refuses until the day changes. Both values are set before the
// save, so they are stored together.
void TimeSkipRewardAdManager::WatchAd() {
    saved_.WatchCnt.SetValue(saved_.WatchCnt.Value() + 1);
    saved_.LastWatchTime.SetValue(TimeUtil::Now());
    SaveAtOnce();  // the player has paid with his time
}

}  // namespace QX
