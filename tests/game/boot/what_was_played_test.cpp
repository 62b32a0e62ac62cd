#include <gtest/gtest.h>

#include "engine/core/app.h"
#include "game/board/merge_board_manager.h"
#include "game/data/enums/item_names.h"
#include "game/data/save/shop_local.h"
#include "game/data/save/user_data.h"
#include "game/data/save/what_was_played.h"
#include "tests/server/game_server.h"
#include "tests/support/game_driver.h"
#include "tests/support/scene_service.h"

namespace QX {
namespace {

// Nobody touches the game for a day, in which things come to the boards, lemon days begin and shops open
// anew.
TEST(WhatWasPlayedTest, WaitingIsNoPlay) {
    for (const char* save : {"lemon_rested", "gardener"}) {
        SCOPED_TRACE(save);
        GameDriver game;
        game.Server().FillVillage();
        game.UseSave(save);
        const auto things = [&] {
            game.WaitFor("the game", [&] {
                return game.App().CurrentScene() && game.App().CurrentScene()->Name() == "SceneGame";
            });
            game.Advance(5);
            return ThingsPlayed(*UserData::Instance);
        };
        things();
        for (int tries = 0; tries < 9 && !game.Find("BoardButton"); ++tries) game.Back(), game.Advance(1);
        game.Tap("BoardButton");
        game.Advance(3);
        MergeBoardContainer& board = *SceneService<MergeBoardManager>().BoardContainer().Value();
        for (const ItemType type : {ItemType::Terrarium_03, ItemType::Butterfly_01})
            board.ItemContainerManager().CreateReplace(type, *board.SlotManager().GetEmptyAny());
        for (const char* offer : {"DailyDeals_0", "AdsEnergy_0"}) {  // they bring nothing but energy
            const std::string without = ThingsPlayed(*UserData::Instance);
            UserData::Instance->Shop->AddPurchaseCount(offer);
            EXPECT_NE(ThingsPlayed(*UserData::Instance), without);
        }
        const std::string before = ThingsPlayed(*UserData::Instance);
        game.Advance(3600);
        EXPECT_EQ(ThingsPlayed(*UserData::Instance), before);
        game.Step(30 * 3600);
        game.Advance(2);
        EXPECT_EQ(things(), before);
        game.Restart();
        EXPECT_EQ(things(), before);
    }
}

}  // namespace
}  // namespace QX
