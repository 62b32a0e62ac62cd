/*
 * Checks items that produce others: how charges build up, what a tap costs, how a wait is
 * shortened and when its end is announced. The tests place a producer, move time on with Skip or
 * Pass, tap it and read the saved charge state next to the board, energy and jewels. Several
 * rebuild the scene from saved data, because products, charges and notices must come out the same
 * afterwards.
 */
#include "base/log.h"
#include "game/data/enums/item_names.h"
#include "game/data/save/notification_local.h"
#include "tests/game/board/feature_fixture.h"

namespace QX {
namespace {

using testing::ElementsAre;
using Producers = FeatureFixture;

// Eight full rows of seven; a test adds the ninth with the producer in its last cell.
constexpr const char* FullRows = R"(
    t1 t1 t1 t1 t1 t1 t1
    t1 t1 t1 t1 t1 t1 t1
    t1 t1 t1 t1 t1 t1 t1
    t1 t1 t1 t1 t1 t1 t1
    t1 t1 t1 t1 t1 t1 t1
    t1 t1 t1 t1 t1 t1 t1
    t1 t1 t1 t1 t1 t1 t1
    t1 t1 t1 t1 t1 t1 t1
)";

// Prefers the producer that is tapped; the one that drops by itself is read only when there is no
// other. The item must have at least one of the two.
const ReachingItemProductLocal& Saved(const ItemContainer& item) {
    return item.ItemLocal()->ReachingItemProduct ? *item.ItemLocal()->ReachingItemProduct
                                                 : *item.ItemLocal()->SelfReachingItemProduct;
}

TEST_F(Producers, ChargesComeInOrdersUntilTheProducerIsFull) {
    Enter("b2");
    Tap(0, 0);
    const auto& saved = Saved(At(0, 0));
    ASSERT_EQ(saved.ProductAmount.Value(), 0);
    struct Step {
        float Seconds;
        int Amount;
        int Order;
        float Time;
    };
    // The first order takes 10 seconds and gives 1, the second takes 20 and gives 2. So 19 + 2
    // seconds end the second with 1 second left over and the orders start again. Nine more seconds
    // bring the fourth charge, and then the full producer stops counting, whatever time still
    // passes.
    for (const Step& step : {Step{9, 0, 0, 9}, Step{1, 1, 1, 0}, Step{19, 1, 1, 19}, Step{2, 3, 0, 1},
                             Step{1000, 4, 1, 0}, Step{1000, 4, 1, 0}}) {
        Skip(step.Seconds);
        EXPECT_EQ(saved.ProductAmount.Value(), step.Amount);
        EXPECT_EQ(saved.OrderCharging, step.Order);
        EXPECT_FLOAT_EQ(saved.CumulativeTime, step.Time);
    }
}

TEST_F(Producers, ATapCostsOneEnergyAndOneCharge) {
    Enter("b2");
    Skip(1000);
    Tap(0, 0);
    EXPECT_EQ(Energy(), 99);
    EXPECT_EQ(Saved(At(0, 0)).ProductAmount.Value(), 3);
    EXPECT_EQ(Items().ItemContainers().size(), 2u);
    // Three charges are left, so only three of these five taps give and cost something: 99 - 3 =
    // 96.
    for (int i = 0; i < 5; ++i) Tap(0, 0);
    EXPECT_EQ(Energy(), 96) << "only what was given is paid for";
    EXPECT_EQ(Items().ItemContainers().size(), 5u);
}

TEST_F(Producers, WithoutRoomOrEnergyNothingIsLost) {
    Enter(std::string(FullRows) + "t1 t1 t1 t1 t1 t1 b2");
    Tap(6, 8);
    EXPECT_EQ(Energy(), 100);
    EXPECT_EQ(Saved(At(6, 8)).ProductAmount.Value(), 1);

    // Now there is room but no energy. The tap must again keep the charge and leave the cell
    // empty.
    Items().Remove(Coord{0, 0});
    user_->Energy.SetValue(0);
    Tap(6, 8);
    EXPECT_EQ(Saved(At(6, 8)).ProductAmount.Value(), 1);
    EXPECT_EQ(Items().Get(Coord{0, 0}), nullptr);
}

TEST_F(Producers, TheSourcesOfTheGardenCostNoEnergy) {
    Enter("", MergeBoardIdent::FlowerGarden);
    Tap(6, 5);
    EXPECT_EQ(Items().ItemContainers().size(), 5u);
    EXPECT_EQ(Energy(), 100);
}

TEST_F(Producers, TheNextProductsAreSettledByWhatIsSaved) {
    const auto giveFour = [this] {
        std::vector<ItemType> given;
        // Fills the producer to its four charges, so that the taps below need no waiting.
        Skip(1000);
        for (int i = 0; i < 4; ++i) {
            Tap(3, 4);
            given.push_back(Items().ItemContainers().back()->ItemType());
        }
        return given;
    };
    Enter(".\n.\n.\n.\n. . . b2");
    // Saved before the first tap. Both rounds therefore start from the same state and must give
    // the same four items in the same order.
    const std::string before = base::ToJson(*user_);
    const auto first = giveFour();
    CloseScene();
    user_ = base::NewFromJson<UserData>(before);
    Get<MergeBoardManager>().Init(MergeBoardIdent::Main);
    EXPECT_EQ(giveFour(), first);
}

// Saved games rely on it: neither a new build nor a new version may change what an item gives next.
TEST_F(Producers, TheCreationTimeSettlesTheProductsForGood) {
    const MergeBoardPtr board = BoardFrom("b2");
    // A set time in place of the moment of creation, since the products depend on it.
    board->BoardItems.At(0, 0)->CreateTime = base::DateTime(2026, 1, 1, 12, 0, 0, base::DateTimeKind::Local);
    Get<MergeBoardManager>().Init(board);
    std::string given;
    for (int i = 0; i < 12; ++i) {
        // One charge is put back by hand before each tap, so the series runs on without any time
        // passing. The digits collected are the levels of the items given.
        At(0, 0).ItemLocal()->ReachingItemProduct->ProductAmount.SetValue(1);
        Tap(0, 0);
        given += std::to_string(DataItem::GetLevel(Items().ItemContainers().back()->ItemType()));
    }
    EXPECT_EQ(given, "212121212121");
}

TEST_F(Producers, MergingFillsTheNewOne) {
    Enter("b1 b1");
    Merge({0, 0}, {1, 0});
    // Full at once, whereas a newly placed b2 starts with a single charge.
    EXPECT_EQ(Saved(At(1, 0)).ProductAmount.Value(), 4);
}

TEST_F(Producers, SelfDroppingOnesKeepTheChargesOfBothAndDropOneAFrame) {
    const std::string wall = R"(
        t1 t1 t1 t1 t1
        t1 T1 T1 .  t1
        t1 t1 t1 t1 t1
    )";
    Enter(wall);
    At(1, 1).ItemLocal()->SelfReachingItemProduct->ProductAmount.SetValue(2);
    At(2, 1).ItemLocal()->SelfReachingItemProduct->ProductAmount.SetValue(1);
    // The merge empties (1,1), which together with (3,1) makes two free cells beside the new item.
    // It holds 2 + 1 = 3 charges, so one has to wait.
    Merge({1, 1}, {2, 1});
    const auto& saved = Saved(At(2, 1));
    std::vector<int> amounts;
    for (int frame = 0; frame < 6; ++frame) {
        // Read before the frame runs, so the first entry is what the merge left.
        amounts.push_back(saved.ProductAmount.Value());
        scheduler_.RunFrame(0.02);
    }
    EXPECT_THAT(amounts, ElementsAre(3, 3, 2, 1, 1, 1)) << "two cells beside it are free";
    // A cell at the corner counts as beside it too, and the last charge drops there.
    Items().Remove(Coord{1, 0});
    scheduler_.RunFrame(0.02);
    scheduler_.RunFrame(0.02);
    EXPECT_EQ(saved.ProductAmount.Value(), 0);
    EXPECT_EQ(Energy(), 100);
}

