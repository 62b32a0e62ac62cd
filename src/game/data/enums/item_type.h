#pragma once

#include "base/enum_names.h"
#include "game/data/enums/item_type_list.h"

namespace QX {

#define ITEM_CATEGORY_ENTRY(X, name, number, levels) X(name, number)
#define ITEM_CATEGORY_LIST(X) ITEM_CATEGORIES(ITEM_CATEGORY_ENTRY, X)
// Items that merge into one another. Numbers are multiples of 30.
BASE_ENUM(ItemCategory, ITEM_CATEGORY_LIST)

#define ITEM_TYPE_ENTRIES(X, name, number, levels) ITEM_LEVELS_##levels(X, name, number)
#define ITEM_TYPE_LIST(X) ITEM_CATEGORIES(ITEM_TYPE_ENTRIES, X)
// Every item: the number of its category plus its level, so that the next level is the next number.
// 0 is no item.
BASE_ENUM(ItemType, ITEM_TYPE_LIST)

namespace DataItem {

inline constexpr int LevelsPerCategory = 30;

constexpr ItemCategory GetCategory(ItemType type) {
    return static_cast<ItemCategory>(static_cast<int>(type) / LevelsPerCategory * LevelsPerCategory);
}
constexpr int GetLevel(ItemType type) {
    return static_cast<int>(type) % LevelsPerCategory;
}
constexpr ItemType TypeOf(ItemCategory category, int level) {
    return static_cast<ItemType>(static_cast<int>(category) + level);
}
// The type of the next level, whether there is such an item or not.
constexpr ItemType NextLevel(ItemType type) {
    return static_cast<ItemType>(static_cast<int>(type) + 1);
}

// The flowers that the garden's own bag holds.
constexpr bool IsFlowerGardenItem(ItemType type) {
    return static_cast<int>(type) >= 33000 && static_cast<int>(type) <= 65999;
}
// What the garden's sources stand on their fixed places.
constexpr bool IsFlowerGardenFixedItem(ItemType type) {
    const ItemCategory category = GetCategory(type);
    return category == ItemCategory::Flower_Water_Product || category == ItemCategory::Flower_Soil_Product ||
           category == ItemCategory::Flower_pot_Product || category == ItemCategory::Flower_light_Product;
}

}  // namespace DataItem

}  // namespace QX
