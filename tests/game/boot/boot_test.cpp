#include <gtest/gtest.h>

#include "engine/core/app.h"
#include "game/board/merge_board_manager.h"
#include "game/data/economy/energy_manager.h"
#include "game/data/save/user_data.h"
#include "game/map/out_game.h"
#include "game/server/user_data_save_manager.h"
#include "tests/support/game_driver.h"

// Hidden services that nothing asks for would go missing without a sign.
TEST(Boot, TheGameSceneHasTheServicesOfEveryScreen) {
    GameDriver game;
    game.Frames(2);
    game.WaitFor("the game", [&] { return game.App().CurrentScene()->Name() == "SceneGame"; });
    base::Container& scene = game.App().CurrentScene()->Container();
    EXPECT_EQ(&scene.Resolve<QX::UserData>(), QX::UserData::Instance);
    EXPECT_EQ(&scene.Resolve<QX::EnergyManager>().Energy(), &QX::UserData::Instance->Energy);
    EXPECT_NE(QX::UserDataSaveManager::Instance, nullptr);
    EXPECT_TRUE(QX::OutGame::Exist());
    scene.Resolve<QX::MergeBoardManager>().Init(QX::MergeBoardIdent::Main);
    EXPECT_NE(QX::MergeBoardManager::Instance->BoardContainer().Value(), nullptr);
}