TEST_F(Producers, DiamondsEndTheWaitOfAnEmptyOneOnce) {
    Enter("b2");
    IItemSpeedUp& speedUp = *At(0, 0).TryResolve<IItemSpeedUp>();
    speedUp.TrySpeedUp();
    EXPECT_EQ(Jewel(), 100) << "it has a charge";
    Tap(0, 0);
    Skip(5);
    // Five of the ten seconds have passed, so half of the price of 10 remains.
    EXPECT_EQ(speedUp.JewelSpeedUp(), 5);
    speedUp.TrySpeedUp();
    // The first call has already given a charge, and a producer with a charge has no wait to pay
    // for: 100 - 5 = 95.
    speedUp.TrySpeedUp();
    EXPECT_EQ(Jewel(), 95);
    EXPECT_EQ(Saved(At(0, 0)).ProductAmount.Value(), 1);

    Tap(0, 0);
    Skip(0);
    // One jewel too few for the second order, so neither the charge nor the balance may move.
    user_->Jewel.SetValue(19);
    speedUp.TrySpeedUp();
    EXPECT_EQ(Saved(At(0, 0)).ProductAmount.Value(), 0) << "the second order costs 20";
    EXPECT_EQ(Jewel(), 19);
}

TEST_F(Producers, OfTwoEmptyProducersTheTappedOneIsShownAndSpedUpFirst) {
    Enter("T3");
    Tap(0, 0);
    Skip(4);
    ItemContainer& item = At(0, 0);
    std::vector<float> shown;
    const auto ear = ItemProductProgressExtensions::ObservableProgress(item.ProductProgress())
                         .Subscribe([&](float progress) { shown.push_back(progress); });
    // Four of ten seconds. The subscriber gets the current value at once, without a frame in
    // between.
    EXPECT_FLOAT_EQ(shown.back(), 0.4F);
    // Picks the tapped producer first. Once that has a charge the same call picks the other one,
    // and after that it finds nothing left to speed up.
    ItemSpeedUpExtensions::OrderPossible(item.SpeedUp())->SpeedUp();
    EXPECT_EQ(item.ItemLocal()->ReachingItemProduct->ProductAmount.Value(), 1);
    EXPECT_EQ(item.ItemLocal()->SelfReachingItemProduct->ProductAmount.Value(), 0);
    EXPECT_FLOAT_EQ(shown.back(), 0.4F) << "now of the other one";
    ItemSpeedUpExtensions::OrderPossible(item.SpeedUp())->SpeedUp();
    EXPECT_EQ(item.ItemLocal()->SelfReachingItemProduct->ProductAmount.Value(), 1);
    EXPECT_EQ(ItemSpeedUpExtensions::OrderPossible(item.SpeedUp()), nullptr);
}

