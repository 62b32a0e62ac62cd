/*
 * Buys through the shop's own functions in a running game and checks prices, limits, draws,
 * chains, boosters and orders against the player's balances. Show brings a tab up to date and
 * returns its offers, Buy starts a purchase and hands back an answer that may still be open, and
 * game.Step moves the time on. StoreTest adds an app store that the test answers by hand, so that
 * payment, answer and restart can come in any order. Several tests keep an old list of offers on
 * purpose, to buy from a view that is out of date.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <map>

#include "base/clock.h"
#include "base/message_broker.h"
#include "engine/audio/audio.h"
#include "engine/core/app.h"
#include "game/board/messages.h"
#include "game/data/economy/reward.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/shop_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/progress_rows.h"
#include "game/data/tables/shop_rows.h"
#include "game/server/user_data_save_manager.h"
#include "game/shop/flash_sale.h"
#include "game/shop/shop_manager.h"
#include "game/shop/tab_periods.h"
#include "game/shop/ui_view_get_reward.h"
#include "game/ui/screen_manager.h"
#include "game/util/game_time.h"
#include "game/util/random.h"
#include "game/util/toast_helper.h"
#include "tests/support/full_store.h"
#include "tests/support/game_driver.h"

namespace QX {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// A store that answers when and how a test wants.
class FakeStore final : public platform::AppStore {
  public:
    // Takes the place of the store through the static Instance, so one object of this kind can
    // serve at a time.
    FakeStore() { Instance = this; }
    ~FakeStore() override { Instance = nullptr; }
    base::Observable<std::string> Price(const std::string&) override {
        return base::Observable<std::string>().StartWith("$1");
    }
    base::Task<bool> Purchase(std::string productId) override {
        asked.push_back(productId);
        // All purchases wait for the same answer. If it was set beforehand, a purchase ends
        // without waiting.
        co_return co_await answer;
    }
    base::Observable<platform::StoreOrder> Paid() const override { return paid.AsObservable(); }
    std::vector<platform::StoreOrder> OpenOrders() const override { return open; }
    void Close(const platform::StoreOrder& order) override {
        // Orders are told apart by their Id alone; closing one that is not open changes nothing.
        std::erase_if(open, [&](const auto& other) { return other.Id == order.Id; });
    }
    // Lists an order once but announces it at each call, as a store does that repeats itself until
    // the order is closed.
    void Pay(const std::string& id, const std::string& product) {
        if (std::ranges::none_of(open, [&](const auto& order) { return order.Id == id; }))
            open.push_back({id, product});
        paid.Emit({id, product});
    }

    std::vector<std::string> asked;
    // Belongs to the test and not to the game, so open orders outlast a restart as they would in a
    // real store.
    std::vector<platform::StoreOrder> open;
    base::Completion<bool> answer;
    base::Subject<platform::StoreOrder> paid;
};

class ShopTest : public testing::Test {
  protected:
    ShopTest() { Start(); }
    void Start() {
        game.SkipTutorial();
        Wait();
    }
    void Wait() {
        game.WaitFor("the home map", [] { return ScreenManager::Instance && ShopManager::Instance; }, 30);
        game.Advance(0.5);
    }
    // Fetched anew at each call, because a restart replaces the data; a reference must not be kept
    // across one.
    UserData& User() { return *UserData::Instance; }
    ShopManager& Shop() { return *ShopManager::Instance; }

    // The offers of a tab as the shop shows them now.
    DataShop::Offers Show(const std::string& tab) {
        DataShop::Offers offers = DataShop::GetAppearedDatas(User());
        std::erase_if(offers, [&](const ShopBaseData& data) { return data.TabID != tab; });
        std::vector<ShopBaseData*> places;
        // UpdateTab fills in the drawn goods through these pointers. They are taken after the
        // erasing and the list does not change afterwards, so they stay valid.
        for (ShopBaseData& data : offers) places.push_back(&data);
        DataShop::UpdateTab(User(), tab, places);
        return offers;
    }
    // Holds its own share of the answer, so writing it is still allowed when the caller has long
    // dropped his.
    static base::Task<> Ask(base::Task<bool> question, std::shared_ptr<int> answer) {
        *answer = co_await question ? 1 : 0;
    }
    // 1: bought; 0: refused; -1: still open.
    std::shared_ptr<int> Buy(const ShopBaseData& data) {
        auto answer = std::make_shared<int>(-1);
        // Runs at once up to the first real wait. A purchase that need not wait has therefore
        // answered before Buy returns, and a test may read the result directly.
        base::Start(life, Ask(Shop().TryPurchase(data), answer));
        return answer;
    }
    ShopBaseData Offer(const std::string& key) { return *DataShop::GetData(key); }
    int ItemsOnStack() { return static_cast<int>(User().Board(MergeBoardIdent::Main)->Stack.Count()); }

    GameDriver game;
    // Declared after the game and so destroyed before it: purchases still open end while the shop
    // exists.
    base::Life life;
};

TEST_F(ShopTest, PricesRiseWithinADayAndFallBackWithTheNext) {
    User().Jewel.SetValue(1000);
    Show("Energy");
    std::vector<float> prices;
    for (int i = 0; i < 6; ++i) {
        // Read before the purchase, since each one raises the price of the next.
        prices.push_back(DataShop::GetCost(User(), Offer("Energy_0")));
        EXPECT_EQ(*Buy(Offer("Energy_0")), 1);
    }
    EXPECT_THAT(prices, ElementsAre(10, 20, 30, 40, 50, 50));
    // The six prices add up to 200, which leaves 800 of 1000.
    EXPECT_EQ(User().Jewel.Value(), 800);
    Show("Boxes");
    EXPECT_EQ(*Buy(Offer("EnergyBooster_0")), 1);
    EXPECT_EQ(*Buy(Offer("Boxes_0")), 1);
    EXPECT_EQ(DataShop::GetCost(User(), Offer("Boxes_0")), 30);
    // Twenty hours reach the next day, which resets prices, but not the end of the booster, which
    // still runs and so cannot be bought again.
    game.Step(20 * 3600);
    Show("Energy");
    Show("Boxes");
    EXPECT_EQ(DataShop::GetCost(User(), Offer("Energy_0")), 10);
    EXPECT_EQ(DataShop::GetCost(User(), Offer("Boxes_0")), 25);
    EXPECT_TRUE(User().Shop->CheckEnergyBooster()) << "a new day must not end what runs for a day";
    EXPECT_EQ(*Buy(Offer("EnergyBooster_0")), 0);
    // Now 25 hours have passed since the booster was bought, more than the day it lasts.
    game.Step(5 * 3600);
    EXPECT_FALSE(User().Shop->CheckEnergyBooster());
}

TEST_F(ShopTest, NothingIsSoldBeyondItsLimitOrOnCredit) {
    User().Jewel.SetValue(9);
    Show("DailyDeals");
    const int energy = User().Energy.Value();
    EXPECT_EQ(*Buy(Offer("DailyDeals_0")), 1);
    // The gift is free but comes once a day: the second try gives no energy.
    EXPECT_EQ(*Buy(Offer("DailyDeals_0")), 0);
    EXPECT_EQ(User().Energy.Value(), energy + 10);
    std::vector<std::string> told, heard;
    const auto telling =
        ToastHelper::Shown().Subscribe([&](const std::string& text) { told.push_back(text); });
    const auto hearing =
        game.App().GetAudio().Started().Subscribe([&](const std::string& id) { heard.push_back(id); });
    EXPECT_EQ(*Buy(Offer("DailyDeals_3")), 0);
    EXPECT_EQ(User().Jewel.Value(), 9);
    // The offer costs 12 and the player has 9, so 3 are lacking; the message names the difference.
    EXPECT_THAT(told, ElementsAre(testing::HasSubstr("3 more"))) << "and the shop shows where there are some";
    EXPECT_THAT(heard, testing::Contains("qx_refuse"));
    game.Advance(1);
    Shop().ShowShop("DailyDeals");
    game.Advance(1);
    // The refusal above has already played this sound, so it must be forgotten before the tap is
    // judged.
    heard.clear();
    game.Tap("UIItem_Shop2/Buy");  // the gift, again
    EXPECT_THAT(heard, testing::Contains("qx_refuse")) << "a greyed button answers, too";
    Shop().PurchaseSucceed_Force("Energy_0");  // a present costs nothing
    EXPECT_EQ(User().Jewel.Value(), 9);
    // 10 from the gift and 100 from the present, while the 9 diamonds are untouched.
    EXPECT_EQ(User().Energy.Value(), energy + 110);
}

TEST_F(ShopTest, AViewThatIsOlderThanTheDrawSellsNothing) {
    User().Gold.SetValue(5000);
    User().Jewel.SetValue(5000);
    // Kept as the old view: after the next draw the test tries to buy from this list.
    const DataShop::Offers shown = Show("FlashSale");
    ASSERT_EQ(shown.size(), 6u);
    EXPECT_EQ(Show("FlashSale")[0].ItemKey, shown[0].ItemKey) << "a draw lasts";

    const int stack = ItemsOnStack();
    const auto paid = std::ranges::find(shown, PurchaseType::Coin, &ShopBaseData::PurchaseType);
    ASSERT_NE(paid, shown.end());
    EXPECT_EQ(*Buy(*paid), 1);
    EXPECT_EQ(User().Gold.Value(), 5000 - paid->Cost);
    EXPECT_EQ(ItemsOnStack(), stack + 1);

    game.Step(7 * 3600);
    const DataShop::Offers later = Show("FlashSale");
    int sold = 0;
    for (std::size_t i = 0; i < shown.size(); ++i) {
        // A new draw may put the same goods for the same currency in the same place. The old view
        // is then still right and must sell, so the expected result is worked out place by place.
        const bool isSame =
            later[i].ItemKey == shown[i].ItemKey && later[i].PurchaseType == shown[i].PurchaseType;
        EXPECT_EQ(*Buy(shown[i]), isSame ? 1 : 0);
        sold += isSame;
    }
    // One from the first purchase, and one for each place that came out the same.
    EXPECT_EQ(ItemsOnStack(), stack + 1 + sold);
}

TEST_F(ShopTest, NewGoodsCostDiamondsAndComeAFewTimes) {
    User().Jewel.SetValue(100);
    Show("FlashSale");
    // Paid goods replace the draw but must not prolong it, so its end is compared afterwards.
    const base::DateTime end = User().Shop->GetBoard(MergeBoardIdent::Main).End;
    std::vector<int> jewels;
    for (int i = 0; i < 4; ++i) {
        auto answer = std::make_shared<int>(-1);
        base::Start(life, Ask(Shop().TryRefresh("FlashSale"), answer));
        EXPECT_EQ(*answer, i < 3 ? 1 : 0);
        Show("FlashSale");
        jewels.push_back(User().Jewel.Value());
    }
    // Three times 5 diamonds go from 100 down to 85. The fourth wish is refused and costs nothing.
    EXPECT_THAT(jewels, ElementsAre(95, 90, 85, 85));
    EXPECT_EQ(User().Shop->GetBoard(MergeBoardIdent::Main).End, end);
}

TEST_F(ShopTest, SeedsThatWereSoldOutComeAgainWithNewGoods) {
    User().Jewel.SetValue(1000);
    User().Gold.SetValue(1000);
    const auto buyTwice = [this] {
        const ShopBaseData seeds = Show("FlowerSeedFlash").front();
        return std::pair(*Buy(seeds), *Buy(seeds));
    };
    const auto refresh = [this] {
        auto answer = std::make_shared<int>(-1);
        base::Start(life, Ask(Shop().TryRefresh("FlowerSeedFlash"), answer));
        return *answer;
    };
    const std::pair onlyOnce(1, 0);
    EXPECT_EQ(buyTwice(), onlyOnce);
    // Each paid refresh must lift the limit of the offer that was just sold out, or buying again
    // would fail.
    for (int i = 0; i < 3; ++i) {
        EXPECT_EQ(refresh(), 1);
        EXPECT_EQ(buyTwice(), onlyOnce) << "paid goods";
    }
    EXPECT_EQ(refresh(), 0);
    game.Step(9 * 3600);
    EXPECT_EQ(buyTwice(), onlyOnce) << "the day's next goods";
    // The three refreshes were used up before the step, so a success here shows that their count
    // starts again as well.
    EXPECT_EQ(refresh(), 1);
}

TEST_F(ShopTest, APresentIsNoPurchase) {
    for (const char* const key : {"Energy_0", "AdsEnergy_0", "DailyDeals_0", "EnergyBooster_0"})
        Shop().PurchaseSucceed_Force(key);
    // Presents go round the purchase count: the price is still that of the first purchase, and the
    // limits below are still full.
    EXPECT_EQ(DataShop::GetCost(User(), Offer("Energy_0")), 10);
    EXPECT_EQ(DataShop::GetPurchasableCount(User(), "AdsEnergy_0"), 3);
    EXPECT_EQ(DataShop::GetPurchasableCount(User(), "DailyDeals_0"), 1);
    EXPECT_TRUE(User().Shop->CheckEnergyBooster()) << "it runs by the moment at which it came";
}

TEST_F(ShopTest, NewGoodsFitTheLevelAndComeThreeTimesADay) {
    User().Jewel.SetValue(10000);
    for (int level : {3, 30}) {
        User().Level.SetValue(level);
        // Brings a new draw after the change of level, because the goods drawn earlier were chosen
        // for the old one.
        game.Step(7 * 3600);
        // Looks at four draws for each level: the one that time brings and the three that are
        // paid. The fourth refresh is refused.
        for (int i = 0; i < 4; ++i) {
            // A drawn offer is compared with its table row by its first item. Rows with a highest
            // level of 0 are left out of the check.
            for (const ShopBaseData& offer : Show("FlashSale"))
                for (const FlashSaleRow& row : GameTables::GetAll<FlashSaleRow>())
                    if (row.TabID == "FlashSale" && offer.ItemKey.front() == row.ItemKey &&
                        row.AppearMaxLevel != 0)
                        EXPECT_TRUE(row.AppearStartLevel <= level && level <= row.AppearMaxLevel)
                            << row.ItemKey << level;
            auto answer = std::make_shared<int>(-1);
            base::Start(life, Ask(Shop().TryRefresh("FlashSale"), answer));
            EXPECT_EQ(*answer, i < 3 ? 1 : 0);
        }
    }
}

TEST_F(ShopTest, APackGivesItsBagPlacesOnce) {
    const int places = User().InventoryAmount.Value();
    Shop().PurchaseSucceed_Force("StarterPack_0");
    // The difference has to be exactly 5, so places given twice on the way would show.
    EXPECT_EQ(User().InventoryAmount.Value(), places + 5);
}

TEST_F(ShopTest, TheEndOfATabEndsNoBooster) {
    User().Jewel.SetValue(1000);
    Show("Energy");
    EXPECT_EQ(*Buy(Offer("EnergyBooster_0")), 1);
    game.Step(20 * 3600);
    // Closes the tab's period while the booster, bought 20 hours ago, still has some of its day
    // left.
    DataShop::UpdateDay(User(), "Energy", true);
    EXPECT_TRUE(User().Shop->CheckEnergyBooster());
}

TEST_F(ShopTest, AChainGoesOnStepByStep) {
    const auto shown = [this] {
        const DataShop::Offers offers = Show("LimitedTime");
        return offers.empty() ? "" : offers.front().Key;
    };
    EXPECT_EQ(shown(), "LimitedTime_0");
    // Counted from the start, the looks come after 25, 73, 273 and 346 hours and find the steps 0,
    // 1, 2 and 0 again. The gap of 200 hours moves the chain by one step, not by several.
    game.Step(25 * 3600);
    EXPECT_EQ(shown(), "LimitedTime_0") << "what is offered while the chain rests";
    game.Step(48 * 3600);
    EXPECT_EQ(shown(), "LimitedTime_1");
    game.Step(200 * 3600);
    EXPECT_EQ(shown(), "LimitedTime_2");
    game.Step(73 * 3600);
    EXPECT_EQ(shown(), "LimitedTime_0");
    User().Shop->GetRepeatItems("LimitedTime").SetItem("AnOfferOfYesterday");  // no table has it any more
    // A saved key that the tables no longer know must lead back to the first offer instead of
    // failing.
    EXPECT_EQ(shown(), "LimitedTime_0");
}

TEST_F(ShopTest, AnEventThatEndedSellsNothingMore) {
    User().Gold.SetValue(5000);
    User().Jewel.SetValue(5000);
    EXPECT_THAT(Show("EventSale_Lemon"), IsEmpty());
    User().EventDataLocal->SetEvent(*GameTables::Get<LocalEventRow>("Lemon"), 0);
    const DataShop::Offers shown = Show("EventSale_Lemon");
    ASSERT_GE(shown.size(), 2u);
    const auto drawn =
        std::ranges::find_if(shown, [](const auto& data) { return data.Has(SaleType::FlashSale); });
    ASSERT_NE(drawn, shown.end());
    // The goods of an event are drawn until the event ends, without a period of their own.
    EXPECT_EQ(User().Shop->GetBoard(MergeBoardIdent::LemonTree).End, User().EventDataLocal->EndTime.Value());
    EXPECT_EQ(*Buy(*drawn), 1);
    // What is sold for an event goes to the event's board and not to the main one.
    EXPECT_EQ(User().Board(MergeBoardIdent::LemonTree)->Stack.Count(), 1);
    const int gold = User().Gold.Value(), jewels = User().Jewel.Value();
    game.Step(73 * 3600);
    // Buys from the list kept since the event ran. Each offer must be refused, and the two
    // balances below show that nothing was paid.
    for (const ShopBaseData& data : shown) EXPECT_EQ(*Buy(data), 0) << data.Key;
    EXPECT_EQ(User().Gold.Value(), gold);
    EXPECT_EQ(User().Jewel.Value(), jewels);
}

TEST_F(ShopTest, WhatNobodyKnowsIsRefusedBeforeItIsPaid) {
    User().Jewel.SetValue(100);
    // Changes the loaded table itself, so the old row has to be put back at the end. The checks in
    // between are EXPECT, because an ASSERT would leave early and skip that.
    ShopRow& row = const_cast<ShopRow&>(*GameTables::Get<ShopRow>("Boxes_0"));
    const ShopRow before = row;
    row.ItemKey = {"Emerald"};
    EXPECT_EQ(*Buy(Offer("Boxes_0")), 0);
    EXPECT_EQ(User().Jewel.Value(), 100);
    row = before;
}

TEST_F(ShopTest, PricesByFactorAndTheirCap) {
    // The next prices of a row that grows by half, by a step, and up to a cap.
    struct Case {
        float factor;
        int step, cap;
        std::vector<float> prices;
    };
    ShopRow& row = const_cast<ShopRow&>(*GameTables::Get<ShopRow>("Boxes_0"));
    const ShopRow before = row;
    row.Cost = 100;
    // The first case multiplies by 1.5 each time, and 337.5 loses its fraction. The second stops
    // at 300 where 337 would follow. In the third the step of 20 goes before the factor.
    for (const Case& c : {Case{1.5f, 0, 0, {100, 150, 225, 337}}, Case{1.5f, 0, 300, {100, 150, 225, 300}},
                          Case{1.5f, 20, 0, {100, 120, 140, 160}}}) {
        row.Cost_IncreasedMultiple = c.factor;
        row.Cost_IncreasedValue = c.step;
        row.Cost_MaxValue = c.cap;
        std::vector<float> prices;
        for (int count = 0; count < 4; ++count) {
            // Sets the count directly, so the price is seen to follow from the number of purchases
            // without any payment.
            User().Shop->SetPurchaseCount("Boxes_0", count);
            prices.push_back(DataShop::GetCost(User(), Offer("Boxes_0")));
        }
        EXPECT_EQ(prices, c.prices);
    }
    row = before;
}

// The player leaves while the advertisement runs: what he watches it for still comes.
TEST_F(ShopTest, AnAdvertisementPaysAlsoWhoeverLeftTheShop) {
    const int energy = User().Energy.Value();
    {
        // Ends with the block and takes the waiting purchase with it, as when the player leaves
        // the shop while the advertisement is running.
        base::Life cell;
        auto answer = std::make_shared<int>(-1);
        base::Start(cell, Ask(Shop().TryPurchase(Offer("AdsEnergy_0")), answer));
        game.Advance(1);
        EXPECT_EQ(*answer, -1);
    }
    game.Advance(60);
    game.Kill();  // before he closes it
    Wait();
    // The waiting purchase was gone and the window not yet closed, so the energy must have been
    // given and stored when the advertisement had run its time.
    EXPECT_EQ(User().Energy.Value(), energy + 20);
    EXPECT_EQ(DataShop::GetPurchasableCount(User(), "AdsEnergy_0"), 2);
}

class StoreTest : public ShopTest {
  protected:
    // The base class starts the game before store exists, so it is started again to let the shop
    // find this one.
    StoreTest() { game.Restart(), Wait(); }
    FakeStore& Store() { return store; }
    FakeStore store;
};

TEST_F(StoreTest, AnOrderIsGivenOnceHoweverOftenTheStoreTellsIt) {
    const int jewels = User().Jewel.Value();
    // The first purchase waits for the store and stays open; the second is refused at once and
    // does not reach the payment.
    const auto first = Buy(Offer("Diamonds_0")), second = Buy(Offer("Diamonds_0"));
    EXPECT_EQ(*first, -1);
    EXPECT_EQ(*second, 0) << "one purchase at a time";
    EXPECT_EQ(User().Jewel.Value(), jewels);
    // The store tells of the payment before it answers the purchase, and once more afterwards. The
    // gift must come from one of the three signals.
    store.Pay("order1", "thatchwood.diamonds_0");
    store.answer.Set(true);
    store.Pay("order1", "thatchwood.diamonds_0");
    game.Frames(2);
    EXPECT_EQ(*first, 1);
    EXPECT_EQ(User().Jewel.Value(), jewels + 100);
    EXPECT_THAT(store.open, IsEmpty());
    EXPECT_TRUE(User().Shop->IsPayUser);

    // The program ended after the gift was saved, before the order was closed.
    store.open = {
        {"order1", "thatchwood.diamonds_0"}, {"order2", "thatchwood.coins_0"}, {"order3", "unknown"}};
    game.Restart();
    Wait();
    // The first order is recognised after the restart and gives nothing more. It is still closed,
    // along with the second, so one remains below.
    EXPECT_EQ(User().Jewel.Value(), jewels + 100);
    EXPECT_EQ(User().Gold.Value(), 1500);
    ASSERT_EQ(store.open.size(), 1u);
    EXPECT_EQ(store.open[0].Id, "order3") << "what nobody can give stays open";
    // Only what came just now is shown.
    game.WaitFor(
        "the window that shows what arrived", [] { return UIViewGetReward::Instance->IsShown(); }, 10);
    game.Advance(1);
    // The window names the coins of the second order and not the diamonds, which the player had
    // before.
    EXPECT_THAT(game.Objects("Reward1/Count"), testing::HasSubstr("+1,500"));
    game.Back();
    game.Advance(5);
    EXPECT_FALSE(UIViewGetReward::Instance->IsShown());
}

TEST_F(StoreTest, AnOrderWhoseGoodsFindNoRoomOnTheDeviceStaysOpen) {
    const int jewels = User().Jewel.Value();
    platform::KeyValueStore* const device = platform::KeyValueStore::Device();
    FullStore full;
    platform::KeyValueStore::SetDevice(&full);
    // The store announces the payment while nothing can be saved. An order may be closed only
    // after its goods are stored, so this one has to stay open.
    store.Pay("order1", "thatchwood.diamonds_0");
    platform::KeyValueStore::SetDevice(device);
    EXPECT_EQ(store.open.size(), 1u);
    game.Kill();
    Wait();
    // The start after the kill finds the open order and gives it again: 100 more in all and not
    // 200, since the first gift was lost with the memory.
    EXPECT_EQ(User().Jewel.Value(), jewels + 100);
    EXPECT_THAT(store.open, IsEmpty());
}

TEST_F(StoreTest, ARefusalCostsAndGivesNothingAndTheNextTryIsFree) {
    // Set in advance, so both purchases below are refused without waiting.
    store.answer.Set(false);
    const int jewels = User().Jewel.Value();
    EXPECT_EQ(*Buy(Offer("Diamonds_0")), 0);
    EXPECT_EQ(*Buy(Offer("Diamonds_0")), 0);
    // The second purchase reached the store too: a refusal must release the rule of one purchase
    // at a time.
    EXPECT_EQ(store.asked.size(), 2u);
    EXPECT_EQ(User().Jewel.Value(), jewels);
    EXPECT_FALSE(User().Shop->IsPayUser);
}

TEST_F(StoreTest, AChainThatWentOnWhileThePlayerPaidGivesWhatHePaid) {
    Show("LimitedTime");
    const int jewels = User().Jewel.Value();
    Buy(Offer("LimitedTime_0"));
    // Leads the chain to its next step while the purchase is still waiting for the store.
    game.Step(80 * 3600);
    Show("LimitedTime");
    store.Pay("late", "thatchwood.limitedtime_0");
    // The goods follow the product that was paid for and not the offer on show now. The late order
    // must not push the chain on either: step 1 stays and keeps running.
    EXPECT_EQ(User().Jewel.Value(), jewels + 120);
    EXPECT_EQ(User().Shop->GetRepeatItems("LimitedTime").Item->ShopKey, "LimitedTime_1");
    EXPECT_TRUE(User().Shop->GetRepeatItems("LimitedTime").CheckProgress());
}

// Weeks of shopping with jumps of the clock and restarts: what was paid and what was given always add up.
TEST_F(ShopTest, TheBooksBalance) {
    // A fixed seed gives the same course at each run, so a failure can be repeated.
    GameUtils::SysRand().seed(7);
    User().Gold.SetValue(20000);
    User().Jewel.SetValue(3000);
    int bought = 0;
    for (int round = 0; round < 120; ++round) {
        const int step = GameUtils::RandomRange(0, 10);
        // The upper bound is excluded, so about one round in ten jumps, by 1 to 39 hours.
        if (step == 0) game.Step(GameUtils::RandomRange(1, 40) * 3600.0);
        // True in rounds 39, 79 and 119. Saving first keeps the purchases made since the last
        // save.
        if (round % 40 == 39) {
            UserDataSaveManager::Instance->Save();
            game.Restart();
            Wait();
        }
        const std::string tab =
            std::vector<std::string>{"DailyDeals", "FlashSale", "Boxes",
                                     "Energy"}[static_cast<std::size_t>(GameUtils::RandomRange(0, 4))];
        const DataShop::Offers offers = Show(tab);
        const ShopBaseData data = SequenceExtensions::Random(offers);
        // An advertisement would leave the purchase open until it has been watched, and the books
        // below need an answer now.
        if (data.PurchaseType == PurchaseType::AD) continue;

        const int gold = User().Gold.Value(), jewel = User().Jewel.Value(), energy = User().Energy.Value();
        const int stack = ItemsOnStack(), count = User().Shop->GetPurchaseCount(data.Key);
        const int price = static_cast<int>(DataShop::GetCost(User(), data));
        const int left = DataShop::GetPurchasableCount(User(), data.Key);
        const bool isBought = *Buy(data) == 1;
        bought += isBought;
        // As a factor of 0 or 1 it lets the same equations serve both cases: after a refusal
        // nothing may have moved.
        const int times = isBought ? 1 : 0;
        // A refusal is allowed here, for lack of money or goods; a sale with nothing left is not.
        EXPECT_TRUE(!isBought || left > 0) << data.Key;
        EXPECT_EQ(User().Gold.Value(), gold - (data.PurchaseType == PurchaseType::Coin ? price * times : 0));
        EXPECT_EQ(User().Jewel.Value(),
                  jewel - (data.PurchaseType == PurchaseType::Diamond ? price * times : 0));
        const Reward goods = Reward::Of(data.ItemKey[0], data.ItemCount[0]);
        ASSERT_TRUE(goods.IsKnown()) << data.Key;
        const bool isEnergy = goods.Currency == Currencies::Energy;
        EXPECT_EQ(User().Energy.Value(), energy + (isEnergy ? data.ItemCount[0] * times : 0));
        // What is not energy has to lie on the board's stack, in the full number the offer names.
        EXPECT_EQ(ItemsOnStack(), stack + (isEnergy ? 0 : data.ItemCount[0] * times)) << data.Key;
        EXPECT_EQ(User().Shop->GetPurchaseCount(data.Key), count + times);
    }
    // More than half of the 120 rounds must end in a purchase, or the equations would mostly have
    // compared refusals.
    EXPECT_GT(bought, 60);
}

}  // namespace
}  // namespace QX
