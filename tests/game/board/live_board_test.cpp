/*
 * Checks the life of a whole board: entering, catching up on time away, steps, purchases of rows,
 * and leaving. Init makes containers for the saved items, and after half a second the time since
 * LastProcessingTime reaches them in one large step, followed by steps of 0.02 s. Timekeeper
 * records what each step hands out. The test of the authored boards needs no scene and works on
 * the real content.
 */
#include "game/data/enums/item_names.h"
#include "game/data/load_game_data.h"
#include "game/data/save/shop_local.h"
#include "tests/game/board/board_fixture.h"

namespace QX {
namespace {

using testing::Each;
using testing::ElementsAre;

// Counts the seconds that the board gives its items.
struct Timekeeper : ItemFeature, IHandlerProcess {
    explicit Timekeeper(ItemContainer& item) : ItemFeature(item) {}
    void HandlerProcess(float deltaTime) override { seconds.push_back(deltaTime); }
    std::vector<float> seconds;
};

TEST_F(BoardFixture, EnteringABoardBringsItsItemsToLifeWithoutCountingThemAsNew) {
    Scene();
    // Has to come before Enter, or the messages of the items' arrival would be missed.
    Listen();
    Enter("t1 b1\nt2 ?t3");
    EXPECT_THAT(log_, ElementsAre("Spawn Exist", "Spawn Exist", "Spawn Exist", "Spawn Exist"));
    std::vector<std::string> order;
    for (const auto& item : Items().ItemContainers()) order.push_back(TextOf(item->ItemLocal()));
    // Items come to life column by column, from top to bottom, so t2 below t1 comes before b1
    // beside it.
    EXPECT_THAT(order, ElementsAre("t1", "t2", "b1", "?t3"));
    const auto& collection = Get<ItemCollectionManager>();
    EXPECT_TRUE(collection.HasCollection(ItemType::GardenTool_02));
    EXPECT_FALSE(collection.HasCollection(ItemType::GardenTool_03));
}

TEST_F(BoardFixture, TheTimeAwayCountsOnceAfterHalfASecond) {
    const MergeBoardPtr board = BoardFrom("t1");
    board->LastProcessingTime = TimeUtil::Now().AddHours(-1);
    Get<MergeBoardManager>().Init(board);
    auto& timekeeper = At(0, 0).Add<Timekeeper>();
    Pass(0.5);
    EXPECT_TRUE(timekeeper.seconds.empty());
    Pass(0.1);
    ASSERT_FALSE(timekeeper.seconds.empty());
    // The hour away and the half second of waiting arrive together, so no time is lost between
    // entering and the first step.
    EXPECT_NEAR(timekeeper.seconds[0], 3600.5, 0.1);
    Pass(0.1);
    EXPECT_THAT(std::vector(timekeeper.seconds.begin() + 1, timekeeper.seconds.end()),
                Each(testing::FloatNear(0.02f, 0.001f)));
    EXPECT_LT((TimeUtil::Now() - board->LastProcessingTime).TotalSeconds(), 0.02);
}

// A minimised window, a sleeping computer, a slow one: the board stays open, and no step runs.
TEST_F(BoardFixture, TimeWithoutStepsCountsOnAnOpenBoardToo) {
    Enter("t1");
    // Gets the catch-up of entering out of the way, so that the first number recorded below is the
    // gap of eight hours.
    Pass(1);
    auto& timekeeper = At(0, 0).Add<Timekeeper>();
    base::Clock::Advance(base::TimeSpan::FromHours(8));
    Pass(0.04);
    EXPECT_NEAR(timekeeper.seconds.at(0), 8 * 3600, 0.1);
    EXPECT_NEAR(timekeeper.seconds.at(1), 0.02, 0.001);
}

TEST_F(BoardFixture, LeavingBeforeTheCatchUpKeepsTheTimeAway) {
    const MergeBoardPtr board = BoardFrom("t1");
    const base::DateTime left = board->LastProcessingTime = TimeUtil::Now().AddHours(-1);
    Get<MergeBoardManager>().Init(board);
    // Shorter than the half second before the catch-up. The old time must stay in the saved board,
    // since the next entry works out the time away from it; the second that passes after leaving
    // must not touch it either.
    Pass(0.2);
    base::Publish(ClearInGame{});
    Pass(1);
    EXPECT_EQ(board->LastProcessingTime, left);
}

TEST_F(BoardFixture, ABoardFromTheFutureIsNotProcessedForTheTimeUntilThen) {
    const MergeBoardPtr board = BoardFrom("t1");
    // The time passed would be minus five hours. The items get ordinary steps instead, and the
    // saved time is set back to the present.
    board->LastProcessingTime = TimeUtil::Now().AddHours(5);
    Get<MergeBoardManager>().Init(board);
    auto& timekeeper = At(0, 0).Add<Timekeeper>();
    Pass(1);
    EXPECT_THAT(timekeeper.seconds, Each(testing::Le(0.021f)));
    EXPECT_LT((TimeUtil::Now() - board->LastProcessingTime).TotalSeconds(), 0.02);
}

TEST_F(BoardFixture, ClosedRowsSleepUntilTheyAreBought) {
    Write("Shop", R"({"EventBoardExpand_0": {"TabID": "EventSale"}})");
    Load();
    const MergeBoardPtr board = BoardFrom("t1\n.\n.\n.\n.\n.\n.\nt1\nt1", MergeBoardIdent::LemonTree);
    Get<MergeBoardManager>().Init(board);
    EXPECT_EQ(Items().ItemContainers().size(), 1u);
    EXPECT_FALSE(board->BoardItems.At(0, 7)->PossibleBoard);

    // The purchase is recorded before it is announced, so that whoever hears the message can
    // already count it. One purchase opens row 7 only; the item in row 8 gets a container now, but
    // can neither merge nor move.
    user_->Shop->AddDailyPurchase("EventSale", "EventBoardExpand_0");
    base::Publish(PurchaseSucceed{"EventBoardExpand_0"});
    Pass(0.04);
    EXPECT_EQ(Items().ItemContainers().size(), 3u);
    EXPECT_TRUE(At(0, 7).ItemMergeAble().PossibleMerge());
    EXPECT_FALSE(At(0, 8).ItemMergeAble().PossibleMerge());
    EXPECT_FALSE(At(0, 8).ItemMoveAble().PossibleMove());
    EXPECT_FALSE(board->BoardItems.At(0, 8)->PossibleBoard);
}

TEST_F(BoardFixture, TheGardensSourcesComeBackAndPushNothingOffTheBoard) {
    // t1 stands in the cell of the source P1 and has to give way to {0, 0}. W1 is already in its
    // place and is kept, and the two sources that are absent are added.
    Enter(R"(
        .  . . . . . .
        t1 . . . . . W1
    )",
          MergeBoardIdent::FlowerGarden);
    EXPECT_EQ(Now(), Drawn(R"(
        t1 . . . . . .
        P1 . . . . . W1
        .
        .
        .
        L1 . . . . . S1
    )"));
    EXPECT_FALSE(At(0, 1).ItemMoveAble().PossibleMove());
    EXPECT_TRUE(At(0, 0).ItemMoveAble().PossibleMove());
}

TEST_F(BoardFixture, WhatFindsNoRoomBesideTheGardensSourcesWaitsWithTheRewards) {
    std::string full;
    for (int y = 0; y < 7; ++y) full += "t1 t1 t1 t1 t1 t1 t1\n";
    Enter(full, MergeBoardIdent::FlowerGarden);
    // The four sources take the cells of four t1, which go to the stack although the two rows
    // below are empty. On the board remain 45 t1 and 4 sources, 49 in all.
    EXPECT_EQ(Board().Data()->Stack.Count(), 4);
    EXPECT_EQ(Items().ItemContainers().size(), 49u);
}

TEST_F(BoardFixture, LeavingTellsTheRestOfTheGame) {
    std::vector<MergeBoardIdent> boards;
    const auto ear = base::Receive<BoardChanged>().Subscribe(
        [&](const BoardChanged& board) { boards.push_back(board.Ident); });
    Enter("t1");
    base::Publish(ClearInGame{});
    // Entering announces None before the new board, even when no board was open.
    EXPECT_THAT(boards, ElementsAre(MergeBoardIdent::None, MergeBoardIdent::Main, MergeBoardIdent::None));
    EXPECT_EQ(Get<MergeBoardManager>().BoardContainer().Value(), nullptr);
    EXPECT_EQ(Draw(*user_->DictBoardLocals.At(MergeBoardIdent::Main)), Drawn("t1"));
}

TEST_F(BoardFixture, AnotherBoardForgetsWhatWasChosenOnTheLast) {
    Enter("t1 t1");
    Get<ItemSelectManager>().SetSelect(&At(0, 0));
    Get<ItemSaleManager>().Sale(At(1, 0));
    // The choice and the last sale belong to items of the board that is left, so both have to be
    // emptied here.
    Get<MergeBoardManager>().Init(BoardFrom("t2"));
    EXPECT_EQ(Get<ItemSelectManager>().Select().Value(), nullptr);
    EXPECT_EQ(Get<ItemSaleManager>().LastSale().Value(), nullptr);
}

TEST_F(BoardFixture, AnUnknownItemRestsOnTheBoardAndIsKept) {
    const MergeBoardPtr board = BoardFrom("t1");
    board->BoardItems.At(1, 0) = std::make_shared<MergeItemLocal>(
        static_cast<ItemType>(29999), TimeUtil::Now(), ItemVisibility::Visible, false, false);
    Get<MergeBoardManager>().Init(board);
    Pass(1);
    EXPECT_FALSE(At(1, 0).ItemMergeAble().PossibleMerge());
    EXPECT_TRUE(At(1, 0).ItemMoveAble().PossibleMove());
    // The sale has to be refused: an item that the tables do not know stays in the saved board.
    Get<ItemSaleManager>().Sale(At(1, 0));
    EXPECT_NE(board->BoardItems.At(1, 0), nullptr);
}

TEST_F(BoardFixture, WhoeverHearsOfAMoveFindsAllItemsInTheirCells) {
    Enter("t1 t2");
    const MergeItemPtr first = At(0, 0).ItemLocal(), second = At(1, 0).ItemLocal();
    int heard = 0;
    // The target cell is taken, so the other item has to make room. The message may go out only
    // when both have a cell again, and this exchange sends just one.
    const auto moves = base::Receive<ItemMove>().Subscribe([&](const ItemMove&) {
        ++heard;
        EXPECT_EQ(Items().GetCoord(first.get()), (Coord{1, 0}));
        EXPECT_TRUE(Items().GetCoord(second.get()));
    });
    At(0, 0).Coord().Set({1, 0});
    EXPECT_EQ(heard, 1);
}

// Hidden items show themselves beside a merge only.
TEST(AuthoredBoards, EveryHiddenItemCanBeReachedFromTheOpenCells) {
    LoadGameData("content");
    for (const MergeBoardPtr& board :
         {MergeBoardLocal::DefaultBoard(), MergeBoardLocal::EventBoardLemonTree(),
          MergeBoardLocal::BoardFlowerGarden()}) {
        // Items in webs count as hidden here too, while empty cells count as open.
        const auto isHidden = [&](Coord cell) {
            const MergeItemPtr& item = board->BoardItems.At(cell.x, cell.y);
            return item && item->Visibility != ItemVisibility::Visible;
        };
        std::vector<Coord> reached;
        std::size_t hidden = 0;
        for (int x = 0; x < Define::BoardCol; ++x)
            for (int y = 0; y < Define::BoardRow; ++y)
                if (isHidden({x, y}))
                    ++hidden;
                else
                    reached.push_back({x, y});
        const std::size_t visible = reached.size();
        // Spreads from the open cells to hidden neighbours, and from those onwards. The loop goes
        // by index because push_back can move the storage, and because it must also visit the
        // cells added on the way.
        for (std::size_t i = 0; i < reached.size(); ++i)
            for (const Coord cell : Coord(reached[i]).GetNearHorizontalAndVertical())
                if (isHidden(cell) && std::ranges::find(reached, cell) == reached.end())
                    reached.push_back(cell);
        // No cell is added twice, so the growth of the list equals the number of hidden items
        // exactly when all were reached.
        EXPECT_EQ(reached.size() - visible, hidden) << base::NameOf(board->BoardIdent);
    }
}

// Wants to leave in the middle of a step.
struct Impatient : ItemFeature, IHandlerProcess {
    explicit Impatient(ItemContainer& item) : ItemFeature(item) {}
    void HandlerProcess(float) override {
        // Removing an item while the items are being processed throws and leaves it in place. The
        // same call succeeds at the end of the frame, before a next step could reach this item
        // again.
        EXPECT_ANY_THROW(item_.Board().ItemContainerManager().Remove(item_.ItemLocal().get()));
        item_.AtEndOfFrame([this] { item_.Board().ItemContainerManager().Remove(item_.ItemLocal().get()); });
    }
};

TEST_F(BoardFixture, ItemsLeaveOnlyBetweenSteps) {
    Enter("t1 t2");
    At(0, 0).Add<Impatient>();
    Pass(1);
    // Fifty steps pass, but the item is gone after the first. Its neighbour keeps its cell.
    EXPECT_EQ(Now(), Drawn(". t2"));
}

}  // namespace
}  // namespace QX
