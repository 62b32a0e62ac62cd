/*
 * Checks how a Transform places its rectangle from anchors, pivot, position and size, and how
 * world and local places convert into each other below turned and scaled parents. Add puts an
 * object under a parent and returns its transform; as the objects share one name, the tests reach
 * them by child index.
 */
#include "engine/core/transform.h"

#include <gtest/gtest.h>

#include "engine/core/scene.h"

namespace engine {
namespace {

void ExpectNear(Vec2 actual, Vec2 expected) {
    EXPECT_NEAR(actual.x, expected.x, 0.001f);
    EXPECT_NEAR(actual.y, expected.y, 0.001f);
}

class TransformTest : public testing::Test {
  protected:
    Transform& Add(Object& parent, Vec2 position, Vec2 size = {100, 100}) {
        Transform& transform = parent.AddChild("object").GetTransform();
        transform.SetPosition(position);
        // With both anchors on one point, as they are by default, the size delta is the size
        // itself.
        transform.SetSizeDelta(size);
        return transform;
    }
    Scene scene{"Test"};
};

TEST_F(TransformTest, RectanglesHangBetweenTheAnchorsOfTheirParent) {
    Transform& panel = Add(scene.Root(), {0, 0}, {400, 200});
    Object& panelObject = scene.Root().Child(0);
    Transform& corner = Add(panelObject, {-20, -20}, {50, 50});
    // The panel spans -200 to 200 and -100 to 100, so its upper right corner is (200, 100). The
    // pivot is the object's own upper right corner, 20 inside that at (180, 80), which puts the
    // lower left at (130, 30).
    corner.SetAnchors({1, 1}, {1, 1});
    corner.SetPivot({1, 1});
    EXPECT_EQ(corner.WorldRect(), (Rect{130, 30, 50, 50}));

    Transform& filling = Add(panelObject, {0, 0}, {-40, -20});
    // Between spread anchors the size delta is added to the parent's size: 400 - 40 = 360 wide and
    // 200 - 20 = 180 high. Widening the panel to 500 later gives 460.
    filling.SetAnchors({0, 0}, {1, 1});
    EXPECT_EQ(filling.WorldRect(), (Rect{-180, -90, 360, 180}));
    panel.SetSizeDelta({500, 200});
    EXPECT_EQ(filling.Size(), (Vec2{460, 180}));
    EXPECT_EQ(corner.WorldRect().Max(), (Vec2{230, 80}));
}

TEST_F(TransformTest, MovingToAnotherParentCanKeepTheLook) {
    Transform& turned = Add(scene.Root(), {100, 50});
    turned.SetRotation(90);
    turned.SetScale(2);
    Add(scene.Root(), {-300, 7}).SetScale({0.5f, 0.5f});
    // Runs once more with a mirrored object, since a negative scale is easily lost when rotation
    // and scale are worked out anew. Both parents scale evenly, so the old look can be reached
    // without skew.
    for (const float mirror : {1.0f, -1.0f}) {
        Transform& moving = Add(scene.Root().Child(0), {10, 20}, {30, 40});
        moving.SetScale({mirror * 3, 1});
        moving.SetRotation(30);
        // The object of the first round has left this parent by then, so index 0 is the new one in
        // both rounds.
        Object& object = scene.Root().Child(0).Child(0);
        // A copy, to keep the old values when the transform changes.
        const Affine before = moving.LocalToWorld();
        object.SetParent(scene.Root().Child(1), Keep::WorldPlace);
        const Affine& after = moving.LocalToWorld();
        ExpectNear(after.origin, before.origin);
        ExpectNear(after.right, before.right);
        ExpectNear(after.up, before.up);
    }
}

TEST_F(TransformTest, AWorldPositionCanBeSetBelowAnyParent) {
    Transform& parent = Add(scene.Root(), {100, 50}, {200, 200});
    parent.SetRotation(180);
    Transform& child = Add(scene.Root().Child(0), {0, 0});
    // The anchor is the parent's upper left corner, (-100, 100) from its middle. Turned by 180
    // degrees that lies at world (200, -50), so the local position must be worked out against both
    // the anchor and the rotation.
    child.SetAnchors({0, 1}, {0, 1});
    child.SetWorldPosition({5, 6});
    ExpectNear(child.WorldPosition(), {5, 6});
    ExpectNear(child.WorldToLocal({5, 6}), {0, 0});
}

}  // namespace
}  // namespace engine
