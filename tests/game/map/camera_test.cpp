/*
 * Checks how the camera over the grounds answers to drags, the wheel, two fingers and the shape of
 * the window. Touches are sent through the driver or straight into the input system, and the tests
 * then compare the camera's position or half height before and after. Since the camera glides and
 * zooms over time, they let it settle before measuring.
 */
#include "engine/core/app.h"
#include "engine/ui/input_system.h"
#include "game/map/map_unit.h"
#include "game/map/pan_and_zoom_extension.h"
#include "game/map/story/quest_mark.h"
#include "tests/game/map/grounds_test.h"

namespace QX {
namespace {

using engine::Vec2;

class CameraTest : public GroundsTest {
  protected:
    Vec2 Place() { return Manager().Camera().GetTransform().WorldPosition(); }
    CameraManager& Manager() { return *OutGame::Instance->cameraManager; }
    void Flick(std::string_view from, std::string_view to) {
        game.Press(from);
        game.Move(to);
        game.Release();
    }
    // The two seconds let the zoom arrive before the next notch or measurement.
    void Wheel(float notches) {
        game.App().Input().InjectWheel({270, 480}, {0, notches});
        game.Advance(2);
    }
};

TEST_F(CameraTest, ADragPullsTheGroundsAlongAndLetsThemGlide) {
    const Vec2 start = Place();
    Flick("270,300", "330,600");
    const Vec2 released = Place();
    EXPECT_LT(released.y, start.y + 1e-3f);
    game.Advance(2);
    // The finger is already up, so this further way is the glide. Dragging to the right moves the
    // camera to the left.
    EXPECT_LT(Place().x, released.x);
    const Vec2 rest = Place();
    game.Advance(1);
    EXPECT_EQ(Place(), rest);
}

TEST_F(CameraTest, ItStandsStillAsLongAsAnyoneHoldsIt) {
    Manager().AllowPanAndZoom("Dialogue", false);
    Manager().AllowPanAndZoom("Interactable", false);
    // Holds are kept by name: giving back "Dialogue" does not lift the one of "Interactable".
    Manager().AllowPanAndZoom("Dialogue", true);
    const Vec2 start = Place();
    Flick("270,600", "330,300");
    EXPECT_EQ(Place(), start);
    Manager().AllowPanAndZoom("Interactable", true);
    Flick("270,600", "330,300");
    EXPECT_NE(Place(), start);
}

TEST_F(CameraTest, ADragThatBeginsOnAButtonMovesNothing) {
    const Vec2 start = Place();
    Flick("BoardButton", "270,600");
    game.Advance(1);
    EXPECT_EQ(Place(), start);
}

TEST_F(CameraTest, TheZoomHasItsLimitsAndEndsAtTheUsualSize) {
    const float usual = Manager().DefaultCameraValue();
    for (int i = 0; i < 30; ++i) Wheel(1);
    // Thirty notches would go far beyond this; the zoom stops at half the usual height, twice as
    // near.
    EXPECT_NEAR(Manager().Camera().HalfHeight(), usual / 2, 1);
    OutGame::Instance->CheckAndLoadOutGame("FrontGate", -1);
    game.Advance(2);
    EXPECT_NEAR(Manager().Camera().HalfHeight(), usual, 1);
}

TEST_F(CameraTest, TwoFingersPullTheGroundsNearerAndTheOneThatStaysDoesNotMoveThem) {
    const float usual = Manager().Camera().HalfHeight();
    engine::InputSystem& input = game.App().Input();
    const auto touch = [&](int finger, engine::TouchPhase phase, Vec2 place) {
        input.InjectPointer(finger, phase, place);
    };
    touch(0, engine::TouchPhase::Began, {270, 520});
    touch(1, engine::TouchPhase::Began, {270, 440});
    game.Frames(1);
    // The fingers start 80 apart and after 15 steps stand at 660 and 300, which is 360 apart.
    for (float way = 0; way < 150; way += 10) {
        touch(0, engine::TouchPhase::Moved, {270, 520 + way});
        touch(1, engine::TouchPhase::Moved, {270, 440 - way});
        game.Frames(1);
    }
    game.Advance(1);
    EXPECT_LT(Manager().Camera().HalfHeight(), usual * 0.85f);
    touch(1, engine::TouchPhase::Ended, {270, 290});
    game.Frames(1);
    const Vec2 place = Place();
    // The remaining finger goes on from 660 to 690. The view must not jump or follow it.
    touch(0, engine::TouchPhase::Moved, {270, 690});
    game.Frames(2);
    EXPECT_NEAR(Place().y, place.y, 1);
}

// A long window shows more of the grounds than the screens are made for, a wide one nothing beyond their
// edges.
TEST_F(CameraTest, TheWindowsShapeDecidesHowMuchIsSeen) {
    const auto seenIn = [this](int width, int height) {
        game.SetWindow(width, height);
        game.EnterGrounds();
        return Manager().Camera().View().Size();
    };
    EXPECT_NEAR(seenIn(540, 960).y, 1920, 1);
    // This window is narrower than 9:16, so the width stays at 1080 and the height grows to 2340.
    EXPECT_NEAR(seenIn(480, 1040).x, 1080, 1);
    const float seen = seenIn(1280, 720).x;
    EXPECT_NEAR(seen, game.Need("OutGame/Ground").Need<engine::SpriteRenderer>().WorldBounds().width, 1);
}

}  // namespace
}  // namespace QX
