/*
 * Checks the conversion between map and screen and the rig that moves the camera after its target.
 * The fixture puts Camera2D and CameraRig on one object, and the rig is given a separate target to
 * follow. Tests move the target or change the zoom, run frames and compare where the camera ends
 * up within its boundaries.
 */
#include "engine/ui/camera_rig.h"

#include "tests/engine/ui/ui_test.h"

namespace engine {
namespace {

class CameraTest : public UiTest {
  protected:
    Object& root = app.PersistentScene().Root();
    Object& eye = root.AddChild("camera");
    Camera2D& camera = eye.Add<Camera2D>();
    CameraRig& rig = eye.Add<CameraRig>();
    Object& target = root.AddChild("target");
    void SetUp() override {
        camera.SetHalfHeight(10);
        rig.AddTarget(target);
    }
};

TEST_F(CameraTest, ScreenAndMapConvertBothWays) {
    eye.GetTransform().SetPosition({100, 0});
    // A half height of 10 spreads 20 map units over 1920 pixels, 96 each, with y counted from the
    // bottom. The point 10 above the camera is thus the middle of the top edge.
    EXPECT_EQ(camera.ToScreen({100, 10}), Vec2(540, 1920));
    EXPECT_NEAR(Distance(camera.ToWorld(camera.ToScreen({103, -4})), {103, -4}), 0, 0.001);
}

TEST_F(CameraTest, GlidesToItsTargetAndStopsAtTheBoundaries) {
    rig.SetBoundaries({-50, -50, 100, 100});
    target.GetTransform().SetPosition({20, 0});
    Frames(1);
    const float begun = eye.GetTransform().Position().x;
    EXPECT_GT(begun, 0);
    EXPECT_LT(begun, 20);
    Frames(200);
    // Compared exactly: the glide has to arrive and not just come ever closer.
    EXPECT_EQ(eye.GetTransform().Position().x, 20);
    EXPECT_EQ(rig.HeldAtBoundary(), Vec2());
    target.GetTransform().SetPosition({20, -500});
    Frames(200);
    // The map ends at y = -50 and the camera sees 10 below itself, so it stops at -40. The held
    // direction points to the edge that stopped it.
    EXPECT_EQ(eye.GetTransform().Position(), Vec2(20, -40));
    EXPECT_EQ(rig.HeldAtBoundary(), Vec2(0, -1));
}

TEST_F(CameraTest, ZoomingOutNeverShowsMoreThanThereIs) {
    rig.SetBoundaries({-50, -50, 100, 100});
    target.GetTransform().SetPosition({0, 40});
    rig.JumpToTargets();
    rig.Zoom(1000);
    // The map is 100 high, which caps the half height at 50. Only y = 0 then shows no outside,
    // although the target is at 40.
    EXPECT_EQ(camera.HalfHeight(), 50);
    EXPECT_EQ(eye.GetTransform().Position().y, 0);
    rig.ChangeSize(10, 0.1f);
    Frames(10);
    EXPECT_FLOAT_EQ(camera.HalfHeight(), 10);
}

}  // namespace
}  // namespace engine
