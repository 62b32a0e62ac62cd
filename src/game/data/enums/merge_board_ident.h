#pragma once

#include <stdexcept>
#include <string_view>

#include "base/enum_names.h"

namespace QX {

#define MERGE_BOARD_IDENTS(X) \
    X(None, 0)                \
    X(Main, 1)                \
    X(LemonTree, 2)           \
    X(FlowerGarden, 3)        \
    X(Test, 101)              \
    X(Editor1, 1001)
// The boards; LemonTree is the one of the timed event.
BASE_ENUM(MergeBoardIdent, MERGE_BOARD_IDENTS)

// The board of a timed event by the event's key; None for no event and for one without a board of its own.
constexpr MergeBoardIdent BoardOfEvent(std::string_view eventKey) {
    return eventKey == "Lemon" ? MergeBoardIdent::LemonTree : MergeBoardIdent::None;
}

namespace EnumExtensions {

inline bool IsEventBoard(MergeBoardIdent value) {
    switch (value) {
        case MergeBoardIdent::LemonTree:
            return true;
        case MergeBoardIdent::None:
        case MergeBoardIdent::Main:
        case MergeBoardIdent::FlowerGarden:
        case MergeBoardIdent::Test:
        case MergeBoardIdent::Editor1:
            return false;
    }
    throw std::out_of_range("value");
}
constexpr bool IsFlowerGarden(MergeBoardIdent value) {
    return value == MergeBoardIdent::FlowerGarden;
}
constexpr bool IsMainBoard(MergeBoardIdent value) {
    return value == MergeBoardIdent::Main;
}

}  // namespace EnumExtensions

}  // namespace QX
