/*
 * Plays the Lemon event in a running game and reads the outcome from its managers and the user's
 * save. The fixture begins the event; a test then draws a LemonTree board as text, completes
 * guests' quests or adds experience, and checks what was taken, paid or opened. Event progress
 * lives in UserData, so it outlasts a change of board, while the managers are looked up in the
 * scene. The clock is moved by hand to reach the end of an event or the pause before the next.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "base/clock.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/enums/item_names.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/lobby_event_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_progress.h"
#include "game/data/tables/shop_rows.h"
#include "game/events/event_quest_manager.h"
#include "game/events/in_game_event_manager.h"
#include "game/events/lobby_event_manager.h"
#include "game/events/local_event_manager.h"
#include "game/events/local_event_schedule.h"
#include "game/server/user_data_save_manager.h"
#include "game/ui/screen_manager.h"
#include "tests/game/board/board_text.h"
#include "tests/support/game_driver.h"
#include "tests/support/scene_service.h"

namespace QX {
namespace {

using testing::ElementsAre;

class LemonDaysTest : public testing::Test {
  protected:
    LemonDaysTest() {
        game.SkipTutorial();
        game.WaitFor("the home map", [] { return ScreenManager::Instance != nullptr; }, 30);
        game.Advance(0.5);
        Begin();
    }
    // Writes the event into the user's save as newly begun. Tests call it again to begin another
    // run on the same save.
    void Begin() { User().EventDataLocal->SetEvent(*GameTables::Get<LocalEventRow>("Lemon"), 0); }
    UserData& User() { return *UserData::Instance; }
    // Looked up anew at every call, because entering a board can bring another scene, and a
    // reference kept from before would then point to the wrong manager.
    LocalEventManager& Event() { return SceneService<LocalEventManager>(); }
    EventQuestManager& Wishes() { return SceneService<EventQuestManager>(); }
    ICustomerQuests& Guests() { return *ICustomerQuests::OfBoard.at(MergeBoardIdent::LemonTree); }
    std::string Board() { return Draw(*User().Board(MergeBoardIdent::LemonTree)); }

    GameDriver game;
};

TEST_F(LemonDaysTest, TheLevelFollowsTheExperience) {
    const auto rows = DataEventLevel::GetAllItems("Lemon");
    for (const LocalEventLevelRow* row : rows) {
        // Adds just the difference, so the total lands exactly on the row's threshold. With
        // thresholds of 0, 50 and 120, for example, the steps would be 0, 50 and 70.
        Event().AddEventXp(row->Exp - Event().Exp().Value());
        EXPECT_EQ(Event().Level().Value(), row->Level);
        EXPECT_EQ(Event().StartExp().Value(), row->Exp);
        EXPECT_EQ(Event().IsReachMaxLevel().Value(), row == rows.back());
        // Exactly on a threshold the way to the next level is still 0. The last level has no way
        // left and shows a full 1.
        EXPECT_EQ(Event().LevelUpPercent().Value(), row == rows.back() ? 1 : 0);
        // The lookup is dereferenced for the last level too, so it has to give a row even there.
        EXPECT_EQ(Event().NextExp().Value(), DataEventLevel::GetDataNextLevel("Lemon", row->Level)->Exp);
    }
    // One point below the last threshold is enough to fall back a level: the level is worked out
    // from the total and is no high-water mark.
    Event().AddEventXp(-1);
    EXPECT_EQ(Event().Level().Value(), rows.back()->Level - 1);
}

TEST_F(LemonDaysTest, OnlyWhatTheGuestCanReachIsTaken) {
    // In a web, in a bubble, hidden, and in a row that is closed: none of these.
    game.EnterBoard(
        "LemonTree",
        "#LemonLeaf_02 (LemonLeaf_02) ?LemonLeaf_02 LemonLeaf_02\n.\n.\n.\n.\n.\nLemonLeaf_02\nLemonLeaf_02");
    // The two that count are the plain one at the end of the first row and the one in the seventh
    // row. The eighth row is the closed one.
    EXPECT_EQ(Wishes().GetItemCount(ItemType::LemonLeaf_02), 2);
    // Five are asked for and two can be reached: the call takes those two instead of refusing. The
    // qualified name calls the base class's version even where a derived class has its own.
    const auto taken = Wishes().BaseOnBoardQuestManager::RemoveBoardItem({{ItemType::LemonLeaf_02, 5}});
    EXPECT_EQ(taken.size(), 2u);
    EXPECT_EQ(Board(),
              Draw(*BoardFrom("#LemonLeaf_02 (LemonLeaf_02) ?LemonLeaf_02 .\n.\n.\n.\n.\n.\n.\nLemonLeaf_02",
                              MergeBoardIdent::LemonTree)));
}

TEST_F(LemonDaysTest, AWishIsGrantedOnceAndOpensTheNext) {
    game.EnterBoard("LemonTree", "6031 6031");
    EXPECT_THAT(Guests().ObservableOpen().Items(), ElementsAre(1000));
    // An open quest is not enough; the board must also hold what the guest wishes for.
    EXPECT_FALSE(Guests().CompleteQuest(1000));
    game.EnterBoard("Main");
    EXPECT_FALSE(Guests().CompleteQuest(1000)) << "they rest while another board is played";
    game.EnterBoard("LemonTree", "LemonLeaf_02 LemonLeaf_02");
    EXPECT_TRUE(Guests().CompleteQuest(1000));
    EXPECT_FALSE(Guests().CompleteQuest(1000));
    const IEventQuestRow& row = *DataEventQuest::GetData(MergeBoardIdent::LemonTree, 1000);
    EXPECT_EQ(Event().Exp().Value(), row.GetRewardEventXP());
    EXPECT_EQ(User().EventCoin.Value(), row.GetRewardEventCoin());
    // Two leaves were drawn and one is left: the wish cost one leaf, and the refused second call
    // took nothing.
    EXPECT_EQ(Wishes().GetItemCount(ItemType::LemonLeaf_02), 1);
    game.EnterBoard("Main");
    game.EnterBoard("LemonTree", ".");
    EXPECT_THAT(Guests().ObservableOpen().Items(), testing::ElementsAreArray(row.GetCompleteOpenQuest()));
}

TEST_F(LemonDaysTest, AllLevelsPayOnceWhateverStandsInTheTable) {
    // This changes the row that the table itself hands out, so the copy is put back further down.
    // The checks up to there are EXPECTs, which carry on after a failure and so do not skip that
    // step.
    auto& row = const_cast<LocalEventLevelRow&>(*DataEventLevel::GetData("Lemon", 2));
    const LocalEventLevelRow before = row;
    // The two Diamond entries are added up, 3 + 4 = 7, the unknown name is left out, and the chest
    // keeps its own count of 2.
    row.Reward = {"Diamond", "Nonsense", "BlueChest_01", "Diamond"};
    row.RewardCount = {3, 1, 2, 4};
    game.EnterBoard("LemonTree", "LemonLeaf_02");  // a scene of its own
    Begin();
    Event().AddEventXp(row.Exp);
    EXPECT_THAT(Event().GetRewardList(), ElementsAre(Reward{.Currency = Currencies::Diamond, .Count = 7},
                                                     Reward{.Item = ItemType::BlueChest_01, .Count = 2}));
    const int jewels = User().Jewel.Value(), chests = User().Board(MergeBoardIdent::Main)->Stack.Count();
    // An event runs for 72 hours, so after 73 it is over and its rewards can be collected.
    game.Step(73 * 3600);
    // The second call must pay nothing, which is why the sums below grow by one payment: 7 jewels
    // and 2 chests.
    for (int i = 0; i < 2; ++i) Event().GetReward();
    row = before;
    EXPECT_EQ(User().Jewel.Value(), jewels + 7);
    EXPECT_EQ(User().Board(MergeBoardIdent::Main)->Stack.Count(), chests + 2);
    // Collecting also removes the event's board from the save, so the next run cannot inherit its
    // items.
    EXPECT_FALSE(User().DictBoardLocals.ContainsKey(MergeBoardIdent::LemonTree));
    Begin();
    EXPECT_EQ(Event().Level().Value(), 1);
    EXPECT_EQ(Event().Exp().Value(), 0);
}

TEST_F(LemonDaysTest, TheNextOneBeginsFromTheStart) {
    game.EnterBoard("LemonTree", "LemonLeaf_02 LemonLeaf_02");
    Begin();
    // An ASSERT, because without a completed quest the check at the end would hold for no reason.
    ASSERT_TRUE(Guests().CompleteQuest(1000));
    Event().GetReward();
    Begin();
    // Saving between the two runs must not bring the completed quest back into the new one.
    UserDataSaveManager::Instance->Save();
    game.EnterBoard("LemonTree", "LemonLeaf_02");
    EXPECT_THAT(Guests().ObservableOpen().Items(), ElementsAre(1000));
}

TEST_F(LemonDaysTest, AClockThatIsSetBackEndsNothing) {
    const base::DateTime begin = User().EventDataLocal->OpenTime.Value();
    const auto isRunningAt = [&](double hours) {
        base::Clock::Set(begin.AddHours(hours));
        return User().EventDataLocal->IsProgress();
    };
    // A minute before its own start the event still counts as running, so a small correction of
    // the clock does not end it, nor does it release the reward.
    EXPECT_TRUE(isRunningAt(-1.0 / 60));
    EXPECT_FALSE(User().EventDataLocal->CheckGetReward());
    EXPECT_TRUE(isRunningAt(71.9));
    EXPECT_FALSE(isRunningAt(72.1));
    EXPECT_FALSE(isRunningAt(-24 * 365)) << "it was begun by a clock that has been put right since";
}

TEST_F(LemonDaysTest, TheNextOneComesAfterItsPause) {
    const auto& schedule = SceneService<LocalEventSchedule>();
    const int pause = GameTables::Get<LocalEventRow>("Lemon")->Cooltime;
    const int level = GameTables::Get<Game_BaseRow>("LocalEvent_PlayerLevel")->Var_1;
    const base::DateTime now = base::Clock::Now();
    struct Case {
        int level;
        base::DateTime lastEnd;
        bool comes;
    };
    // The pause is counted in hours from the last end. With a pause of 24, an end 23 hours ago
    // still blocks and one 25 hours ago does not. MinValue lies so far back that the player's
    // level alone decides. An end 48 hours ahead blocks as well, but one a year ahead is
    // disregarded, or the player would wait that year.
    for (const Case& c :
         {Case{level, base::DateTime::MinValue(), true}, Case{level - 1, base::DateTime::MinValue(), false},
          Case{level, now.AddHours(1 - pause), false}, Case{level, now.AddHours(-1 - pause), true},
          Case{level, now.AddHours(48), false},  // the clock was set back
          Case{level, now.AddHours(24 * 365), true}}) {
        User().Level.SetValue(c.level);
        User().EventDataLocal->PastEndTime = c.lastEnd;
        EXPECT_EQ(schedule.GetNext() != nullptr, c.comes) << c.level << " " << (now - c.lastEnd).TotalHours();
    }
}

TEST_F(LemonDaysTest, WithoutALobbyEventNothingIsEarnedAndItsItemsBecomeCoins) {
    auto& lobby = SceneService<LobbyEventManager>();
    User().LobbyEventLocal->AddEventPoint("Harvest", 5);
    // With no lobby event running these nine points go nowhere, so the count below is still the 5
    // that were put into the save directly.
    lobby.AddCurrentEventPoint(9, 1000, {}, LobbyEventManager::EarnedBy::Main_Task);
    EXPECT_FALSE(lobby.UseEventPoint("Harvest", 5)) << "its shop is closed";
    EXPECT_EQ(lobby.GetEventPoint("Harvest"), 5);
    InGameEventManager items;
    const auto coins = [&](int level) {
        return items.GetExpireReplace(DataItem::TypeOf(ItemCategory::HalloweenXP, level));
    };
    EXPECT_EQ(coins(1), ItemType::Gold_01);
    EXPECT_EQ(coins(5), ItemType::Gold_05);
    // The coin follows the item's level only up to a point: level 5 gives Gold_05, but level 9
    // gives Gold_06.
    EXPECT_EQ(coins(9), ItemType::Gold_06);
}

}  // namespace
}  // namespace QX
