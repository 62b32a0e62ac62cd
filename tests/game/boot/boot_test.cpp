#include <gtest/gtest.h>

#include "engine/core/app.h"
#include "tests/support/game_driver.h"

TEST(Boot, TheTitleShowsWhatItLoadsAndOpensTheGame) {
    GameDriver game;
    game.Frames(2);
    EXPECT_EQ(game.App().CurrentScene()->Name(), "SceneTitle");
    const std::string first = game.Objects("LoadingText");
    game.Advance(1.5);
    EXPECT_NE(game.Objects("LoadingText"), first);
    game.WaitFor("the game", [&] { return game.App().CurrentScene()->Name() == "SceneGame"; });
    EXPECT_EQ(game.Find("LoadingText"), nullptr);
}

TEST(Boot, EveryAuthoredFileIsSound) {
    GameDriver game;
    for (const std::string& fault : game.App().Templates().CheckAll(game.App().PersistentScene().Root()))
        ADD_FAILURE() << fault;
}
