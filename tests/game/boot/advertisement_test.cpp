#include <gmock/gmock.h>

#include <optional>

#include "game/services/ads/ad_network_manager.h"
#include "tests/support/game_driver.h"

namespace QX {

TEST(Advertisement, GivesItsRewardOnlyToWhomSeesItsEnd) {
    GameDriver game;
    game.Frames(2);
    for (const auto& [seconds, isEarned] : {std::pair{3.0, false}, {11.0, true}}) {
        std::optional<bool> answer;
        const auto watch = [&] {
            return AdNetworkManager::Instance().ShowRewardAd([&](bool earned) { answer = earned; },
                                                             RewardAdsType::Ingame_TimeSkip);
        };
        EXPECT_TRUE(watch());
        EXPECT_FALSE(watch());  // one at a time
        game.Advance(seconds);
        EXPECT_FALSE(answer);
        game.Tap("AdPanel/Panel/Close");
        game.Frames(1);
        EXPECT_EQ(answer, isEarned);
        EXPECT_FALSE(game.Find("AdPanel"));
    }
}

}  // namespace QX
