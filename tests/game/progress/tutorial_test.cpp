/*
 * Plays the first lessons and some later invitations through GameDriver, at random and along fixed
 * paths. The random player does one act, lets game time pass and looks at the saved tutorial
 * steps, until the last lesson is done or his acts run out. The other tests bring the save into
 * one state, tap as a player would and then look at windows, words or the save. All of them work
 * on the global UserData::Instance, and each chooses its save or skips the tutorial before the
 * first frames run.
 */
#include "game/data/enums/item_names.h"
#include "game/progress/tutorial/tutorial_manager.h"

#include <random>

#include <gtest/gtest.h>

#include "game/board/merge_board_manager.h"
#include "game/progress/customers/event_customer.h"
#include "game/ui/hud/lesson/tutorial_dialog.h"
#include "game/ui/hud/lesson/tutorial_hands.h"
#include "game/ui/lobby_places.h"
#include "game/ui/screen_manager.h"
#include "tests/support/game_driver.h"
#include "tests/support/hand.h"
#include "tests/support/setting.h"

using namespace QX;

namespace {

// A stranger who reads nothing: follows a hand now and then, and does anything else between.
class Stranger {
  public:
    explicit Stranger(unsigned seed) : random_(seed) {
        game_.UseSave("first_board");  // the first talk is over
    }

    // How many things he did until the first lessons were over; 0 when they never were.
    int Play(int most) {
        game_.Advance(3);
        // Counting starts at 1, which leaves 0 free to mean that the lessons never ended.
        for (int acts = 1; acts <= most; ++acts) {
            // Only DriverFailure is swallowed; another exception leaves Play and fails the test. A
            // failed reach still counts as an act, and time passes after it too.
            try {
                Act();
            } catch (const DriverFailure&) {
                // Something covers what he reached for: nothing happens.
            }
            // On average an act takes 0.4 * 2.5 + 0.6 * 0.1 = 1.06 seconds, so 3000 acts are
            // roughly 53 minutes of game time.
            game_.Advance(Chance(40) ? 2.5 : 0.1);
            if (IsOver()) return acts;
        }
        return 0;
    }
    // Describes the place where he is stuck, for the failure message: the open steps, the number
    // of items that came, and the board row by row.
    std::string Where() {
        std::string where;
        for (const auto& [step, done] : UserData::Instance->Tutorial->TutorialStep)
            if (!done.Value()) where += std::string(base::NameOf(step)) + " ";
        where += "are not done; " +
                 std::to_string(UserData::Instance->Tutorial->CreateFixedProductCnt.Value()) +
                 " items came\n";
        const auto& cells = UserData::Instance->DictBoardLocals.At(MergeBoardIdent::Main)->BoardItems;
        for (int row = 0; row < cells.Rows(); ++row, where += "\n")
            for (int column = 0; column < cells.Columns(); ++column) {
                // The column comes first in At. A dot is an empty cell, a hash an item that is not
                // free, and a free item shows its name.
                const MergeItemPtr& item = cells.At(column, row);
                where += !item ? "." : item->IsFree() ? std::string(base::NameOf(item->ItemType)) : "#";
                where += " ";
            }
        return where;
    }

  private:
    static bool IsOver() {
        // The pointer is tested first, so a moment without a loaded player counts as not over.
        return UserData::Instance &&
               UserData::Instance->Tutorial->GetStep(TutorialStep::LobbyDesign5).Value();
    }
    // Gives 0 to count - 1, so count must be at least 1. The standard leaves the way from
    // generator to range to the library: a seed repeats its choices only with the same standard
    // library.
    int Below(int count) { return std::uniform_int_distribution<int>(0, count - 1)(random_); }
    bool Chance(int percent) { return Below(100) < percent; }

