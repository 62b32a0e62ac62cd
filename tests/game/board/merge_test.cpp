/*
 * Checks what may merge and what a merge does to the board: the next item at the target, hidden
 * neighbours shown, extra items, bubbles and the events in their order. The tests draw a small
 * board as text, merge by coordinates given as column and row, and compare the board with a second
 * drawing. The last test covers the price of skipping the rest of a wait.
 */
#include "game/board/calculations.h"
#include "game/data/economy/fund_manager.h"
#include "tests/game/board/board_fixture.h"

namespace QX {
namespace {

using testing::ElementsAre;

TEST_F(BoardFixture, TwoEqualItemsBecomeTheNextOne) {
    Enter("t1 . t1");
    Merge({0, 0}, {2, 0});
    EXPECT_EQ(Now(), Drawn(". . t2"));
    EXPECT_EQ(Get<ItemSelectManager>().Select().Value(), &At(2, 0));
}

TEST_F(BoardFixture, OnlyWhatBelongsTogetherMerges) {
    Enter(R"(
        t1  t1  #t1 (t1) ?t1
        t2  t4  t4
    )");
    struct Case {
        Coord From, To;
        bool IsPossible;
    };
    // The first t1 goes onto its equal and onto #t1, but not onto a bubbled or hidden one, a t2 or
    // itself. The two t4 are equal and still refuse.
    for (const Case& c : {Case{{0, 0}, {1, 0}, true}, Case{{0, 0}, {2, 0}, true}, Case{{0, 0}, {3, 0}, false},
                          Case{{0, 0}, {4, 0}, false}, Case{{0, 0}, {0, 1}, false},
                          Case{{1, 1}, {2, 1}, false}, Case{{0, 0}, {0, 0}, false}})
        EXPECT_EQ(Board().MergeManager().PossibleMerge(*Items().Get(c.From), *Items().Get(c.To)),
                  c.IsPossible)
            << c.From.ToString() << " on " << c.To.ToString();
}

TEST_F(BoardFixture, AMergeShowsWhatIsHiddenBesideIt) {
    Enter(R"(
        ?t3 ?t4 ?b1
        ?b1 t1  .
        t1  ?g1 ?g1
    )");
    Listen();
    // The target is (1,1), and the three hidden items sharing an edge with it appear: (1,0), (0,1)
    // and (1,2). Those at its corners stay hidden. Each one shown gives its own Remove, Move and
    // Spawn in the log.
    Merge({0, 2}, {1, 1});
    EXPECT_EQ(Now(), Drawn(R"(
        ?t3 #t4 ?b1
        #b1 t2  .
        .   #g1 ?g1
    )"));
    EXPECT_THAT(log_, ElementsAre("Remove", "Remove",                    //
                                  "Remove", "Move", "Spawn ByUnhidden",  //
                                  "Remove", "Move", "Spawn ByUnhidden",  //
                                  "Remove", "Move", "Spawn ByUnhidden",  //
                                  "Move", "Spawn ByMerge", "Merge"));
}

TEST_F(BoardFixture, ExtraItemsOfAMergeLandAroundItAndThenBesideTheBoard) {
    std::string full = "t2 t2 b1 b1 b1 b1 b1\n";
    // Every cell is taken, so only the one the merge empties is free: x1 lands there and g1 has to
    // go to the stack.
    for (int y = 1; y < Define::BoardRow; ++y) full += "b1 b1 b1 b1 b1 b1 b1\n";
    Enter(full);
    Merge({0, 0}, {1, 0});
    EXPECT_EQ(TextOf(At(0, 0).ItemLocal()), "x1");
    EXPECT_EQ(TextOf(At(1, 0).ItemLocal()), "t3");
    ASSERT_EQ(Board().Data()->Stack.Count(), 1);
    EXPECT_EQ(TextOf(Board().Data()->Stack[0]), "g1");
}

struct BubblesAllowed : ITutorialManager {
    bool PossibleBubble() const override { return true; }
};

TEST_F(BoardFixture, FromLevelThreeOnAMergeMayGiveASecondOneInABubble) {
    BubblesAllowed allowed;
    Bind<ITutorialManager>(allowed);
    // Bubbles are already allowed here, so the level alone makes the difference between this merge
    // and the next.
    user_->Level.SetValue(2);
    Enter("t3 t3");
    Merge({0, 0}, {1, 0});
    EXPECT_EQ(Now(), Drawn(". t4"));

    user_->Level.SetValue(3);
    Get<MergeBoardManager>().Init(BoardFrom("t3 t3"));
    Merge({0, 0}, {1, 0});
    EXPECT_EQ(Now(), Drawn("(t4) t4"));
}

TEST_F(BoardFixture, BubblePopsBurstBubblesUpToTheirPrice) {
    // p1 bursts t2 but not t3, p2 bursts t3 but not t4, and p3 bursts t4. The pop is used up, and
    // the freed item stays in its cell.
    Enter("p1 (t2) (t3) p2 (t4) p3");
    const auto possible = [this](int from, int to) {
        return Board().MergeManager().PossibleMerge(At(from, 0), At(to, 0));
    };
    EXPECT_TRUE(possible(0, 1));
    EXPECT_FALSE(possible(0, 2));
    EXPECT_TRUE(possible(3, 2));
    EXPECT_FALSE(possible(3, 4));
    EXPECT_TRUE(possible(5, 4));
    EXPECT_FALSE(possible(1, 0));
    Merge({0, 0}, {1, 0});
    EXPECT_EQ(Now(), Drawn(". t2 (t3) p2 (t4) p3"));
}

TEST_F(BoardFixture, FeaturesOfMergedItemsStayReadableInTheSameFrame) {
    Enter("t1 t1");
    ItemContainer& from = At(0, 0);
    // Runs inside the merge event, when the source has left its cell. Its features must then
    // answer with nothing instead of failing.
    const auto ear = base::Receive<ItemMerge>().Subscribe([&](const ItemMerge&) {
        EXPECT_EQ(from.Coord().Coord(), std::nullopt);
        EXPECT_FALSE(from.ItemMergeAble().PossibleMerge());
    });
    Merge({0, 0}, {1, 0});
}

TEST(Calculations, TheRestOfAWaitCostsItsShareButForTheLastMoments) {
    // The share is rounded up: 41 of 100 leaves 5.9 of 10, which costs 6, and 594 of 600 leaves
    // 0.2 of 20, which costs 1. A rest of 0.1 is free, as is a wait already over.
    const std::tuple<int, double, double, int> cases[] = {
        {10, 0, 100, 10}, {10, 94, 100, 1}, {10, 99, 100, 0},   {10, 500, 100, 0},
        {10, 50, 100, 5}, {10, 41, 100, 6}, {20, 150, 600, 15}, {20, 594, 600, 1}};
    for (const auto& [price, done, total, expected] : cases)
        EXPECT_EQ(CalcFund::CalcJewelProgressTime(price, done, total), expected) << done << " of " << total;
}

}  // namespace
}  // namespace QX