struct Advertisement : ITimeSkipRewardAdManager {
    bool IsPossible(int, float, float, bool) const override { return true; }
    // Keeps only the latest reward, which the test runs itself when the advertisement is meant to
    // end.
    void TrySpeedUpAd(std::function<void()> reward, ItemType) override { watched = std::move(reward); }
    std::function<void()> watched;
};

TEST_F(Producers, AnAdvertisementHelpsOnlyWhatIsStillThere) {
    Advertisement advertisement;
    Bind<ITimeSkipRewardAdManager>(advertisement);
    Enter("b2 b2 s1");
    EXPECT_EQ(At(2, 0).TryResolve<IItemSpeedUpAdCtrl>(), nullptr);
    Tap(0, 0);
    Tap(1, 0);
    Skip(1);
    At(0, 0).TryResolve<IItemSpeedUpAdCtrl>()->TrySpeedUpAd();
    advertisement.watched();
    EXPECT_EQ(Saved(At(0, 0)).ProductAmount.Value(), 1);

    At(1, 0).TryResolve<IItemSpeedUpAdCtrl>()->TrySpeedUpAd();
    Items().Remove(Coord{1, 0});
    // Lets the frame end in which the item left. The reward then comes too late and must not bring
    // anything back to the cell.
    Pass(0.1);
    advertisement.watched();
    EXPECT_EQ(Items().Get(Coord{1, 0}), nullptr);
}

TEST_F(Producers, TheLastChargeOfARoundIsAnnounced) {
    Enter("b2");
    const auto& notices = user_->Notification->itemNotifications;
    // Notices are kept under the creation time. It is read now because the item is removed further
    // down and the notice looked up once more.
    const std::int64_t id = At(0, 0).ItemLocal()->CreateTimeTicks();
    // This tap starts the first order, of 10 seconds, which is not announced. After 1 + 9 seconds
    // the next tap starts the second, the last of the round, and its notice is due in 20 seconds.
    Tap(0, 0);
    Skip(1);
    EXPECT_FALSE(notices.ContainsKey(id)) << "the first of two orders";
    Skip(9);
    Tap(0, 0);
    Skip(0);
    ASSERT_TRUE(notices.ContainsKey(id));
    EXPECT_NEAR(
        (base::DateTime(notices.Find(id)->showTime) - base::DateTime(TimeUtil::Now().Ticks())).TotalSeconds(),
        20, 0.01);
    base::Publish(ClearInGame{});
    EXPECT_TRUE(notices.ContainsKey(id)) << "leaving the board changes nothing";
    // The board has to be open again for the removal to reach the notice.
    Get<MergeBoardManager>().Init(MergeBoardIdent::Main);
    Items().Remove(Coord{0, 0});
    EXPECT_FALSE(notices.ContainsKey(id));
}

