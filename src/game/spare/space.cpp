/*
 * Does the geometry of directions, turns, angles, circles and random places. A Rotation is built
 * either about an axis or toward a direction, and the look and roll functions rest on those two.
 * Ground functions work on x and z, and several share the flat helpers by passing z as the second
 * coordinate. Angles go in and out in degrees and become radians only around the trigonometric
 * calls.
 */
#include "game/spare/space.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "game/util/random.h"

namespace QX {

using engine::Vec2;

namespace {

float AngleOf(float x, float y) {
    return std::atan2(y, x) / engine::Degree;
}
float Sign(float value) {
    return value < 0 ? -1.0f : 1.0f;
}
Vec2 RandomDirection() {
    const float angle = GameUtils::RandomRange(0.0f, 2 * std::numbers::pi_v<float>);
    return {std::sin(angle), std::cos(angle)};
}

}  // namespace

Vec3 Vec3::Normalized() const {
    const float length = std::sqrt(Dot(*this));
    // A vector without length stays zero instead of dividing by 0; Toward and LookAt3D test for
    // that result.
    return length > 0 ? *this * (1 / length) : Vec3{};
}

Rotation Rotation::About(Vec3 axis, float degrees) {
    const Vec3 around = axis.Normalized();
    const float c = std::cos(degrees * engine::Degree), s = std::sin(degrees * engine::Degree);
    // Rodrigues' formula, applied to each of the three axes. It holds only for an axis of length
    // 1, hence the normalizing above; an axis of zero length gives no turn.
    const auto turn = [&](Vec3 vector) {
        return vector * c + around.Cross(vector) * s + around * (around.Dot(vector) * (1 - c));
    };
    return {turn({1, 0, 0}), turn({0, 1, 0}), turn({0, 0, 1})};
}

Rotation Rotation::Toward(Vec3 forward, Vec3 up) {
    const Vec3 ahead = forward.Normalized();
    Vec3 right = up.Cross(ahead).Normalized();
    if (right == Vec3{}) right = {1, 0, 0};  // straight up or down
    return {right, ahead.Cross(right), ahead};
}

float GameUtils::GetAngle1802D(Vec2 start, Vec2 end) {
    return AngleOf(end.x - start.x, end.y - start.y);
}
float GameUtils::GetAngle180(Vec3 start, Vec3 end) {
    return AngleOf(end.x - start.x, end.z - start.z);
}
float GameUtils::GetAngle90(Vec3 start, Vec3 end) {
    const float angle = GetAngle180(start, end);
    // Mirrors what lies behind to the front: 120 becomes 60, and -120 becomes -60.
    if (angle > 90) return 180 - angle;
    return angle < -90 ? -180 - angle : angle;
}

bool GameUtils::IsFarFrom(Vec3 a, Vec3 b, float value) {
    // Comparing squares spares the root; for a distance of 5 the value must be 25.
    return (a - b).Dot(a - b) > value;
}
bool GameUtils::IsFarFrom2D(Vec2 a, Vec2 b, float value) {
    return (a - b).SquaredLength() > value;
}

Vec3 GameUtils::GetAppliedDirection(float degrees, Vec3 vector, Vec3 axis) {
    return Rotation::About(axis, degrees) * vector;
}
Rotation GameUtils::LookAt2D(Vec2 direction) {
    // AngleOf counts from the x axis, but something upright already points to 90. Direction (1, 0)
    // therefore gives 0 - 90 = -90, a quarter turn clockwise.
    return Rotation::About({0, 0, 1}, AngleOf(direction.x, direction.y) - 90);
}
Rotation GameUtils::LookAt3D(Vec3 direction, float offsetX) {
    // Without a direction, Toward would return two axes of zero length.
    if (direction.Normalized() == Vec3{}) return {};
    return Rotation::About({1, 0, 0}, offsetX - 90) * Rotation::Toward(direction);
}
Vec3 GameUtils::LookAt3DVector3(Vec3 direction, float offsetX) {
    return {offsetX, 0, AngleOf(direction.x, direction.z) - 90};
}

// Compares the right axis with the level one it would have without any lean; the height of its tip
// gives the sign. Turned by 30 about z, right is (0.87, 0.5, 0) and level is (1, 0, 0), so the
// result is 30. The clamp keeps rounding from pushing the cosine past 1, where acos has no result.
float GameUtils::GetRoll(const Rotation& turned) {
    const float sign = Sign(turned.up.y);
    const Vec3 ahead{turned.forward.x * sign, 0, turned.forward.z * sign};
    const Vec3 level = Vec3{0, 1, 0}.Cross(ahead).Normalized();
    const float cosine = std::clamp(level.Dot(turned.right), -1.0f, 1.0f);
    return std::acos(cosine) / engine::Degree * Sign(turned.right.y);
}

std::vector<Vec3> GameUtils::GetIntersectionPointsCirvles(Vec3 center1, float radius1, Vec3 center2,
                                                          float radius2) {
    const double r1 = radius1, r2 = radius2;
    const double x = double{center2.x} - center1.x, z = double{center2.z} - center1.z;
    const double distance = std::hypot(x, z);
    // Circles with the same centre end here too, even equal ones, which also avoids dividing by a
    // distance of 0.
    if (distance > r1 + r2 || distance < std::abs(r1 - r2) || distance == 0) return {};
    // The law of cosines gives the angle at center1 between the line to center2 and a meeting
    // point. With both radii 5 and centres 6 apart the cosine is 36 / 60 = 0.6, so the points lie
    // 3 along that line and 4 to either side.
    const double spread =
        std::acos(std::clamp((r1 * r1 - r2 * r2 + distance * distance) / (2 * distance * r1), -1.0, 1.0));
    const double toward = std::atan2(z, x);
    const auto at = [&](double angle) {
        return Vec3{static_cast<float>(center1.x + std::cos(angle) * r1), 0,
                    static_cast<float>(center1.z + std::sin(angle) * r1)};
    };
    if (distance == r1 + r2) return {at(toward)};
    return {at(toward + spread), at(toward - spread)};
}

Vec3 GameUtils::RandomPositionInCircle(float radius) {
    // The root spreads points evenly over the area: a draw of 0.25 gives half the radius, and that
    // inner circle holds a quarter of the area.
    const Vec2 point = RandomDirection() * std::sqrt(RandomRange(0.0f, 1.0f)) * radius;
    return {point.x, 0, point.y};
}
Vec3 GameUtils::RandomPositionInBox(int offset) {
    const int x = RandomRange(-offset, offset + 1);
    return {static_cast<float>(x), 0, static_cast<float>(RandomRange(-offset, offset + 1))};
}
Vec3 GameUtils::RandomCircle(Vec3 center, float radius) {
    const Vec2 point = RandomCircle2D({center.x, center.z}, radius);
    return {point.x, center.y, point.y};
}
Vec2 GameUtils::RandomCircle2D(Vec2 center, float radius) {
    // Each coordinate is drawn between 0 and that of a point on the rim, so the result stays
    // within the circle. A rim coordinate can be negative, and then the range runs downwards from
    // 0.
    const Vec2 corner = RandomDirection() * radius;
    const float x = RandomRange(0.0f, corner.x);
    return center + Vec2{x, RandomRange(0.0f, corner.y)};
}
Vec2 GameUtils::RandomCircleOutline2D(Vec2 center, float radius) {
    return center + RandomDirection() * radius;
}

}  // namespace QX
