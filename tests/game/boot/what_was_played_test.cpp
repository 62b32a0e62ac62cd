#include <gtest/gtest.h>

#include <algorithm>
#include <set>
#include <sstream>

#include "engine/core/app.h"
#include "game/board/merge_board_manager.h"
#include "game/data/enums/item_names.h"
#include "game/data/save/user_data.h"
#include "game/data/save/what_was_played.h"
#include "tests/server/game_server.h"
#include "tests/support/game_driver.h"
#include "tests/support/scene_service.h"

namespace QX {
namespace {

std::string Difference(const std::string& before, const std::string& after) {
    const auto lines = [](const std::string& text) {
        std::multiset<std::string> lines;
        std::istringstream stream(text);
        for (std::string line; std::getline(stream, line);) lines.insert(line);
        return lines;
    };
    const auto a = lines(before), b = lines(after);
    std::string text;
    std::vector<std::string> gone, come;
    std::ranges::set_difference(a, b, std::back_inserter(gone));
    std::ranges::set_difference(b, a, std::back_inserter(come));
    for (const std::string& line : gone) text += "- " + line + "\n";
    for (const std::string& line : come) text += "+ " + line + "\n";
    return text;
}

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
        const std::string before = ThingsPlayed(*UserData::Instance);
        game.Advance(3600);
        EXPECT_EQ(Difference(before, ThingsPlayed(*UserData::Instance)), "");
        game.Step(30 * 3600);
        game.Advance(2);
        EXPECT_EQ(Difference(before, things()), "");
        game.Restart();
        EXPECT_EQ(Difference(before, things()), "");
    }
}

}  // namespace
}  // namespace QX
