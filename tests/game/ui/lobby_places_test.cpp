/*
 * Plays the running game through GameDriver and checks which place the lobby reports and whether
 * the grounds' root object is active. Begin has to come first, since the services are looked up in
 * a scene that exists only once the lobby has loaded. The second test makes one round trip: room,
 * grounds, board and back.
 */
#include "game/ui/lobby_places.h"

#include <gtest/gtest.h>

#include "game/ui/home_map.h"
#include "game/ui/hud/lesson/tutorial_pointers.h"
#include "game/ui/hud/lobby/lobby_ui_manager.h"
#include "game/ui/screen_manager.h"
#include "tests/support/game_driver.h"
#include "tests/support/scene_service.h"

namespace QX {
namespace {

class LobbyPlacesTest : public testing::Test {
  protected:
    void Begin() {
        game.WaitFor("the Lobby", [] { return ScreenManager::Instance != nullptr; }, 30);
        game.Advance(1);
    }
    LobbyPlace Place() { return SceneService<LobbyPlaces>().Place().Value(); }
    bool AreGroundsAwake() { return SceneService<IHomeMap>().Root().ActiveInTree(); }

    GameDriver game;
};

TEST_F(LobbyPlacesTest, ABeginnerStaysInTheRoom) {
    Begin();
    EXPECT_EQ(Place(), LobbyPlace::Room);
    EXPECT_FALSE(AreGroundsAwake());
    EXPECT_EQ(game.Find("ButtonDoor"), nullptr);
}

TEST_F(LobbyPlacesTest, TheDoorLeadsOutAndTheLobbyOpensWhereThePlayerWas) {
    // Comes before Begin, so the lobby starts with the tutorial already over. The beginner above
    // has no ButtonDoor to tap.
    game.SkipTutorial();
    Begin();
    EXPECT_EQ(Place(), LobbyPlace::Room);
    // A hand left over from a tutorial; going out must clear it away.
    TutorialPointers::Instance->Hands().AddChild("OldHand");
    game.Tap("ButtonDoor");
    game.Advance(2);
    EXPECT_EQ(Place(), LobbyPlace::Grounds);
    EXPECT_TRUE(AreGroundsAwake());
    EXPECT_EQ(game.Find("OldHand"), nullptr);
    game.Tap("BoardButton");
    game.Advance(2);
    EXPECT_EQ(Place(), LobbyPlace::None);
    EXPECT_FALSE(AreGroundsAwake());
    game.Back();
    game.Advance(2);
    // Back from the board leads to the place he left, not to the room.
    EXPECT_EQ(Place(), LobbyPlace::Grounds);
    // The door is still sliding away from a view when the finger reaches it.
    LobbyUIManager::Instance->Push("a view", LobbyBtnType::Default);
    game.Tap("ButtonDoor");
    game.Advance(2);
    EXPECT_EQ(Place(), LobbyPlace::Grounds);
}

}  // namespace
}  // namespace QX
