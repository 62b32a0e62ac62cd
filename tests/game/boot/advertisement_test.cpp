#include <gmock/gmock.h>

#include <optional>

#include "engine/audio/audio.h"
#include "engine/core/app.h"
#include "game/board/neighbours.h"
#include "game/data/enums/item_names.h"
#include "game/data/save/user_data.h"
#include "game/services/ads/ad_network_manager.h"
#include "game/ui/screen_manager.h"
#include "tests/support/game_driver.h"
#include "tests/support/scene_service.h"

namespace QX {
namespace {

struct Viewer {
    // What the game's own features do; null: no answer yet.
    bool Watch() {
        answer.reset();
        return AdNetworkManager::Instance().ShowRewardAd([this](bool earned) { answer = earned; },
                                                         RewardAdsType::Ingame_TimeSkip);
    }
    std::optional<bool> answer;
};

TEST(Advertisement, GivesItsRewardOnlyToWhomSeesItsEnd) {
    GameDriver game;
    Viewer viewer;
    game.SkipTutorial();
    game.WaitFor("the home map", [] { return ScreenManager::Instance != nullptr; }, 30);
    for (const auto& [seconds, isEarned] : {std::pair{3.0, false}, {11.0, true}}) {
        EXPECT_TRUE(viewer.Watch());
        EXPECT_FALSE(AdNetworkManager::Instance().ShowRewardAd({}, RewardAdsType::etc));  // one at a time
        game.Advance(seconds);
        EXPECT_TRUE(game.App().GetAudio().IsQuiet());
        EXPECT_EQ(viewer.answer, isEarned ? std::optional(true) : std::nullopt) << "it pays before it closes";
        game.Tap("AdPanel/Panel/Close");
        game.Frames(2);
        EXPECT_EQ(viewer.answer, isEarned);
        EXPECT_FALSE(game.Find("AdPanel"));
        EXPECT_FALSE(game.App().GetAudio().IsQuiet());
        game.Advance(0.5);
    }
}

TEST(Advertisement, WhatItPaidForStaysWhateverEndsTheProgram) {
    GameDriver game;
    game.SkipTutorial();
    game.WaitFor("the home map", [] { return ScreenManager::Instance != nullptr; }, 30);
    const auto reward = [] { UserData::Instance->Gold.SetValue(777); };  // in place of the end of a wait
    SceneService<ITimeSkipRewardAdManager>().TrySpeedUpAd(reward, ItemType::BrownChest_01);
    game.Advance(11);
    game.Kill();
    game.WaitFor("the home map", [] { return ScreenManager::Instance != nullptr; }, 30);
    EXPECT_EQ(UserData::Instance->Gold.Value(), 777);
}

TEST(Advertisement, LeavesNobodyWaitingWhenItCannotBeShown) {
    GameDriver game;
    game.Set("AdService", "broken");
    Viewer viewer;
    game.Frames(3);
    for (int i = 0; i < 2; ++i) {  // and the next one is loaded
        EXPECT_TRUE(viewer.Watch());
        game.Frames(2);
        EXPECT_EQ(viewer.answer, false);
        game.Advance(0.5);
    }
    game.Set("AdService", "none");
    game.Advance(5);
    EXPECT_FALSE(viewer.Watch());
    EXPECT_FALSE(viewer.answer);
}

}  // namespace
}  // namespace QX
