/*
 * Checks how items turn into others, open or leave the board through time, diamonds and taps. A
 * test enters a board written as text, moves time on with Pass, Skip or LeaveFor, or calls a
 * feature of an item, and then compares the drawn board or the user's values. Several calls are
 * made twice on one reference, to show that the second costs and grants nothing. Prices and times
 * come from the tables that FeatureFixture writes.
 */
#include "game/board/features/timer_change.h"
#include "game/data/enums/item_names.h"
#include "tests/game/board/feature_fixture.h"

namespace QX {
namespace {

using ChangingItems = FeatureFixture;

TEST_F(ChangingItems, ABubbleBurstsAfterAMinuteAlsoWhileTheBoardIsLeft) {
    Enter("(t1)");
    Pass(59);
    EXPECT_EQ(Now(), Drawn("(t1)"));
    Pass(1.1);
    EXPECT_EQ(Now(), Drawn("g1"));

    // LeaveFor enters again by the board's ident, so this new board also has to stand under Main
    // in the user data.
    Get<MergeBoardManager>().Init(BoardFrom("(t1)"));
    user_->DictBoardLocals.Set(MergeBoardIdent::Main, Board().Data());
    LeaveFor(5);
    EXPECT_EQ(Now(), Drawn("g1"));
}

TEST_F(ChangingItems, DiamondsFreeWhatSitsInABubbleOnce) {
    Enter("(t1)");
    IItemBubble& bubble = *At(0, 0).Bubble();
    bubble.TryUnlock();
    bubble.TryUnlock();
    EXPECT_EQ(Now(), Drawn("t1"));
    EXPECT_EQ(Jewel(), 75);
    EXPECT_EQ(Get<ItemSelectManager>().Select().Value(), &At(0, 0));
}

TEST_F(ChangingItems, ABurstingBubbleCannotBeBought) {
    Enter("(t1)");
    base::Clock::Advance(base::TimeSpan::FromSeconds(61));
    // A step of 0 seconds is enough, because the bubble's minute goes by the clock. The end of the
    // frame has not come yet, so the bubble still stands in its cell but can no longer be bought.
    Items().ProcessAllItem(0);
    At(0, 0).Bubble()->TryUnlock();
    EXPECT_EQ(Jewel(), 100);
    Pass(0.02);
    EXPECT_EQ(Now(), Drawn("g1"));
}

TEST_F(ChangingItems, WhatWasLeftBehindWithItsBoardTakesNoDiamonds) {
    Enter("(t1) #t1 c1 t1");
    // Only an opening chest takes diamonds for a speed-up, so without this the check below would
    // prove nothing for it.
    At(2, 0).TryResolve<IItemChest>()->TryOpen();
    ItemContainer& bubble = At(0, 0);
    ItemContainer& web = At(1, 0);
    ItemContainer& chest = At(2, 0);
    ItemContainer& tool = At(3, 0);
    Get<MergeBoardManager>().Init(BoardFrom("t1"));
    bubble.Bubble()->TryUnlock();
    web.TryResolve<IItemLock>()->TryUnlock();
    chest.TryResolve<IItemSpeedUpChest>()->TrySpeedUp();
    EXPECT_EQ(Jewel(), 100);
    EXPECT_FALSE(Board().MergeManager().PossibleMerge(tool, At(0, 0)));
}

TEST_F(ChangingItems, DiamondsFreeWhatSitsInAWebAndShowItsNeighbours) {
    Enter(R"(
        ?t1 ?t1 ?t1
        ?t1 #t1 .
    )");
    // One less than UnlockJewel asks, so the web stays. From 20 the 7 are taken once, and the
    // hidden items above and to the left become webs, but not those at the corners.
    user_->Jewel.SetValue(6);
    At(1, 1).TryResolve<IItemLock>()->TryUnlock();
    EXPECT_EQ(TextOf(At(1, 1).ItemLocal()), "#t1");
    user_->Jewel.SetValue(20);
    IItemLock& web = *At(1, 1).TryResolve<IItemLock>();
    web.TryUnlock();
    web.TryUnlock();
    EXPECT_EQ(Jewel(), 13);
    EXPECT_EQ(Now(), Drawn(R"(
        ?t1 #t1 ?t1
        #t1 t1  .
    )"));
}

TEST_F(ChangingItems, ATapGrantsWhatTheItemIsWorthOnce) {
    Enter("g1 x1");
    const int gold = user_->Gold.Value();
    ItemContainer& coin = At(0, 0);
    coin.TryResolve<IItemTap>()->Tap();
    coin.TryResolve<IItemTap>()->Tap();
    Tap(1, 0);
    EXPECT_EQ(user_->Gold.Value(), gold + 5);
    EXPECT_EQ(user_->Exp.Value(), 3);
    EXPECT_TRUE(Items().ItemContainers().empty());
}

TEST_F(ChangingItems, ATimeSkipIsHalfAnHourForTheWholeBoard) {
    Enter("k1 f1 b2");
    Tap(0, 0);
    Pass(0.6);
    EXPECT_EQ(Now(), Drawn(". f3 b2"));
    EXPECT_EQ(At(2, 0).ItemLocal()->ReachingItemProduct->ProductAmount.Value(), 4);
}

TEST_F(ChangingItems, ABoosterGivesProducersAroundItTheirTimeAgain) {
    Enter(R"(
        m1 s1  f1 s1
        m1 #s1
    )");
    Pass(0.6);
    const auto timeOf = [this](int x) { return At(x, 0).ItemLocal()->DisposableItemProduct->CumulativeTime; };
    const float start = timeOf(1);
    Tap(0, 0);
    // Ten seconds count as 20 beside one booster and as 30 beside two, which makes 50 in the end.
    // That stays below the 60 s of ChargeTime, so no charge falls into the measurement.
    Pass(10);
    EXPECT_NEAR(timeOf(1) - start, 20, 0.1);
    EXPECT_NEAR(timeOf(3) - start, 10, 0.1) << "too far away";
    EXPECT_TRUE(At(1, 0).TryResolve<IItemBoosterEffect>()->ObservableApply().Value());
    EXPECT_FALSE(At(3, 0).TryResolve<IItemBoosterEffect>()->ObservableApply().Value());
    EXPECT_FALSE(At(1, 1).TryResolve<IItemBoosterEffect>()->ObservableApply().Value());
    Tap(0, 1);
    Pass(10);
    EXPECT_NEAR(timeOf(1) - start, 50, 0.1) << "two boosters";
}

TEST_F(ChangingItems, ABoosterWorksAndEndsWhileTheBoardIsLeft) {
    user_->brownChestTutorial = 2;
    Enter("m1 C2");
    Pass(0.6);
    Tap(0, 0);
    At(1, 0).TryResolve<IItemChest>()->TryOpen();
    Pass(60);
    // The booster has four of its five minutes left, so only four of these nine count double: 2 +
    // 9 + 4 = 15.
    LeaveFor(9);
    EXPECT_EQ(Items().Get(Coord{0, 0}), nullptr);
    // Ten minutes of its own, and the five of the booster.
    EXPECT_NEAR(At(1, 0).TryResolve<IItemSpeedUpChest>()->LeftTime().TotalMinutes(), 60 - 15, 0.1);
}

TEST_F(ChangingItems, TimePassesThroughSeveralStagesAtOnce) {
    struct Case {
        float Seconds;
        const char* Becomes;
    };
    for (const Case& c : {Case{59, "f1"}, Case{60, "f2"}, Case{100, "f2"}, Case{179, "f2"}, Case{180, "f3"},
                          Case{200, "f3"}, Case{1e9F, "f3"}}) {
        Get<MergeBoardManager>().Init(BoardFrom("f1"));
        Skip(c.Seconds);
        EXPECT_EQ(TextOf(At(0, 0).ItemLocal()), c.Becomes) << c.Seconds;
        const auto& timer = At(0, 0).ItemLocal()->TimerChange;
        // The rest of a step counts towards the next change but is not stored: 100 s end at f2
        // with 0, not with 40.
        if (c.Seconds >= 60 && timer) EXPECT_EQ(timer->CumulativeTime, 0) << "a new stage starts anew";
    }
}

TEST_F(ChangingItems, StagesInACircleAndWithoutATargetEndWell) {
    Enter("f4 f6 #f1");
    // f4 and f5 change into each other every second, so 50,000 full turns and one more change end
    // at f5. f6 has a target that does not exist and stays; the web holds f1 back.
    Skip(100'001);
    EXPECT_EQ(Now(), Drawn("f5 f6 #f1"));
}

struct EndingEvent : ILobbyEventManager {
    bool CanEarnEventPoint(int) const override { return runs.Value(); }
    base::Observable<bool> ObservableCanEarnEventPoint(int) const override { return runs.AsObservable(); }
    base::ReactiveProperty<bool> runs{true};
};
struct Coins : IInGameEventManager {
    ItemType GetExpireReplace(ItemType) const override { return ItemType::Gold_03; }
};

TEST_F(ChangingItems, ItemsOfALobbyEventBecomeCoinsAtItsEnd) {
    EndingEvent event;
    Coins coins;
    Bind<ILobbyEventManager>(event);
    Bind<IInGameEventManager>(coins);
    Enter("t2");
    // The table gives t2 no event, so the feature is added and initialised by hand.
    At(0, 0).Add<ItemEndEventReplace>(1).HandlerInitialize({});
    Pass(0.1);
    EXPECT_EQ(Now(), Drawn("t2"));
    event.runs.SetValue(false);
    Pass(0.02);
    EXPECT_EQ(Now(), Drawn("g3"));
}

}  // namespace
}  // namespace QX