    // One draw from 0 to 99 picks the act, and the limits add up: 40 in 100 follow the hand, 20
    // merge, 15 drag blindly, and so on down to 3 in 100 for a restart.
    void Act() {
        // Half of the acts go to this window while it is open; the other half fall through to the
        // draw below, so he can also wander off from it.
        if (game_.Find("UIObjects") && Chance(50))  // the window in which a room is furnished
            return game_.Tap(Chance(50) ? "UIObjects/Panel/Variant1" : "UIObjects/Panel/Buy");
        const int act = Below(100);
        if (act < 40) return FollowHand();
        if (act < 60) return MergeTwins();
        if (act < 75) return game_.Drag(Cell(), Cell());
        if (act < 82) return game_.Tap(Cell());
        if (act < 88) return game_.Tap(std::to_string(Below(540)) + "," + std::to_string(Below(960)));
        if (act < 91) return game_.Back();
        if (act < 94) return ServeCustomer();
        if (act < 97) return game_.Tap(IsOnBoard() ? "ButtonLobby" : "BoardButton");
        // There is no return here: 97 pauses and then restarts like 98 and 99, which restart
        // without a pause.
        if (act < 98) game_.SetPaused(true);  // put away properly; else it just ends
        game_.Restart();
        game_.Advance(3);
    }
    static bool IsOnBoard() { return ScreenManager::Instance->ScreenState().Value() == ScreenState::InGame; }
    // Cells are named from 1, and this picks columns and rows 2 to 6. Two calls may give the same
    // cell, so a drag can end where it began.
    std::string Cell() { return "c" + std::to_string(2 + Below(5)) + "r" + std::to_string(2 + Below(5)); }
    // The leading :: is needed, because this member hides the free function of the same name.
    void FollowHand() {
        if (Chance(30)) ::FollowHand(game_, 0.1);  // some tap twice
        ::FollowHand(game_, 0.1);
    }
    void ServeCustomer() {
        if (game_.Find("Check")) game_.Tap("Check");
    }
    void MergeTwins() {
        const MergeBoardContainer* const board = MergeBoardManager::Instance->BoardContainer().Value();
        if (!board) return;
        // The dragged item must be free while its twin need only be visible, so a pair may fit in
        // one order and not in the other; the double loop tries both. The return after the first
        // drag also ends the walk over containers that a merge can change.
        for (const auto& one : board->ItemContainerManager().ItemContainers())
            for (const auto& other : board->ItemContainerManager().ItemContainers())
                if (one != other && one->ItemType() == other->ItemType() && one->ItemLocal()->IsFree() &&
                    other->ItemLocal()->Visibility == ItemVisibility::Visible)
                    return game_.Drag(CellOf(*one), CellOf(*other));
    }
    static std::string CellOf(const ItemContainer& item) {
        // The board counts from 0 and the driver's names from 1: cell (2, 4) becomes "c3r5".
        const Coord cell = *item.Coord().Coord();
        return "c" + std::to_string(cell.x + 1) + "r" + std::to_string(cell.y + 1);
    }

    std::mt19937 random_;
    GameDriver game_;
};

}  // namespace

// TUTORIAL_SEED=17 TUTORIAL_RUNS=100 plays others.
TEST(TutorialTest, NobodyCanGetStuckInTheFirstLessons) {
    const int first = Setting("TUTORIAL_SEED", 6);
    // With TUTORIAL_SEED=17 and TUTORIAL_RUNS=100 the seeds are 17 to 116. Each gets a new
    // Stranger, whose game ends before the next one starts.
    for (int seed = first; seed < first + Setting("TUTORIAL_RUNS", 1); ++seed) {
        Stranger stranger(static_cast<unsigned>(seed));
        const int acts = stranger.Play(3000);
        std::printf("seed %d: over after %d acts\n", seed, acts);
        // The assertion ends the test at the first stuck seed, while the stranger still lives, so
        // Where reads the very state he is stuck in.
        ASSERT_GT(acts, 0) << "seed " << seed << " is stuck:\n" << stranger.Where();
    }
}

TEST(TutorialTest, TheHiddenGardenIsAnnouncedOnceWhenItsQuestOpens) {
    GameDriver game;
    game.SkipTutorial();
    game.Advance(3);
    UserData::Instance->Quest->Opened.Add(36010);
    game.Advance(1);
    game.Tap("FlowerGardenNotice/Panel/ButtonOK");
    game.SetPaused(true);
    game.Restart();
    game.Advance(4);
    EXPECT_FALSE(game.Find("FlowerGardenNotice/Panel"));
}

// Three starts: closing the invitation brings it back at the next one, accepting it leads into the
// garden, and after that visit it stays away.
TEST(TutorialTest, TheFlowerGardenInvitesUntilThePlayerHasBeenThere) {
    GameDriver game;
    game.SkipTutorial();
    game.Advance(3);
    UserData::Instance->Quest->Completed.Add(36590);
    game.Advance(1);
    game.Tap("FlowerGardenOpen/Panel/CloseButton");
    game.SetPaused(true);
    game.Restart();
    game.Advance(4);
    game.Tap("FlowerGardenOpen/Panel/ButtonOK");
    game.Advance(4);
    EXPECT_TRUE(game.Find("Factory0/Wish"));
    game.SetPaused(true);
    game.Restart();
    game.Advance(4);
    EXPECT_FALSE(game.Find("FlowerGardenOpen/Panel"));
}

TEST(TutorialTest, TheBagIsTaughtWhenTheBoardIsQuietAndDoingItIsEnough) {
    GameDriver game;
    game.SkipTutorial();
    game.Advance(3);
    game.Tap("BoardButton");
    game.Advance(3);
    // Half a second after this the lesson must still be silent, and after one and a half it must
    // speak.
    UserData::Instance->Quest->Completed.Add(1040);
    game.Advance(0.5);
    EXPECT_FALSE(game.Find("TutorialDialog")) << "what was handed over is still on its way";
    game.Advance(1);
    EXPECT_TRUE(TutorialDialog::Instance->IsSaying("TUTORIAL_Inventory"));
    FollowHand(game, 1);
    game.Advance(0.5);
    EXPECT_EQ(UserData::Instance->Inventory.Count(), 1);
    EXPECT_TRUE(TutorialDialog::Instance->IsSaying("TUTORIAL_Inventory2"));
}

