#pragma once

#include <compare>
#include <span>
#include <string>
#include <vector>

#include "base/enum_names.h"
#include "engine/draw/math.h"
#include "game/data/board_size.h"

namespace QX {

#define AREA_TYPES(X)               \
    X(NearHorizontalAndVertical, 0) \
    X(Near1x1, 1)                   \
    X(Near3x3, 2)
// Which cells around a cell are meant.
BASE_ENUM(AreaType, AREA_TYPES)

// A way from one cell to another.
struct Offset {
    int x = 0;
    int y = 0;

    constexpr bool operator==(const Offset&) const = default;
    constexpr Offset operator+(Offset other) const { return {x + other.x, y + other.y}; }
};

// A cell of a board: its column and its row, (0, 0) at the upper left.
struct Coord {
    int x = 0;
    int y = 0;

    static const Coord Invalid;
    static const Coord Zero;

    constexpr bool operator==(const Coord&) const = default;
    constexpr bool IsOnBoard() const {
        return x >= 0 && x < Define::BoardCol && y >= 0 && y < Define::BoardRow;
    }
    static constexpr int SqrMagnitude(Coord a, Coord b) {
        return (a.x - b.x) * (a.x - b.x) + (a.y - b.y) * (a.y - b.y);
    }
    constexpr Coord operator+(Offset offset) const { return {x + offset.x, y + offset.y}; }
    std::string ToString() const;
    constexpr engine::Vec2 ToVector2() const { return {static_cast<float>(x), static_cast<float>(y)}; }

    // One number for each cell of a board, and back.
    constexpr int GetHashCode() const { return y | x << 16; }
    static constexpr Coord FromHashCode(int hash) { return {hash >> 16, hash & 0xFFFF}; }
    // Numbers in pairs, each a row and a column.
    static std::vector<Coord> FromArrayYX(std::span<const int> numbers);

    // The cells around this one, without it, in the order in which they are tried: it decides where new
    // items land. The lists are made once and stay valid for good.
    const std::vector<Coord>& GetNear(AreaType area) const;  // throws std::invalid_argument
    const std::vector<Coord>& GetNear1x1() const { return GetNearRange(1); }
    const std::vector<Coord>& GetNear3x3() const { return GetNearRange(3); }
    const std::vector<Coord>& GetBoosterArea() const { return GetNearRange(1); }
    const std::vector<Coord>& GetNearAll() const { return GetNearRange(9); }
    const std::vector<Coord>& GetNearRange(int range) const;
    const std::vector<Coord>& GetNearHorizontalAndVertical() const;  // those that share a side
};

inline constexpr Coord Coord::Invalid{-1, -1};
inline constexpr Coord Coord::Zero{0, 0};

}  // namespace QX
