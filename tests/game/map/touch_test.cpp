/*
 * Covers taps, holds and drags on the grounds: words in a bubble, the cottage door, pulling the
 * view, and the buttons that lie over it. The tests bring somebody into view with LookAt, then
 * tap, or drag with Pull. Pull leaves the finger down, so that a test can look at the state in the
 * middle of a drag, and the test itself has to release it. What was said is read from the bubble,
 * and the movement from the center of the camera's view.
 */
#include <set>

#include "engine/core/app.h"
#include "engine/ui/input_system.h"
#include "engine/ui/view.h"
#include "game/data/save/tutorial_local.h"
#include "game/map/objects/word_bubble.h"
#include "game/map/story/dialogue_manager.h"
#include "game/ui/hud/lesson/tutorial_hands.h"
#include "game/ui/lobby_places.h"
#include "game/ui/screen_manager.h"
#include "game/ui/ui_view_manager.h"
#include "tests/game/map/grounds_test.h"
#include "tests/support/scene_service.h"

namespace QX {
namespace {

// What answers a finger besides beds and marks.
class TouchTest : public GroundsTest {
  protected:
    static engine::Vec2 Seen() { return CameraManager::Main()->View().Center(); }
    void LookAt(std::string_view name) {
        OutGame::Instance->cameraManager->MoveTo(game.Need(name));
        game.Advance(3);
    }
    // By so many pixels, as a finger does it.
    void Pull(std::string_view from, engine::Vec2 way) {
        // Read before the press: once the grounds move, the object moves with them, and a later
        // reading would bend the path of the finger.
        const engine::Vec2 start =
            CameraManager::Main()->ToScreen(game.Need(from).GetTransform().WorldPosition());
        game.Press(from);
        for (int step = 1; step <= 5; ++step) {
            // Five even steps with a frame after each, so the game sees a movement and not a jump.
            // For a way of -150 they lie at -30, -60, -90, -120 and -150; the cast keeps 1 / 5
            // from becoming 0.
            const engine::Vec2 place = start + way * (static_cast<float>(step) / 5);
            game.Move(std::to_string(place.x) + "," + std::to_string(place.y));
            game.Frames(1);
        }
    }
};

TEST_F(TouchTest, WhoIsTappedSaysEachOfHisWordsInTurn) {
    LookAt("Theo");
    std::set<std::string> said;
    for (int tap = 0; tap < 4; ++tap) {
        game.Tap("Theo");
        said.insert(Said());
        game.Advance(1);
    }
    // A set drops repeats, so four taps give four entries only if no word came twice.
    EXPECT_EQ(said.size(), 4u);
    EXPECT_FALSE(said.contains(""));
    game.Advance(8);
    EXPECT_EQ(Said(), "");
}

TEST_F(TouchTest, AHandCoversNoWords) {
    LookAt("Theo");
    TutorialHandClick::Spawn(game.Need("Bed0"));
    game.Advance(1);
    game.Tap("Theo");
    // The hand gives way while the bubble is there, and is back once the words have run out.
    EXPECT_FALSE(game.Find("HandClick/Hand"));
    game.Advance(8);
    EXPECT_TRUE(game.Find("HandClick/Hand"));
}

TEST_F(TouchTest, ATapCountsAlsoAfterAPressThatTheWayIntoTheCottageCutOff) {
    LookAt("Theo");
    // The press begins on the grounds but is released in the room, so the grounds may never see
    // its end. A press still remembered would swallow or misplace the tap that follows.
    game.Press("Theo");
    SceneService<ScreenManager>().TransitionLobby(LobbyPlace::Room);
    game.Advance(2);
    game.Release();
    game.EnterGrounds();
    // He stands elsewhere on the screen now.
    OutGame::Instance->cameraManager->MoveTo(game.Need("Theo"), {200, 0});
    game.Advance(3);
    game.Tap("Theo");
    EXPECT_NE(Said(), "");
}

TEST_F(TouchTest, ADragThatBeginsOnSomebodyPullsTheGrounds) {
    LookAt("Theo");
    const engine::Vec2 before = Seen();
    Pull("Theo", {0, -150});
    game.Release();
    game.Advance(1);
    EXPECT_GT((Seen() - before).Length(), 100);
    // The drag began on somebody, yet it must not count as a tap on him as well.
    EXPECT_EQ(Said(), "");
}

TEST_F(TouchTest, AWordEndsWhenAViewOpensAStoryBeginsOrThePlayerLeaves) {
    const std::vector<std::function<void()>> ends{
        [&] { engine::UIView::ShowByName("Shop"); },
        [&] {
            // Leaving is played by switching the grounds off for a frame. They are switched on
            // again so that the next round can tap.
            OutGame::Instance->Root().SetActive(false);
            game.Frames(1);
            OutGame::Instance->Root().SetActive(true);
        },
        [&] {
            base::Start(game.SceneLife(), OutGame::Instance->dialogueManager->StartDiaglogue(504, true));
        }};
    LookAt("Theo");
    for (const auto& end : ends) {
        // The view opened by an earlier round would lie over Theo and catch the tap.
        UIViewManager::Instance->HideAll();
        game.Advance(2);
        game.Tap("Theo");
        EXPECT_NE(Said(), "");
        end();
        // Only two frames pass, so the bubble's own running out is not taken for the effect of
        // what was done.
        game.Frames(2);
        EXPECT_EQ(Said(), "");
    }
}

TEST_F(TouchTest, TheCottagesDoorLeadsIntoTheRoomsOnceTheLessonsAreOver) {
    LookAt("CottageDoor");
    auto& lesson = UserData::Instance->Tutorial->TutorialStep.at(TutorialStep::LobbyDesign5);
    // The same door is tapped in both states: before the lesson is done it only answers with
    // words, afterwards it changes the place.
    lesson.SetValue(false);
    game.Tap("CottageDoor");
    EXPECT_NE(Said(), "");
    lesson.SetValue(true);
    game.Tap("CottageDoor");
    game.Advance(3);
    EXPECT_EQ(SceneService<LobbyPlaces>().Place().Value(), LobbyPlace::Room);
}

TEST_F(TouchTest, ButtonsLetTheFingerThroughWhileTheGroundsArePulled) {
    const engine::Vec2 shop = game.Need("ButtonShop").GetTransform().WorldPosition();
    engine::InputSystem& input = game.App().Input();
    LookAt("Theo");
    ASSERT_TRUE(input.IsOverUi(shop));
    Pull("Theo", {0, 60});
    // Asked while the finger is still down; after the release the same point has to belong to the
    // button again.
    EXPECT_FALSE(input.IsOverUi(shop));
    game.Release();
    game.Advance(1);
    EXPECT_TRUE(input.IsOverUi(shop));
    game.Tap("ButtonShop");
    game.Advance(1);
    EXPECT_FALSE(UIViewManager::Instance->IsEmpty());
}

// Whatever ends a pull, the buttons are back when the player is free again.
TEST_F(TouchTest, ButtonsReturnAfterASecondFingerOrAStoryInTheMiddleOfAPull) {
    const engine::Vec2 shop = game.Need("ButtonShop").GetTransform().WorldPosition();
    engine::InputSystem& input = game.App().Input();
    LookAt("Theo");
    Pull("Theo", {0, -60});
    for (const auto phase :
         {engine::TouchPhase::Began, engine::TouchPhase::Moved, engine::TouchPhase::Ended}) {
        // The finger 1 comes, moves and leaves at one spot while the first finger is still
        // pulling. Its end must not leave the buttons switched off.
        input.InjectPointer(1, phase, {300, 700});
        game.Frames(3);
    }
    game.Release();
    game.Advance(1);
    EXPECT_TRUE(input.IsOverUi(shop));

    Pull("Theo", {0, -60});
    // The story begins with the finger down, and the release comes while it runs, so the end of
    // the pull may pass unnoticed by the grounds.
    base::Start(game.SceneLife(), OutGame::Instance->dialogueManager->StartDiaglogue(504, true));
    game.Advance(1);
    game.Release();
    game.Advance(1);
    // The buttons are judged only after the last line, since a running story may keep them away by
    // itself.
    while (OutGame::Instance->dialogueManager->IsRunning()) {
        OutGame::Instance->dialogueManager->NextLine();
        game.Advance(0.5);
    }
    game.Advance(3);
    EXPECT_TRUE(input.IsOverUi(shop));
}

// The outermost beds come no further than below the buttons.
TEST_F(TouchTest, WhatABedSaysIsNeverBelowAButton) {
    for (const char* const bed : {"OrchardBed1", "PoolBed1", "KitchenBed0"}) {
        LookAt(bed);
        OutGame::Instance->wordBubble->Say(game.Need(bed), "Press and hold to plant something here.");
        game.Advance(2);
        const engine::Vec2 place = game.Need("WordBubble/Box").GetTransform().WorldPosition();
        // The edges lie half a width to either side of the box's position. They are moved to the
        // screen one by one, since the limits are in screen pixels: a box from 120 to 420 passes,
        // one from 90 to 390 does not.
        const float half = game.Need("WordBubble/Box").GetTransform().Size().x / 2;
        const float left = CameraManager::Main()->ToScreen(place - engine::Vec2{half, 0}).x;
        const float right = CameraManager::Main()->ToScreen(place + engine::Vec2{half, 0}).x;
        EXPECT_GT(left, 100) << bed;
        EXPECT_LT(right, 440) << bed;
    }
}

}  // namespace
}  // namespace QX
