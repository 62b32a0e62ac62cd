/*
 * Tries the room's taps where they could cost the player something: buying twice, buying without
 * coins, closing windows, hiding the buttons and picking another episode. The fixture skips the
 * tutorial and waits until the room is ready; after that the tests tap by name or by position and
 * read slots and coins from the save. A slot holds -1 while it is empty, otherwise the number of
 * its variant.
 */
#include <gtest/gtest.h>

#include <functional>

#include "engine/core/app.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/save/user_data.h"
#include "game/episode/flow/episode_manager.h"
#include "game/episode/picker/ui_episode_select_window.h"
#include "game/ui/lobby_places.h"
#include "tests/support/game_driver.h"
#include "tests/support/scene_service.h"

namespace QX {
namespace {

// A player whose tutorial is over, in the first room: two of seven things stand.
class RoomTest : public testing::Test {
  protected:
    // The manager comes later than the game itself, so it is checked for null while waiting. The
    // second afterwards lets the screen settle before the first tap.
    RoomTest() {
        game.SkipTutorial();
        game.WaitFor(
            "the room", [] { return EpisodeManager::Instance && EpisodeManager::Instance->IsReady(); }, 30);
        game.Advance(1);
    }
    UserData& Save() { return EpisodeManager::Instance->GetScene().Container().Resolve<UserData>(); }
    const std::vector<int>& Placed() { return Save().Episode->Current().selectedSlotItems; }
    int Gold() { return FundManager::Instance->Gold().Value(); }
    void Earn(int coins) { FundManager::Instance->AddGold(coins, CoinEarnedBy::ETC); }
    // Waits after the tap, so that a window has time to open or close. Where no time may pass, the
    // tests call game.Tap() themselves.
    void Tap(std::string_view place, double seconds = 0.6) {
        game.Tap(place);
        game.Advance(seconds);
    }

    GameDriver game;
};

TEST_F(RoomTest, NobodyPaysForWhatStandsThereAlready) {
    Earn(100);
    Tap("IconActivated");  // the newspapers: cleared away, free of charge
    EXPECT_EQ(Placed()[2], 1);
    EXPECT_EQ(Gold(), 100);
    EXPECT_EQ(Placed()[1], 2);
    // The stove stands in the lower right: a tap opens its window on the variant that is there.
    Tap("430,405");
    // Buying variant 2 over variant 2 changes nothing and costs nothing. Only the change to
    // variant 3 is paid: 100 - 20 = 80.
    Tap("UIObjects/Panel/Buy", 1);
    EXPECT_EQ(Placed()[1], 2);
    EXPECT_EQ(Gold(), 100);
    Tap("UIObjects/Panel/Variant3");
    Tap("UIObjects/Panel/Buy", 1);
    EXPECT_EQ(Placed()[1], 3);
    EXPECT_EQ(Gold(), 80);
}

TEST_F(RoomTest, QuickSecondPressesBuyOnce) {
    Earn(100);
    // The first tap clears the newspapers away, the second opens the window of the next slot.
    Tap("IconActivated");
    Tap("IconActivated");
    game.Tap("UIObjects/Panel/Variant3");
    game.Tap("UIObjects/Panel/Buy");
    // The button may be gone, may refuse the tap or may take it once more. In each case the 20
    // coins are to be paid only once.
    if (game.Find("UIObjects/Panel/Buy")) {
        try {
            game.Tap("UIObjects/Panel/Buy");
        } catch (const DriverFailure&) {  // it is on its way out of the window
        }
    }
    game.Advance(1);
    EXPECT_EQ(Placed()[3], 3);
    EXPECT_EQ(Gold(), 80);
}

TEST_F(RoomTest, WithoutCoinsNothingIsPaidAndTheSlotIsAsBefore) {
    Tap("IconActivated");
    Tap("IconActivated");
    // No coins were earned here, so the purchase has to end in the offer of more coins, with the
    // slot still at -1.
    Tap("UIObjects/Panel/Buy", 1);
    EXPECT_EQ(Placed()[3], -1);
    EXPECT_NE(game.Find("CoinMore"), nullptr);
    // The offer's button leads to the board, where the lobby's place is None.
    Tap("ButtonPlay", 2);
    EXPECT_EQ(SceneService<LobbyPlaces>().Place().Value(), LobbyPlace::None);
    EXPECT_EQ(game.Find("IconActivated"), nullptr);  // nothing of the room above the board
}

TEST_F(RoomTest, TheBackKeyClosesTheWindowBeforeItAsksToLeave) {
    Tap("IconActivated");
    Tap("IconActivated");
    ASSERT_NE(game.Find("UIObjects"), nullptr);
    // The first press may only close the window: the question whether to leave must not appear
    // yet, and the room's buttons are back. The second press finds no window and asks.
    game.Back();
    game.Advance(1);
    EXPECT_EQ(game.Find("UIObjects"), nullptr);
    EXPECT_EQ(game.Find("ExitGame"), nullptr);
    EXPECT_NE(game.Find("BoardButton"), nullptr);
    game.Back();
    game.Advance(1);
    EXPECT_NE(game.Find("ExitGame"), nullptr);
}

TEST_F(RoomTest, ATapOnTheFloorSendsTheButtonsAwayAndBringsThemBack) {
    // Two ways to bring the buttons back, a second tap on the floor and the back key. The first
    // entry spells out std::function because the list takes its type from it; the second lambda is
    // then converted.
    for (const auto& back :
         {std::function<void()>([this] { game.Tap("440,200"); }), {[this] { game.Back(); }}}) {
        Tap("440,200", 1);
        EXPECT_EQ(game.Find("BoardButton"), nullptr);
        back();
        game.Advance(2);
        EXPECT_NE(game.Find("BoardButton"), nullptr);
    }
}

TEST_F(RoomTest, ThePickerEntersTheEpisodeInTheMiddle) {
    auto& controller = game.Need("Rooms/Front").Need<UICareerEpisodeCoverFlowController>();
    controller.OpenEpisodeWindow();
    std::vector<EpisodeProgressInfo> rooms(3);
    for (int i = 0; i < 3; ++i) {
        rooms[static_cast<size_t>(i)].episodeCode = i == 0 ? 10011 : i == 1 ? 10012 : 10021;
        rooms[static_cast<size_t>(i)].isProloguePlayed = true;
    }
    int entered = 0;
    // The callback gets the episode in two parts: 10012 arrives as 1 and 2, which makes 12. A
    // value of 11 would mean that the flick did not move on, 21 that it went one too far, and 0
    // that nobody was called.
    controller.Window()->OpenEpisodeSelectWindow(
        rooms, [&](int number, int sub, bool) { entered = number * 10 + sub; });
    game.Advance(0.5);
    game.Drag("400,480", "150,480");  // a quick flick: the next one
    game.Advance(1.5);
    Tap("PickerCell/Enter");
    EXPECT_EQ(entered, 12);
    // Closing the window has to give the room its buttons back.
    controller.Window()->OnClose();
    game.Advance(1);
    EXPECT_NE(game.Find("BoardButton"), nullptr);
}

}  // namespace
}  // namespace QX
