/*
 * Checks paying, granting, the messages to the counters and the way rewards reach a balance or a
 * board. Each session starts with a new player, and its screen and event records show what the
 * managers asked for. Messages to the counters wait for the scheduler, so those checks run a frame
 * between publishing and counting.
 */
#include <limits>

#include "game/data/economy/balances.h"
#include "game/data/enums/item_names.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/user_data.h"
#include "game/util/toast_helper.h"
#include "tests/game/data/economy/economy_test.h"

namespace QX {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

TEST_F(EconomyTest, WhoCannotPayKeepsAllAndIsLedToTheShop) {
    GameSession game(NewPlayer());
    std::vector<std::string> told;
    const auto toasts =
        ToastHelper::Shown().Subscribe([&](const std::string& text) { told.push_back(text); });
    // Earning 20 and spending 20 shows that a price equal to the whole balance is accepted. The
    // next single coin is refused and opens the shop on coins.
    game.fund.AddGold(20, CoinEarnedBy::Object_Sell);
    EXPECT_TRUE(game.fund.UseGold(20, CoinSpent::Boxes));
    EXPECT_FALSE(game.fund.UseGold(1, CoinSpent::Boxes));
    game.screen.board = MergeBoardIdent::FlowerGarden;
    // A new player has 100 jewels, so 101 is one too many. With the garden as the live board, the
    // shop is told it was opened from 4 instead of 1.
    EXPECT_FALSE(game.fund.UseJewel(101, JewelSpent::Shop));
    game.screen.isShopOpen = true;
    // With the shop already open, the same refusal only moves it to the right tab. The event coins
    // refused next bring neither a view nor a toast.
    EXPECT_FALSE(game.fund.UseJewel(101, JewelSpent::Shop));
    EXPECT_FALSE(game.fund.UseEventCoin(1));
    EXPECT_THAT(game.screen.shown, ElementsAre("shop Coins from 1", "shop Diamonds from 4", "tab Diamonds"));
    EXPECT_THAT(told, ElementsAre(HasSubstr("NotEnoughCoins"), HasSubstr("NotEnoughDiamonds"),
                                  HasSubstr("NotEnoughDiamonds")));
    EXPECT_EQ(game.user->Gold.Value(), 0);
    EXPECT_EQ(game.user->Jewel.Value(), 100);
    EXPECT_EQ(game.user->EventCoin.Value(), 0);
}

TEST_F(EconomyTest, AFortuneNeverTurnsIntoADebt) {
    constexpr int Most = std::numeric_limits<int>::max();
    GameSession game(NewPlayer());
    // Gold starts at 0, so one grant of the greatest int would just fit. The second round is what
    // would overflow if the sum were not held at the limit.
    for (int i = 0; i < 2; ++i) {
        for (const Balance& balance : Balance::All())
            game.reward.Grant({.Currency = balance.Currency, .Count = Most});
    }
    const UserData& user = *game.user;
    for (const auto* balance : {&user.Gold, &user.Jewel, &user.EventCoin, &user.Energy, &user.Exp})
        EXPECT_EQ(balance->Value(), Most);
}

TEST_F(EconomyTest, CountersAreToldOnceAFrame) {
    int gold = 0;
    int jewel = 0;
    int landed = 0;
    int eventCoin = 0;
    using Target = Invalidate::TargetType;
    const auto count = [](int& counter) { return [&counter](const auto&) { ++counter; }; };
    const auto a = Invalidate::Receive(Target::Gold).Subscribe(count(gold));
    const auto b = Invalidate::Receive(Target::Jewel).Subscribe(count(jewel));
    const auto c = Invalidate::DelayedReceive(Target::Gold, true).Subscribe(count(landed));
    const auto d =
        Invalidate::DelayedReceiveSpecificTarget(Target::EventCoin, true).Subscribe(count(eventCoin));
    Invalidate::Publish(Target::Gold);
    Invalidate::Publish(Target::Gold);
    // All reaches the gold and jewel receivers too, yet the three messages sent before the frame
    // make one call for each of them.
    Invalidate::Publish(Target::All);
    EXPECT_EQ(gold, 0);
    scheduler.RunFrame(0.02);
    EXPECT_EQ(gold, 1);
    EXPECT_EQ(jewel, 1);
    // The flag must match: receivers that asked for true hear nothing of a message sent with
    // false.
    Invalidate::DelayedPublish(Target::All, false);
    scheduler.RunFrame(0.02);
    EXPECT_EQ(landed, 0);
    Invalidate::DelayedPublish(Target::All, true);
    scheduler.RunFrame(0.02);
    EXPECT_EQ(landed, 1);
    // A receiver for one specific target does not hear All, and the plain gold receiver hears none
    // of the delayed messages.
    EXPECT_EQ(eventCoin, 0);
    EXPECT_EQ(gold, 1);
}

TEST_F(EconomyTest, ItemsFlyToTheirCounter) {
    using Target = Invalidate::TargetType;
    EXPECT_EQ(Invalidate::GetTargetType(ItemType::XP_05), Target::Exp);
    // The value 37 has no single counter and falls back to All.
    EXPECT_EQ(Invalidate::GetTargetType(static_cast<ItemType>(37)), Target::All);
}

TEST_F(EconomyTest, RewardsOfABalanceCountAtOnceAndOthersWaitOnTop) {
    GameSession game(NewPlayer());
    // Cleared so that the comparison below sees only what this reward logs.
    game.events.logged.clear();
    game.reward.GetReward(ItemType::Gold_03, false);
    EXPECT_EQ(game.user->Gold.Value(), 8);
    EXPECT_THAT(game.events.logged, ElementsAre("coins 8 Object_Level_Reward"));
    auto& stack = game.user->DictBoardLocals.At(MergeBoardIdent::Main)->Stack;
    const int before = stack.Count();
    // An item type that yields nothing must not leave an entry on the stack either.
    game.reward.GetReward(static_cast<ItemType>(37), false);
    EXPECT_EQ(stack.Count(), before);
    game.reward.GetReward(ItemType::BlueChest_01, false);
    game.reward.GetReward(ItemType::BrownChest_01, false);
    ASSERT_EQ(stack.Count(), before + 2);
    // The newest reward lies at index 0: blue was given first, so brown is above it.
    EXPECT_EQ(stack[0]->ItemType, ItemType::BrownChest_01);
    EXPECT_EQ(stack[1]->ItemType, ItemType::BlueChest_01);
}

TEST_F(EconomyTest, WhatWasBoughtForAnEventArrivesOnABoardThatWasNeverEntered) {
    GameSession game(NewPlayer());
    // The flag asks for the event's board, but with no event the item goes to the main board's
    // stack.
    game.reward.GetReward(ItemType::BlueChest_01, true);  // no event runs
    EXPECT_EQ(game.user->DictBoardLocals.At(MergeBoardIdent::Main)->Stack[0]->ItemType,
              ItemType::BlueChest_01);
    game.user->EventDataLocal->EventKey.SetValue("Lemon");
    // Setting the key alone makes no board; the first reward for the event creates it.
    EXPECT_EQ(game.reward.EventBoard(), nullptr);
    game.reward.GetReward(ItemType::BrownChest_01, true);
    const MergeBoardPtr board = game.reward.EventBoard();
    // Stops here on null, since the lines below follow the pointer.
    ASSERT_NE(board, nullptr);
    ASSERT_EQ(board->Stack.Count(), 1);
    EXPECT_EQ(board->Stack[0]->ItemType, ItemType::BrownChest_01);
    EXPECT_NE(board->BoardItems.At(3, 3), nullptr) << "the event's own board, not an empty one";
}

}  // namespace
}  // namespace QX
