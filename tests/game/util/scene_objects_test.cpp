/*
 * Checks the helpers that search, move and measure objects in a scene. Each test builds its
 * objects with Add under the root of a fresh scene, and the expected numbers follow from the
 * places and sizes given there. Distances are chosen just inside and just outside a limit, so a
 * changed comparison or a forgotten offset shows up. The last test steps the tweens by hand.
 */
#include "game/util/scene_objects.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/core/scene.h"
#include "engine/tween/tween.h"
#include "engine/ui/image.h"

namespace QX {
namespace {

using engine::Object;
using engine::ShapeCollider;
using engine::Vec2;

class SceneObjectsTest : public testing::Test {
  protected:
    Object& Add(const char* name, Vec2 place = {}) {
        Object& object = scene_.Root().AddChild(name);
        object.GetTransform().SetPosition(place);
        return object;
    }

    engine::Tweens tweens_;
    engine::Scene scene_{"Test"};
};

TEST_F(SceneObjectsTest, FindsByNameAndByDistance) {
    Object& near = Add("Oak", {3, 0});
    Object& deep = near.AddChild("Branch").AddChild("RedLeaf");
    Object& late = Add("GreenLeaf", {0, 3});
    // A part of the name is enough. The search goes down into Oak before it looks at Oak's
    // neighbour, so RedLeaf comes before GreenLeaf.
    EXPECT_EQ(GameUtils::FindSceneObjectNameIndex(scene_.Root(), "Leaf"), &deep);
    EXPECT_EQ(GameUtils::FindSceneObjectNameIndex(scene_.Root(), "Green"), &late);
    // The object where the search starts is not itself a candidate.
    EXPECT_EQ(GameUtils::FindSceneObjectNameIndex(near, "Oak"), nullptr);

    Object& target = Add("Target");
    const std::vector<Object*> all{&target, &near, &late};
    // The target is passed over, though it is in the list at distance 0. Oak and GreenLeaf are
    // both 3 away, and the first in the list wins.
    EXPECT_EQ(GameUtils::FindNearestObject(all, target, 4), &near);
    // The limit itself is out of reach: 3 is not less than 3.
    EXPECT_EQ(GameUtils::FindNearestObject(all, target, 3), nullptr);
}

TEST_F(SceneObjectsTest, ReachesSwitchedOffObjects) {
    Object& root = Add("House");
    Object& room = root.AddChild("Room");
    auto& sprite = room.Add<engine::SpriteRenderer>();
    // Switched off before the calls, so a walk over active objects alone would miss the room.
    room.SetActive(false);
    GameUtils::SetLayerRecursively(root, 4);
    GameUtils::SetSpriteOrderinLayer(root, 7);
    EXPECT_EQ(room.Layer(), 4);
    EXPECT_EQ(sprite.SortingOrder(), 7);
}

TEST_F(SceneObjectsTest, MovesOneEdgeAndLeavesTheOther) {
    Object& parent = Add("Frame");
    parent.GetTransform().SetSizeDelta({100, 100});
    engine::Transform& rect = parent.AddChild("Inner").GetTransform();
    rect.SetAnchors({0, 0}, {1, 1});
    // An uneven pivot, so that a helper which changes the size without correcting the position
    // would also shift the opposite edge.
    rect.SetPivot({0.25f, 1});
    rect.SetSizeDelta({});
    GameUtils::SetRectRight(rect, 20);
    GameUtils::SetRectLeft(rect, 5);
    GameUtils::SetRectTop(rect, 10);
    GameUtils::SetRectBottom(rect, -10);
    // The frame reaches from -50 to 50. Left is -50 + 5 = -45 and right 50 - 20 = 30, so the width
    // is 75; top is 50 - 10 = 40 and bottom -50 - 10 = -60, so the height is 100.
    EXPECT_EQ(rect.WorldRect(), (engine::Rect{-45, -60, 75, 100}));
}

TEST_F(SceneObjectsTest, AsksWhatLiesAround) {
    struct Fence : engine::Component {};
    Object& fence = Add("Fence", {100, 0});
    fence.Add<Fence>();
    // The collider sits on a child, and the Fence must be found on its parent.
    auto& box = fence.AddChild("Board").Add<ShapeCollider>();
    box.SetBox({20, 20});
    // The box spans 90 to 110 in x, so its near side is 10 away from 80: 11 reaches it and 9 does
    // not.
    EXPECT_TRUE(GameUtils::SphereOverlapedOther<Fence>({80, 0}, 11));
    EXPECT_FALSE(GameUtils::SphereOverlapedOther<Fence>({80, 0}, 9));
    EXPECT_TRUE(GameUtils::SphereOverlapedOther<Fence>({100, 0}, 1));
    // From 0 to the near side it is 90. The 5 gives only the direction and does not stretch the
    // distance.
    EXPECT_TRUE(GameUtils::AheadOther2D<Fence>({0, 0}, {5, 0}, 91));
    EXPECT_FALSE(GameUtils::AheadOther2D<Fence>({0, 0}, {5, 0}, 89));
    EXPECT_FALSE(GameUtils::AheadOther2D<Fence>({0, 0}, {0, 5}, 500));
    EXPECT_FALSE(GameUtils::ComponentHitCheck<Fence>({&box}, [](const Fence&) { return false; }));

    box.SetCircle(10);
    // The centres are sqrt(10² + 20²) = 22.4 apart, less the radius 10 leaves 12.4: 13 reaches the
    // circle and 12 does not. Its bounding box would be only 10 away.
    EXPECT_TRUE(GameUtils::SphereOverlapedOther<Fence>({90, -20}, 13));
    EXPECT_FALSE(GameUtils::SphereOverlapedOther<Fence>({90, -20}, 12));
}

TEST_F(SceneObjectsTest, DrawsPointsAwayFromOthers) {
    auto& meadow = Add("Meadow").Add<ShapeCollider>();
    meadow.SetBox({100, 100});
    auto& pond = Add("Pond").Add<ShapeCollider>();
    // Covers the left half of the meadow, x from -50 to 0. With a distance of 5 kept from it, the
    // points must lie right of 5.
    pond.SetBox({50, 100}, {-25, 0});
    meadow.SetEnabled(false);
    for (int i = 0; i < 100; ++i)
        EXPECT_GT(GameUtils::RandomPositionInBoxExceptCollision<ShapeCollider>(meadow, 5).x, 5);
    // The call leaves the meadow switched on, although it was off before.
    EXPECT_TRUE(meadow.Enabled());
    // Now the pond covers the whole meadow and no free point exists. The search must still come to
    // an end, with some point in the meadow.
    pond.SetBox({200, 200});
    const Vec2 anywhere = GameUtils::RandomPositionInBoxExceptCollision<ShapeCollider>(meadow, 5);
    EXPECT_TRUE(meadow.Contains(anywhere));
    EXPECT_EQ(GameUtils::RandomPointInBox2DFromCenter(nullptr), Vec2{});
}

TEST_F(SceneObjectsTest, CameraSeesWhatReachesIntoItsView) {
    engine::Camera2D::SetWindow({100, 100});
    auto& camera = Add("Camera", {1000, 0}).Add<engine::Camera2D>();
    camera.SetHalfHeight(50);
    auto& shape = Add("Stone", {1055, 0}).Add<ShapeCollider>();
    shape.SetBox({20, 20});
    // The view ends at x = 1050. A stone 20 wide at 1055 begins at 1045 and reaches in; one 8 wide
    // begins at 1051 and does not.
    EXPECT_TRUE(GameStaticUtils::CheckVisible(camera, shape));
    shape.SetBox({8, 8});
    EXPECT_FALSE(GameStaticUtils::CheckVisible(camera, shape));
    camera.GetTransform().SetPosition({});
    // The camera now looks at the origin, and a switched-off shape must not be taken for one lying
    // there.
    shape.SetEnabled(false);
    EXPECT_FALSE(GameStaticUtils::CheckVisible(camera, shape));
}

TEST_F(SceneObjectsTest, ShakesAndStandsUprightAgain) {
    Object& object = Add("Bell");
    object.GetTransform().SetScale(2);
    object.GetTransform().SetRotation(10);
    int ended = 0;
    SceneObjectUtil::DoShakeRotationZ(object, [&] { ++ended; });
    // The scale drops to nine tenths within the call, before any tween step.
    EXPECT_FLOAT_EQ(object.GetTransform().Scale().x, 1.8f);
    for (int i = 0; i < 60; ++i) tweens_.Update(0.01, 0.01);
    EXPECT_EQ(ended, 1);
    EXPECT_EQ(object.GetTransform().Scale(), (Vec2{2, 2}));
    // It ends upright at 0, not at the 10 degrees it had before; the scale does return to its old
    // value.
    EXPECT_NEAR(object.GetTransform().Rotation(), 0, 1e-4f);
}

}  // namespace
}  // namespace QX
