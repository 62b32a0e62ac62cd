#pragma once

#include <algorithm>
#include <cmath>
#include <numbers>

// Plain values of the flat world: y points up everywhere, angles are radians, counter-clockwise.
namespace engine {

struct Vec2 {
    float x = 0;
    float y = 0;

    constexpr bool operator==(const Vec2&) const = default;
    constexpr Vec2 operator+(Vec2 other) const { return {x + other.x, y + other.y}; }
    constexpr Vec2 operator-(Vec2 other) const { return {x - other.x, y - other.y}; }
    constexpr Vec2 operator-() const { return {-x, -y}; }
    constexpr Vec2 operator*(float factor) const { return {x * factor, y * factor}; }
    constexpr Vec2 operator/(float divisor) const { return {x / divisor, y / divisor}; }
    // Component by component, as sizes and scales need it.
    constexpr Vec2 operator*(Vec2 other) const { return {x * other.x, y * other.y}; }
    constexpr Vec2 operator/(Vec2 other) const { return {x / other.x, y / other.y}; }
    constexpr Vec2& operator+=(Vec2 other) { return *this = *this + other; }
    constexpr Vec2& operator-=(Vec2 other) { return *this = *this - other; }
    constexpr Vec2& operator*=(float factor) { return *this = *this * factor; }

    float Length() const { return std::hypot(x, y); }
    constexpr float SquaredLength() const { return x * x + y * y; }
    Vec2 Normalized() const {
        const float length = Length();
        return length > 0 ? *this / length : Vec2{};
    }
};

constexpr Vec2 operator*(float factor, Vec2 vector) {
    return vector * factor;
}
constexpr float Cross(Vec2 a, Vec2 b) {
    return a.x * b.y - a.y * b.x;
}
inline float Distance(Vec2 a, Vec2 b) {
    return (a - b).Length();
}
constexpr float Lerp(float from, float to, float share) {
    return from + (to - from) * share;
}
constexpr Vec2 Lerp(Vec2 from, Vec2 to, float share) {
    return from + (to - from) * share;
}

constexpr float Degree = std::numbers::pi_v<float> / 180;  // in radians

// An upright rectangle; (x, y) is its lower left corner.
struct Rect {
    float x = 0;
    float y = 0;
    float width = 0;
    float height = 0;

    static constexpr Rect FromCorners(Vec2 min, Vec2 max) {
        return {min.x, min.y, max.x - min.x, max.y - min.y};
    }
    // The rectangle of a size whose pivot (0..1 of the size) stands on the origin.
    static constexpr Rect Around(Vec2 size, Vec2 pivot = {0.5f, 0.5f}) {
        return {-size.x * pivot.x, -size.y * pivot.y, size.x, size.y};
    }

    constexpr bool operator==(const Rect&) const = default;
    constexpr Vec2 Min() const { return {x, y}; }
    constexpr Vec2 Max() const { return {x + width, y + height}; }
    constexpr Vec2 Size() const { return {width, height}; }
    constexpr Vec2 Center() const { return {x + width / 2, y + height / 2}; }
    constexpr bool Empty() const { return width <= 0 || height <= 0; }
    // The upper and right edges are outside, so that neighbours never share a point.
    constexpr bool Contains(Vec2 point) const {
        return point.x >= x && point.y >= y && point.x < x + width && point.y < y + height;
    }
    constexpr bool Overlaps(const Rect& other) const {
        return x < other.x + other.width && other.x < x + width && y < other.y + other.height &&
               other.y < y + height;
    }
    // The common part; an empty rectangle when there is none.
    constexpr Rect Intersection(const Rect& other) const {
        const Vec2 min{std::max(x, other.x), std::max(y, other.y)};
        const Vec2 max{std::min(x + width, other.x + other.width),
                       std::min(y + height, other.y + other.height)};
        return {min.x, min.y, std::max(0.0f, max.x - min.x), std::max(0.0f, max.y - min.y)};
    }
    constexpr Rect Grown(float margin) const {
        return {x - margin, y - margin, width + 2 * margin, height + 2 * margin};
    }
};

// Straight (not premultiplied) colour, each part 0..1.
struct Color {
    float r = 1;
    float g = 1;
    float b = 1;
    float a = 1;

    static constexpr Color White() { return {}; }
    static constexpr Color Black() { return {0, 0, 0, 1}; }
    static constexpr Color Clear() { return {0, 0, 0, 0}; }
    // 0xRRGGBB
    static constexpr Color FromRgb(unsigned rgb, float alpha = 1) {
        return {static_cast<float>(rgb >> 16 & 255) / 255, static_cast<float>(rgb >> 8 & 255) / 255,
                static_cast<float>(rgb & 255) / 255, alpha};
    }

    constexpr bool operator==(const Color&) const = default;
    constexpr Color operator*(Color other) const {
        return {r * other.r, g * other.g, b * other.b, a * other.a};
    }
    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
};

constexpr Color Lerp(Color from, Color to, float share) {
    return {Lerp(from.r, to.r, share), Lerp(from.g, to.g, share), Lerp(from.b, to.b, share),
            Lerp(from.a, to.a, share)};
}

// Moves, turns, scales and shears: point -> right * point.x + up * point.y + origin.
// `parent * child` applies the child first.
struct Affine {
    Vec2 right{1, 0};
    Vec2 up{0, 1};
    Vec2 origin{0, 0};

    static constexpr Affine Translation(Vec2 offset) { return {{1, 0}, {0, 1}, offset}; }
    static constexpr Affine Scaling(Vec2 scale) { return {{scale.x, 0}, {0, scale.y}, {0, 0}}; }
    static Affine Rotation(float radians) { return From({0, 0}, radians, {1, 1}); }
    static Affine From(Vec2 position, float radians, Vec2 scale) {
        const float c = std::cos(radians);
        const float s = std::sin(radians);
        return {{c * scale.x, s * scale.x}, {-s * scale.y, c * scale.y}, position};
    }

    constexpr bool operator==(const Affine&) const = default;
    constexpr Vec2 operator*(Vec2 point) const { return Direction(point) + origin; }
    constexpr Affine operator*(const Affine& child) const {
        return {Direction(child.right), Direction(child.up), *this * child.origin};
    }
    // Like a point, but without the move.
    constexpr Vec2 Direction(Vec2 vector) const { return right * vector.x + up * vector.y; }
    constexpr float Determinant() const { return Cross(right, up); }
    constexpr bool Upright() const { return right.y == 0 && up.x == 0; }
    Vec2 Scale() const { return {right.Length(), up.Length()}; }
    // Flattened transforms (a scale of zero) have no way back: they give the identity.
    constexpr Affine Inverse() const {
        const float determinant = Determinant();
        if (determinant == 0) return {};
        const Vec2 inverseRight = Vec2{up.y, -right.y} / determinant;
        const Vec2 inverseUp = Vec2{-up.x, right.x} / determinant;
        return {inverseRight, inverseUp, -(inverseRight * origin.x + inverseUp * origin.y)};
    }
    // The smallest upright rectangle around a transformed one.
    constexpr Rect Bounds(const Rect& rect) const {
        const Vec2 corner = *this * rect.Min();
        const Vec2 a = right * rect.width;
        const Vec2 b = up * rect.height;
        const Vec2 min{std::min(0.0f, a.x) + std::min(0.0f, b.x), std::min(0.0f, a.y) + std::min(0.0f, b.y)};
        const Vec2 max{std::max(0.0f, a.x) + std::max(0.0f, b.x), std::max(0.0f, a.y) + std::max(0.0f, b.y)};
        return Rect::FromCorners(corner + min, corner + max);
    }
};

}  // namespace engine
