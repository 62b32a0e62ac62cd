/*
 * Plays the real game on its home map and checks what the player sees around it: balances,
 * requests, dialogs, lobby buttons, toasts and the curtain between screens. Rewards change the
 * stored balance first, while the counter follows when a picture lands or a refresh is published.
 * Most checks therefore advance the game by a chosen time and then read the texts on screen, so
 * the waits belong to the expectations.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/core/app.h"
#include "engine/ui/text.h"
#include "engine/ui/view.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/economy/level_manager.h"
#include "game/data/enums/item_names.h"
#include "game/ui/dialog/ui_view_dialog.h"
#include "game/ui/hud/flights/get_effect_manager.h"
#include "game/ui/screen_manager.h"
#include "game/ui/toast/toast_view.h"
#include "game/util/toast_helper.h"
#include "tests/support/game_driver.h"

namespace QX {
namespace {

using testing::ElementsAre;

// The real game on its home map.
class HudTest : public testing::Test {
  protected:
    HudTest() {
        game.SkipTutorial();
        game.WaitFor("the home map", [] { return ScreenManager::Instance != nullptr; }, 30);
        game.Advance(1);
    }
    std::string Coins() { return game.Need("Views/Coin/Counter/Balance").Need<engine::Text>().Content(); }
    // The fund grows at once in both cases. What differs is how the counter learns of it: by a
    // picture that flies there, or by a refresh.
    void AddCoins(int count, bool flying) {
        FundManager::Instance->AddGold(count, CoinEarnedBy::ETC);
        if (flying)
            GetEffectManager::Instance->Get(ItemType::Gold_01, {100, 100});
        else
            Invalidate::Publish(Invalidate::TargetType::Gold);
        game.Frames(2);
    }
    std::vector<std::string> ShownToasts() {
        std::vector<std::string> texts;
        game.Need("Toasts").EachInChildren<ToastItem>([&texts](ToastItem& item) {
            // Skips toast items that are in the tree but not showing at the moment.
            if (item.IsAlive())
                texts.push_back(item.GetObject().FindChild("Text")->Need<engine::Text>().Content());
        });
        return texts;
    }

    GameDriver game;
};

TEST_F(HudTest, CoinsCountWhenTheirPicturesLand) {
    AddCoins(100, false);
    AddCoins(10, true);
    game.Advance(0.3);
    AddCoins(10, true);
    // The fund already holds 120, but both pictures are still in the air. They started 0.3 seconds
    // apart, so the counter passes through 110 before it reaches 120.
    EXPECT_EQ(Coins(), "100");
    game.Advance(0.62);  // the first one has landed
    EXPECT_EQ(Coins(), "110");
    game.Advance(0.3);
    EXPECT_EQ(Coins(), "120");
    FundManager::Instance->UseGold(20, CoinSpent::ETC);
    Invalidate::Publish(Invalidate::TargetType::Gold);
    game.Frames(2);
    EXPECT_EQ(Coins(), "100");  // also when that was the last number shown by a refresh
}

TEST_F(HudTest, FlightsThatLandInOneSlowFrameLeaveNoOldBalanceBehind) {
    AddCoins(10, true);
    AddCoins(10, true);
    // Frames of half a second let both flights end within the same one. If either left its amount
    // marked as still flying, the later total would fall short of 30.
    for (int i = 0; i < 8; ++i) game.App().Frame(0.5);
    AddCoins(10, true);
    game.Advance(1);
    EXPECT_EQ(Coins(), "30");
}

// Level 2 gives energy, which flies to its counter a second later, unless the view is closed before.
TEST_F(HudTest, RewardsThatNeverFlyCountWhenTheirViewCloses) {
    const auto energy = [this] {
        return game.Need("Views/Energy/Counter/Balance").Need<engine::Text>().Content();
    };
    LevelManager::Inastance->AddExp(10);
    game.Advance(0.3);
    EXPECT_EQ(energy(), "100");
    // Closes the view before the energy has taken off; the 6 points must then be counted without a
    // flight.
    game.Back();
    game.Advance(0.3);
    EXPECT_EQ(energy(), "106");
}

TEST_F(HudTest, AnotherRequestTakesThePlaceOfTheFirst) {
    std::vector<std::string> done;
    const auto ask = [&](const char* what) {
        UIViewRequest::Instance->DialogForget(what, "UINameKey_Language", "Dialog_OK", "Text_Cancel",
                                              [&done, what] { done.emplace_back(what); });
        game.Advance(1);
    };
    ask("first");
    // The second request replaces the open first one, whose action is dropped: one tap on OK runs
    // only the second.
    ask("second");
    game.Tap("Request/Panel/ButtonOK");
    game.Advance(1);
    EXPECT_THAT(done, ElementsAre("second"));
    ask("third");
    // Leaving by the back key does not run the action, so "third" is missing from the list at the
    // end.
    game.Back();
    game.Advance(1);
    ask("fourth");
    UIViewDialog::Instance->DialogForget("news", "UINameKey_Language");
    game.Advance(1);
    game.Tap("Dialog/Panel/ButtonOK");
    game.Advance(1);
    game.Tap("Request/Panel/ButtonOK");  // it waited below the news
    EXPECT_THAT(done, ElementsAre("second", "fourth"));
}

TEST_F(HudTest, ADialogTellsWhetherItWasConfirmed) {
    int confirmed = 0, ended = 0;
    const auto ask = [&] {
        // A confirmation sends a value and then completes; closing by the back key only completes.
        // The returned subscription is kept by the caller while the dialog is open.
        auto answer = UIViewDialog::Instance->DialogObservable("news", "UINameKey_Language")
                          .Subscribe([&](base::Unit) { ++confirmed; }, [&] { ++ended; });
        game.Advance(1);
        return answer;
    };
    const auto first = ask();
    game.Tap("Dialog/Panel/ButtonOK");
    game.Advance(1);
    EXPECT_EQ(confirmed, 1);
    EXPECT_EQ(ended, 1);
    const auto second = ask();
    game.Back();
    game.Advance(1);
    EXPECT_EQ(confirmed, 1);
    EXPECT_EQ(ended, 2);
}

TEST_F(HudTest, TheLobbysButtonsMakeRoomForViewsAndComeBackToTheirPlaces) {
    const auto place = [this] { return game.Need("BoardButton").GetTransform().WorldPosition(); };
    const engine::Vec2 home = place();
    const auto news = [] { UIViewDialog::Instance->DialogForget("news", "UINameKey_Language"); };
    news();
    game.Advance(1);
    EXPECT_EQ(game.Find("BoardButton"), nullptr);
    UIViewDialog::Instance->Hide();
    game.Advance(0.1);
    // Opening a view in this short gap must not let the delayed return bring the buttons back over
    // it.
    news();  // before the buttons are on their way back
    game.Advance(1);
    EXPECT_EQ(game.Find("BoardButton"), nullptr);
    UIViewDialog::Instance->Hide();
    game.Advance(1);
    // Compared exactly: being pushed away twice must not shift the place they return to.
    EXPECT_EQ(place(), home);
    EXPECT_EQ(game.Find("ButtonFlowerBoard"), nullptr);  // not open to this player
}

TEST_F(HudTest, AFourthToastPushesTheOldestOut) {
    // At most three toasts show at once, so the fourth displaces "1".
    for (const char* text : {"1", "2", "3", "4"}) {
        ToastView::Toast(text);
        game.Advance(0.1);
    }
    EXPECT_THAT(ShownToasts(), testing::UnorderedElementsAre("2", "3", "4"));
    game.Advance(2.5);
    EXPECT_THAT(ShownToasts(), ElementsAre());
}

// The game saves when it is minimised: that this failed has to be told to somebody.
TEST_F(HudTest, WhatHappensWhileNobodyLooksIsToldAfterwards) {
    game.SetPaused(true);
    ToastHelper::Show("The device is full");
    // Longer than a toast stays visible, so it would be gone by now if its time ran during the
    // pause.
    game.Advance(4);
    game.SetPaused(false);
    game.Advance(0.5);
    EXPECT_THAT(ShownToasts(), ElementsAre("The device is full"));
}

TEST_F(HudTest, TheCurtainOpensAgainWhateverFailsBehindIt) {
    // The action behind the curtain throws, so the screen stays the lobby. The curtain must still
    // open, or the tap on the board button would lead nowhere.
    ScreenManager::Instance->Transition(ScreenState::InGame, [] { throw std::runtime_error("no board"); });
    game.Advance(3);
    EXPECT_EQ(ScreenManager::Instance->ScreenState().Value(), ScreenState::Lobby);
    game.Tap("BoardButton");
    game.Advance(2);
    EXPECT_EQ(ScreenManager::Instance->ScreenState().Value(), ScreenState::InGame);
    game.Back();
    game.Advance(2);
    // The first press left the board; this one, in the lobby, asks whether to quit, which shows
    // that the key is heard again.
    game.Back();
    game.Advance(1);
    EXPECT_TRUE(engine::UIView::IsVisible("ExitGame"));
}

}  // namespace
}  // namespace QX
