#pragma once

#include "base/enum_names.h"

namespace QX {

#define TOP_UI_TYPES(X) \
    X(Empty, 0)         \
    X(Level, 2)         \
    X(Energy, 4)        \
    X(Coin, 8)          \
    X(Jewel, 16)        \
    X(Setting, 32)      \
    X(All, 62)
// Parts of the top bar. They can be joined.
BASE_ENUM(TopUIType, TOP_UI_TYPES)

constexpr TopUIType operator|(TopUIType a, TopUIType b) {
    return static_cast<TopUIType>(static_cast<int>(a) | static_cast<int>(b));
}
constexpr bool Has(TopUIType parts, TopUIType part) {
    return (static_cast<int>(parts) & static_cast<int>(part)) != 0;
}

}  // namespace QX