// The notice must not wait for the items to catch up an absence: he may leave again before.
TEST_F(Producers, TheNoticeNamesTheSameMomentAfterAnAbsenceAndAnEarlierOneAfterSkippedTime) {
    // One order of 7200 seconds with a single charge, so the wait is 120 minutes and also the last
    // of its round.
    Write("ReachingProduct", R"({"Tap": {"MaxAmount": 1, "ChargeTime": [7200], "ChargeAmount": [1],
                                         "Items": ["GardenTool_01"], "Probability": [1]}})");
    Load();
    Enter("b2");
    Pass(1);
    Tap(0, 0);
    Pass(0.1);
    const std::int64_t id = At(0, 0).ItemLocal()->CreateTimeTicks();
    // Measured from one set moment and not from now, so passing time does not shift the result.
    // The 0.1 minutes allowed are 6 seconds, enough for the short passes in between.
    const auto due = [&] {
        const base::DateTime start(2026, 3, 1, 9, 30, 0, base::DateTimeKind::Local);
        return (base::DateTime(user_->Notification->itemNotifications.At(id).showTime) - start)
            .TotalMinutes();
    };
    EXPECT_NEAR(due(), 120, 0.1);
    base::Publish(ClearInGame{});
    // An hour goes by on the clock while the board is closed. The notice must still name minute
    // 120, both on the first frames and after the item has caught up.
    base::Clock::Advance(base::TimeSpan::FromMinutes(60));
    Get<MergeBoardManager>().Init(MergeBoardIdent::Main);
    Pass(0.1);
    EXPECT_NEAR(due(), 120, 0.1);
    Pass(1);
    EXPECT_NEAR(due(), 120, 0.1);
    // Skipped time brings the end nearer, which the hour on the clock did not: 120 - 30 = 90.
    Skip(30 * 60);
    EXPECT_NEAR(due(), 90, 0.1);
}

TEST_F(Producers, ARowThatCannotWorkMakesAnOrdinaryItem) {
    std::string logged;
    const auto ear = base::ObserveLog([&](base::LogLevel, std::string_view line) { logged += line; });
    // The row is reported in the log and the item still appears, only without anything to tap.
    Enter("b4");
    EXPECT_EQ(At(0, 0).TryResolve<IItemTap>(), nullptr);
    EXPECT_THAT(logged, testing::HasSubstr("Bad"));
}

TEST_F(Producers, ADisposableOneChargesOnceGivesItsItemsAndLeavesSomething) {
    Enter("s1");
    // It starts without a charge, so this tap gives nothing and costs nothing. Only the two later
    // ones are paid for: 100 - 2 = 98.
    Tap(0, 0);
    EXPECT_EQ(Now(), Drawn("s1"));
    Skip(60);
    Tap(0, 0);
    // The second charge has to survive saving and loading, as no more time passes before the last
    // tap.
    Restart();
    EXPECT_EQ(Now(), Drawn("s1 t1"));
    // Uses up the last charge. The item goes, and the board holds its two products and the coin it
    // leaves.
    Tap(0, 0);
    EXPECT_EQ(Energy(), 98);
    EXPECT_EQ(Items().ItemContainers().size(), 3u);
    EXPECT_EQ(Items().Get(Coord{0, 0}), nullptr) << "the coin lies aside";
    EXPECT_EQ(Items().ItemContainers().back()->ItemType(), ItemType::Gold_01);
}

TEST_F(Producers, WhatADisposableOneLeavesTakesItsPlaceWhenItCannotBeTapped) {
    Enter("s2");
    Tap(0, 0);
    EXPECT_EQ(Now(), Drawn("t2 #t1"));
    Get<MergeBoardManager>().Init(BoardFrom("s3"));
    // The reference stays usable after the first tap has removed the item, because no frame ends
    // between the two taps.
    ItemContainer& used = At(0, 0);
    used.TryResolve<IItemTap>()->Tap();
    used.TryResolve<IItemTap>()->Tap();
    EXPECT_EQ(Now(), Drawn(". t1")) << "the second tap of a frame finds it used up";
}

}  // namespace
}  // namespace QX
