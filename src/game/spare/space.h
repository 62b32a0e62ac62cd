#pragma once

#include <vector>

#include "engine/draw/math.h"

namespace QX {

// A point or a way in space: y points up, x and z span the ground.
struct Vec3 {
    float x = 0, y = 0, z = 0;

    constexpr bool operator==(const Vec3&) const = default;
    constexpr Vec3 operator+(Vec3 other) const { return {x + other.x, y + other.y, z + other.z}; }
    constexpr Vec3 operator-(Vec3 other) const { return {x - other.x, y - other.y, z - other.z}; }
    constexpr Vec3 operator*(float factor) const { return {x * factor, y * factor, z * factor}; }
    constexpr float Dot(Vec3 other) const { return x * other.x + y * other.y + z * other.z; }
    constexpr Vec3 Cross(Vec3 other) const {
        return {y * other.z - z * other.y, z * other.x - x * other.z, x * other.y - y * other.x};
    }
    Vec3 Normalized() const;
};

// Where the three axes point after a turn. `second * first` turns by the first one first.
struct Rotation {
    Vec3 right{1, 0, 0}, up{0, 1, 0}, forward{0, 0, 1};

    static Rotation About(Vec3 axis, float degrees);
    static Rotation Toward(Vec3 forward, Vec3 up = {0, 1, 0});
    constexpr Vec3 operator*(Vec3 vector) const {
        return right * vector.x + up * vector.y + forward * vector.z;
    }
    constexpr Rotation operator*(const Rotation& first) const {
        return {*this * first.right, *this * first.up, *this * first.forward};
    }
};

// Angles in degrees, random places and circles, on the ground or, with 2D in the name, on the screen's plane.
namespace GameUtils {

float GetAngle1802D(engine::Vec2 start, engine::Vec2 end);  // -180 to 180
float GetAngle180(Vec3 start, Vec3 end);
float GetAngle90(Vec3 start, Vec3 end);  // folded into -90 to 90: left and right look alike

// Whether the SQUARE of their distance is greater than the value.
bool IsFarFrom(Vec3 a, Vec3 b, float value);
bool IsFarFrom2D(engine::Vec2 a, engine::Vec2 b, float value);

Vec3 GetAppliedDirection(float degrees, Vec3 vector, Vec3 axis);
// The turns that let something upright point into a direction.
Rotation LookAt2D(engine::Vec2 direction);
Rotation LookAt3D(Vec3 direction, float offsetX);     // none for no direction
Vec3 LookAt3DVector3(Vec3 direction, float offsetX);  // as degrees about the three axes
float GetRoll(const Rotation& turned);                // how far it leans to the side

// Where two circles on the ground meet: two points, one when they just touch, none when they are apart or
// one lies within the other.
std::vector<Vec3> GetIntersectionPointsCirvles(Vec3 center1, float radius1, Vec3 center2, float radius2);

Vec3 RandomPositionInCircle(float radius);     // around (0, 0, 0)
Vec3 RandomPositionInBox(int offset);          // whole numbers from -offset to offset
Vec3 RandomCircle(Vec3 center, float radius);  // denser towards the centre
engine::Vec2 RandomCircle2D(engine::Vec2 center, float radius);
engine::Vec2 RandomCircleOutline2D(engine::Vec2 center, float radius);

}  // namespace GameUtils

}  // namespace QX
