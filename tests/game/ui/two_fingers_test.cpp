/*
 * Presses two things at once in the running game and lifts the fingers one after the other, to see
 * that the second finger cannot open something on a screen being left. GoTo brings the player to a
 * starting place without open views, Press and Release inject the touches, and IsFree tells
 * whether a view or a hold on the lobby's buttons was left behind. All tests go on from the same
 * save, loaded in the constructor.
 */
#include <gtest/gtest.h>

#include "engine/core/app.h"
#include "engine/ui/input_system.h"
#include "game/ui/hud/lobby/lobby_ui_manager.h"
#include "game/ui/screen_manager.h"
#include "game/ui/ui_view_manager.h"
#include "tests/support/game_driver.h"
#include "tests/support/scene_service.h"

namespace QX {
namespace {

using engine::TouchPhase;

// Two fingers press two things. The first one to leave changes the screen.
class TwoFingersTest : public testing::Test {
  protected:
    TwoFingersTest() {
        game.UseSave("gardener");
        game.Advance(6);
    }
    void GoTo(const char* button) {  // from the room; none: he stays there
        // Views still open from the pair before would lie over the button to be tapped.
        SceneService<UIViewManager>().HideAll();
        SceneService<ScreenManager>().TransitionLobby(LobbyPlace::Room);
        game.Advance(3);
        if (button) game.Tap(button);
        game.Advance(3);
        SceneService<UIViewManager>().HideAll();  // what is told there at the first time
        game.Advance(1);
    }
    // Keeps the point, since the thing may have moved or gone by the time the finger is lifted.
    // The finger is 0 or 1, the index into places.
    void Press(int finger, std::string_view thing) {
        places[finger] = game.Need(thing).GetTransform().WorldRect().Center();
        game.App().Input().InjectPointer(finger, TouchPhase::Began, places[finger]);
        game.Frames(2);
    }
    void Release(int finger) {
        game.App().Input().InjectPointer(finger, TouchPhase::Ended, places[finger]);
        game.Frames(2);
    }
    // Whoever has no Esc key finds the way on.
    bool IsFree() { return SceneService<UIViewManager>().IsEmpty() && !LobbyUIManager::Instance->IsHeld(); }

    GameDriver game;
    engine::Vec2 places[2];
};

TEST_F(TwoFingersTest, WhatTheOtherOnePressedStaysBehindTheCurtain) {
    enum Meanwhile { Nothing, BackKey, CurtainOpens };
    // Here start is the button that leads from the room to the place of the test, and null means
    // the room itself. With ButtonDoor as both start and leaves, he goes out to the grounds and
    // back in, so he must see the room's Slot/Reach.
    const struct {
        const char *start, *leaves, *other;
        Meanwhile meanwhile;
        const char* arrives;  // what he sees there
    } pairs[] = {
        {nullptr, "ButtonDoor", "Slot/Reach", Nothing, "OutGame"},
        {nullptr, "ButtonDoor", "Slot/Reach", CurtainOpens, "OutGame"},
        {nullptr, "BoardButton", "Slot/Reach", BackKey, "Board/ButtonLobby"},
        {nullptr, "ButtonFlowerBoard", "ButtonEventBoard", Nothing, "FlowerBasketButton"},
        {nullptr, "ButtonEventBoard", "ButtonDoor", Nothing, "EventBasket"},
        {"ButtonDoor", "BoardButton", "ButtonShop", BackKey, "Board/ButtonLobby"},
        {"ButtonDoor", "ButtonDoor", "ButtonWishes", CurtainOpens, "Slot/Reach"},
        {"BoardButton", "ButtonLobby", "NeedItem/Info", Nothing, "BoardButton"},
        {"ButtonFlowerBoard", "ButtonLobby", "Balloon/Item0", BackKey, "BoardButton"},
        {"ButtonEventBoard", "ButtonLobby", "ButtonBuyEventBoard", Nothing, "BoardButton"},
    };
    for (const auto& pair : pairs) {
        SCOPED_TRACE(std::string(pair.leaves) + " and " + pair.other);
        GoTo(pair.start);
        Press(0, pair.leaves);
        Press(1, pair.other);
        // Lifting the first finger starts the change; the second one still holds its button.
        Release(0);
        if (pair.meanwhile == BackKey) game.Back();
        // Long enough for the second finger to be lifted at a later stage of the change, but
        // before the final wait.
        if (pair.meanwhile == CurtainOpens) game.Advance(1.5);
        Release(1);
        game.Advance(3);
        EXPECT_TRUE(IsFree());
        EXPECT_TRUE(game.Find(pair.arrives));
    }
}

// The buttons still slide away from the room's window when the second finger leaves one of them.
TEST_F(TwoFingersTest, WhoLeavesTheRoomClosesItsWindow) {
    GoTo(nullptr);
    Press(0, "ButtonFlowerBoard");
    Press(1, "Slot/Reach");
    Release(1);
    // Makes sure the window did open; without it the checks below would prove nothing.
    ASSERT_TRUE(game.Find("SelectWindow/UIObjects"));
    Release(0);
    game.Advance(3);
    EXPECT_TRUE(game.Find("FlowerBasketButton"));
    EXPECT_TRUE(IsFree());
    game.Tap("ButtonLobby");
    game.Advance(3);
    // The window must not be waiting in the room when he comes back.
    EXPECT_FALSE(game.Find("SelectWindow/UIObjects"));
    EXPECT_TRUE(game.Find("BoardButton"));
}

}  // namespace
}  // namespace QX
