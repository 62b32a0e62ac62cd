#pragma once

#include <functional>
#include <string>

#include "game/data/enums/item_type.h"

namespace QX {

// What saved records ask the game-data tables. Whoever loads the tables answers, before the first document is
// read. An empty text means that there is no such row.
struct SaveTables {
    static inline std::function<std::string(const std::string& shopKey)> TabOfOffer;
    static inline std::function<std::string(ItemCategory category)> NameKeyOfCategory;
};

}  // namespace QX
