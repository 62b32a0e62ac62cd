/*
 * Checks that ThingsPlayed changes when the player does something and stays the same when only
 * time passes. The tests compare the text it gives before and after a deed, and then again after
 * hours of waiting, a new day or a restart. Where time is meant to end something, they first
 * assert that it really ended, for otherwise an unchanged text would prove nothing.
 */
#include <gtest/gtest.h>

#include "engine/core/app.h"
#include "game/board/merge_board_manager.h"
#include "game/data/enums/item_names.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/flower_garden_local.h"
#include "game/data/save/shop_local.h"
#include "game/data/save/user_data.h"
#include "game/data/save/what_was_played.h"
#include "game/data/tables/progress_rows.h"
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
        // The start may itself move things on, so the text is taken only five seconds after the
        // scene is there.
        const auto things = [&] {
            game.WaitFor("the game", [&] {
                return game.App().CurrentScene() && game.App().CurrentScene()->Name() == "SceneGame";
            });
            game.Advance(5);
            return ThingsPlayed(*UserData::Instance);
        };
        // Called for its waiting alone, and the text is dropped.
        things();
        // Goes back step by step until the button can be found, nine times at most, as the two
        // saves may open with different windows.
        for (int tries = 0; tries < 9 && !game.Find("BoardButton"); ++tries) game.Back(), game.Advance(1);
        game.Tap("BoardButton");
        game.Advance(3);
        MergeBoardContainer& board = *SceneService<MergeBoardManager>().BoardContainer().Value();
        // Placed before the text to compare with is taken, so they belong to both sides. The board
        // needs a free slot for each, because the result is dereferenced.
        for (const ItemType type : {ItemType::Terrarium_03, ItemType::Butterfly_01})
            board.ItemContainerManager().CreateReplace(type, *board.SlotManager().GetEmptyAny());
        for (const char* offer : {"DailyDeals_0", "AdsEnergy_0"}) {  // they bring nothing but energy
            // Taken anew for each offer, so each purchase has to change the text by itself.
            const std::string without = ThingsPlayed(*UserData::Instance);
            UserData::Instance->Shop->AddPurchaseCount(offer);
            EXPECT_NE(ThingsPlayed(*UserData::Instance), without);
        }
        const std::string before = ThingsPlayed(*UserData::Instance);
        game.Advance(3600);
        EXPECT_EQ(ThingsPlayed(*UserData::Instance), before);
        // Thirty hours cross at least one midnight, at whatever time the save begins. The game may
        // leave its scene over this, which is why things() waits for it again.
        game.Step(30 * 3600);
        game.Advance(2);
        EXPECT_EQ(things(), before);
        // The text must also survive being saved and read back.
        game.Restart();
        EXPECT_EQ(things(), before);
    }
}

// What he begins counts as played, and that time ends it doesn't.
class TimeEndsItTest : public testing::Test {
  protected:
    void Begin(const char* button) {
        game.UseSave("gardener");
        game.Advance(6);
        game.Back();
        game.Advance(1);
        game.Tap(button);
        game.Advance(5);
    }
    static std::string Things() { return ThingsPlayed(*UserData::Instance); }

    GameDriver game;
};

TEST_F(TimeEndsItTest, AWorkshopFinishes) {
    Begin("ButtonFlowerBoard");
    game.Tap("OK");
    game.Advance(2);
    // Taken with the garden already open, so that the difference to the next text comes from the
    // hand-in and not from entering.
    const std::string idle = Things();
    game.Tap("Factory0/Wish/HandIn");
    game.Advance(5);
    const std::string working = Things();
    EXPECT_NE(working, idle);
    game.Advance(3600);
    // Proves that the workshop finished within the hour, so the equal text below covers the end of
    // the work and not just the waiting.
    ASSERT_GT(UserData::Instance->FlowerGardenLocal->Factories[0].ProductAmount.Value(), 0);
    EXPECT_EQ(Things(), working);
}

TEST_F(TimeEndsItTest, ABoosterRunsOut) {
    Begin("BoardButton");
    auto& items = SceneService<MergeBoardManager>().BoardContainer().Value()->ItemContainerManager();
    // Slots count from zero here, while the name tapped below counts from one: {2, 2} is c3r3.
    items.CreateReplace(ItemType::MagicTimer_01, {2, 2});
    game.Advance(1);
    const std::string unused = Things();
    for (int taps = 0; taps < 2; ++taps) game.Tap("c3r3"), game.Advance(1);
    const std::string running = Things();
    EXPECT_NE(running, unused);
    game.Advance(600);
    // The booster must be gone from its slot after these ten minutes, or the comparison would only
    // cover one that is still running.
    ASSERT_EQ(items.Get({2, 2}), nullptr);
    EXPECT_EQ(Things(), running);
}

TEST_F(TimeEndsItTest, LaterLemonDaysForgetTheWishesOfTheLast) {
    game.UseSave("lemon_rested");
    // Waits just for the loaded data and not for the scene, because the event is changed directly
    // and nothing is tapped.
    game.WaitFor("the game", [] { return UserData::Instance != nullptr; });
    EventDataLocal& event = *UserData::Instance->EventDataLocal;
    event.Quest.Completed.Add(1000);
    // Taken after the wish is marked as completed, so the new event must not change the text
    // although it begins its wishes anew.
    const std::string resting = Things();
    event.SetEvent(*GameTables::Get<LocalEventRow>("Lemon"), 0);
    EXPECT_EQ(Things(), resting);
    // Since completed wishes may be forgotten without a trace in the text, granting one has to
    // show through its event experience. A wish that brought none would be play that goes
    // unnoticed.
    for (const auto& wish : GameTables::GetAll<EventQuestLemonTreeRow>())
        EXPECT_GT(wish.GetRewardEventXP(), 0) << "granting it would not count as played";
}

}  // namespace
}  // namespace QX
