/*
 * Checks the geometry helpers on the ground plane of x and z and on the flat x and y plane:
 * angles, rotations, meeting points of circles and random places. Fixed cases compare with a small
 * tolerance, while the random helpers are drawn many times and held to their limits.
 */
#include "game/spare/space.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace QX {
namespace {

// Compares the squared distance, so 1e-6 allows a gap of 0.001.
MATCHER_P(Near, expected, "") {
    const Vec3 way = arg - expected;
    return way.Dot(way) < 1e-6f;
}

TEST(Space, FoldsAnglesIntoAQuarterTurn) {
    // Angles run from +x towards +z and ignore height, as the 9 shows. Folding mirrors the left
    // half onto the right: 135 becomes 180 - 135 = 45, and -135 becomes -45.
    const struct {
        Vec3 end;
        float whole, folded;
    } cases[] = {
        {{1, 9, 1}, 45, 45}, {{-1, 0, 1}, 135, 45}, {{-1, 0, -1}, -135, -45}, {{1, 0, -1}, -45, -45}};
    for (const auto& each : cases) {
        EXPECT_FLOAT_EQ(GameUtils::GetAngle180({}, each.end), each.whole);
        EXPECT_FLOAT_EQ(GameUtils::GetAngle90({}, each.end), each.folded);
    }
    EXPECT_FLOAT_EQ(GameUtils::GetAngle1802D({1, 1}, {1, 3}), 90);
}

TEST(Space, TurnsIntoTheDirectionAsked) {
    EXPECT_THAT((GameUtils::GetAppliedDirection(90, {0, 0, 1}, {0, 2, 0})), Near(Vec3{1, 0, 0}));
    EXPECT_THAT((GameUtils::LookAt2D({1, 0}) * Vec3{0, 1, 0}), Near(Vec3{1, 0, 0}));
    EXPECT_THAT((GameUtils::LookAt3D({5, 0, 0}, 90) * Vec3{0, 0, 1}), Near(Vec3{1, 0, 0}));
    // A zero vector gives no direction to look in, so +z stays unturned.
    EXPECT_THAT((GameUtils::LookAt3D({}, 30) * Vec3{0, 0, 1}), Near(Vec3{0, 0, 1}));
    EXPECT_THAT((GameUtils::LookAt3DVector3({0, 0, 1}, 12)), Near(Vec3{12, 0, 0}));
    for (const float lean : {-60.0f, 20.0f})
        EXPECT_NEAR(GameUtils::GetRoll(Rotation::About({0, 0, 1}, lean)), lean, 1e-3f);
}

TEST(Space, FindsWhereCirclesMeet) {
    using testing::ElementsAre;
    using testing::IsEmpty;
    const auto meet = [](Vec3 other, float radius) {
        return GameUtils::GetIntersectionPointsCirvles({}, 1, other, radius);
    };
    // Height 7 is ignored. The centres are 1 apart, so the points lie at x = -0.5 and z = ±sqrt(1
    // - 0.25), the negative one first.
    EXPECT_THAT(meet({-1, 7, 0}, 1),
                ElementsAre(Near(Vec3{-0.5f, 0, -0.8660254f}), Near(Vec3{-0.5f, 0, 0.8660254f})));
    // Circles that touch give one point, not the same one twice.
    EXPECT_THAT(meet({0, 0, 2}, 1), ElementsAre(Near(Vec3{0, 0, 1})));
    EXPECT_THAT(meet({3, 0, 0}, 1), IsEmpty());
    // One circle lies wholly inside the other: 0.5 is less than 3 - 1.
    EXPECT_THAT(meet({0.5f, 0, 0}, 3), IsEmpty());
    EXPECT_THAT(meet({}, 1), IsEmpty());
}

TEST(Space, DrawsPlacesWithinTheirLimits) {
    // The limit is a squared distance: 3 * 3 exceeds 4. Exactly on the limit, as 2 * 2 below, is
    // not far, and 9.001 stands for radius 3 with room for rounding.
    EXPECT_TRUE(GameUtils::IsFarFrom({}, {3, 0, 0}, 4));
    EXPECT_FALSE(GameUtils::IsFarFrom2D({}, {2, 0}, 4));
    for (int i = 0; i < 200; ++i) {
        const Vec3 whole = GameUtils::RandomPositionInBox(2);
        EXPECT_THAT(whole.x, testing::AnyOf(-2, -1, 0, 1, 2));
        EXPECT_THAT(whole.z, testing::AnyOf(-2, -1, 0, 1, 2));
        EXPECT_FALSE(GameUtils::IsFarFrom(GameUtils::RandomPositionInCircle(3), {}, 9.001f));
        EXPECT_FALSE(GameUtils::IsFarFrom(GameUtils::RandomCircle({5, 4, 5}, 3), {5, 4, 5}, 9.001f));
        EXPECT_NEAR(engine::Distance(GameUtils::RandomCircleOutline2D({5, 5}, 3), {5, 5}), 3, 1e-3f);
    }
}

}  // namespace
}  // namespace QX