TEST(TutorialTest, WordsLeaveWithTheHandThatTheyCameWith) {
    GameDriver game;
    game.SkipTutorial();
    game.Advance(3);
    TutorialHandClick::Spawn(game.Need("BoardButton"));
    TutorialDialog::Instance->Show("TUTORIAL_LobbyDesign04");
    game.Frames(2);
    EXPECT_TRUE(TutorialDialog::Instance->IsShown());
    // The new hand comes without words of its own, and the words of the hand before it must go.
    TutorialHandClick::Spawn(game.Need("IconActivated"));
    game.Frames(2);
    EXPECT_FALSE(TutorialDialog::Instance->IsShown());

    TutorialHandClick::Spawn(game.Need("BoardButton"));
    TutorialDialog::Instance->Show("TUTORIAL_LobbyDesign04");
    for (int things = 0; things < 2; ++things) {  // the first one is only cleared away
        game.Tap("IconActivated");
        game.Advance(1);
    }
    EXPECT_EQ(game.Find("BoardButton"), nullptr);
    EXPECT_FALSE(TutorialDialog::Instance->IsShown()) << "he furnishes on";
}

TEST(TutorialTest, WhoBeganWithTheChestIsNotLedAwayFromIt) {
    GameDriver game;
    game.UseSave("first_board");
    game.Advance(3);
    auto& cells = UserData::Instance->DictBoardLocals.At(MergeBoardIdent::Main)->BoardItems;
    cells.At(2, 4) = MergeItemLocalFactory::CreateDefault(ItemType::BlueChest_01);
    cells.At(3, 4) = MergeItemLocalFactory::CreateDefault(ItemType::GardenToolbox_04);
    game.Tap("BoardButton");
    // A reference to the live step, so the loop sees it change and stops following hands as soon
    // as the chest is open.
    const auto& isOpened = UserData::Instance->Tutorial->GetStep(TutorialStep::OpenChest);
    for (int taps = 0; taps < 3 && !isOpened.Value(); ++taps) {
        game.Advance(4);  // he takes his time
        FollowHand(game, 1);
    }
    EXPECT_TRUE(isOpened.Value());
}

// The toolbox gives before ProductItem1 is done, refuses from then until QuestClear1000 is done,
// and gives again after that.
TEST(TutorialTest, BetweenTwoLessonsTheToolboxesGiveNothing) {
    GameDriver game;
    game.UseSave("first_board");
    game.Advance(3);
    auto& cells = UserData::Instance->DictBoardLocals.At(MergeBoardIdent::Main)->BoardItems;
    cells.At(2, 4) = MergeItemLocalFactory::CreateDefault(ItemType::GardenToolbox_04);
    game.Tap("BoardButton");
    game.Advance(3);
    ReachingItemProductLocal& toolbox = *cells.At(2, 4)->ReachingItemProduct;
    // Filled by hand, so that the refusal below comes from the lesson and not from an empty
    // toolbox.
    toolbox.ProductAmount.SetValue(5);
    // Compares the toolbox's own counter before and after, so one item from either tap is enough
    // for true.
    const auto tap = [&] {
        const int before = toolbox.NumberGenerations;
        game.Tap("c3r5");
        game.Tap("c3r5");  // the first one may only choose it
        return toolbox.NumberGenerations > before;
    };
    EXPECT_TRUE(tap());
    UserData::Instance->Tutorial->GetStep(TutorialStep::ProductItem1).SetValue(true);
    EXPECT_FALSE(tap());
    UserData::Instance->Tutorial->GetStep(TutorialStep::QuestClear1000).SetValue(true);
    EXPECT_TRUE(tap());
}

TEST(TutorialTest, TheFirstBrownChestGivesAllThatWasLaidIntoIt) {
    GameDriver game;
    game.UseSave("first_board");
    game.Advance(3);
    auto& cell = UserData::Instance->DictBoardLocals.At(MergeBoardIdent::Main)->BoardItems.At(2, 4);
    cell = MergeItemLocalFactory::CreateDefault(ItemType::BrownChest_01);
    game.Tap("BoardButton");
    game.Advance(3);
    // cell refers to the place on the board, chest is a copy of the pointer in it. When the board
    // puts something else there the two differ, which ends the tapping below.
    const MergeItemPtr chest = cell;
    chest->Chest->ProductAmount = 6;
    chest->Chest->State.SetValue(ChestState::Opened);
    // Copied before the first tap, so the expectation stays whole whatever the tapping does to the
    // list.
    const std::vector<ItemType> contents = UserData::Instance->Tutorial->FixedBrwonChest01.Items();
    std::vector<ItemType> found;
    const auto finding = base::Receive<ItemSpawn>().Subscribe(
        [&](const ItemSpawn& spawn) { found.push_back(spawn.itemType); });
    // Twelve taps are twice the chest's six products, which leaves room for taps that give
    // nothing. The comparison afterwards also checks the order.
    for (int taps = 0; taps < 12 && cell == chest; ++taps) game.Tap("c3r5");
    EXPECT_EQ(found, contents);
}
