/*
 * Checks how often advertisements may come: a few rewarded ones a day, and unasked ones by level,
 * number of wishes, rest and payment. The network here ends a rewarded advertisement inside the
 * call, so its reward is counted at once. Advance moves the clock and the scheduler together,
 * because the rules may depend on either.
 */
#include <gtest/gtest.h>

#include <memory>
#include <utility>

#include "base/clock.h"
#include "base/scheduler.h"
#include "game/data/enums/item_names.h"
#include "game/data/save/shop_local.h"
#include "game/data/save/user_data.h"
#include "game/progress/quest/interstitial_gate.h"
#include "game/shop/time_skip_reward_ad_manager.h"
#include "game/ui/neighbours.h"
#include "game/util/time_util.h"

namespace QX {
namespace {

struct ShownAtOnce : IAdNetworkManager {
    bool ShowRewardAd(std::function<void(bool)> end, RewardAdsType) override {
        end(true);
        return true;
    }
    void ShowInterstitial() override { ++unasked; }
    int unasked = 0;
};

class AdvertisementsTest : public testing::Test {
  protected:
    AdvertisementsTest() {
        TimeUtil::DomainCleanup();
        base::Clock::Set(base::DateTime(2026, 3, 20));
        user->FirstAccessDate = base::DateTime(2026, 3, 1);
    }
    ~AdvertisementsTest() override {
        // The ads member is destroyed before disposable, so what is subscribed must end here,
        // while everything it uses still exists.
        disposable.Dispose();
        TimeUtil::DomainCleanup();
        base::Clock::UseDevice();
    }
    void Advance(double seconds) {
        base::Clock::Advance(base::TimeSpan::FromSeconds(seconds));
        scheduler.RunFrame(seconds);
    }

    base::Scheduler scheduler;
    std::unique_ptr<UserData> user = std::make_unique<UserData>();
    SceneDisposable disposable;
    ShownAtOnce ads;
};

TEST_F(AdvertisementsTest, SkipAFewWaitsADay) {
    TimeSkipRewardAdManager manager(*user, disposable, ads);
    for (int day = 0; day < 2; ++day) {
        int skipped = 0;
        // Advance also runs after the last hour, so the second pass starts at the next midnight
        // and has three skips again.
        for (int hour = 0; hour < 24; ++hour, Advance(3600))
            if (manager.IsPossible(20, 0, 3600, false))
                manager.TrySpeedUpAd([&] { ++skipped; }, ItemType::Gold_01);
        EXPECT_EQ(skipped, 3);
    }
}

TEST_F(AdvertisementsTest, UnaskedOnesRestAndSparePayers) {
    InterstitialGate gate(*user, ads, disposable);
    const auto shownAfter = [&](int wishes) {
        while (wishes-- > 0) gate.OnQuestCompleted();
        return std::exchange(ads.unasked, 0);
    };
    user->Level.SetValue(2);
    EXPECT_EQ(shownAfter(9), 0);
    user->Level.SetValue(3);
    // The nine wishes at level 2 did not count: at level 3 four are too few and the fifth shows
    // one.
    EXPECT_EQ(shownAfter(4), 0);
    EXPECT_EQ(shownAfter(1), 1);
    EXPECT_EQ(shownAfter(1), 0);
    // The rest is over after 121 seconds, and two wishes are then enough for one more.
    Advance(121);
    EXPECT_EQ(shownAfter(2), 1);
    Advance(121);
    user->Shop->IsPayUser = true;
    EXPECT_EQ(shownAfter(9), 0);
}

}  // namespace
}  // namespace QX
