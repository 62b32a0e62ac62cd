#pragma once

#include "base/enum_names.h"

namespace QX {

// Items that merge into one another. Numbers are multiples of 30.
enum class ItemCategory : int;
// Every item: the number of its category plus its level, so that the next level is the next number.
// 0 is no item.
enum class ItemType : int;
// The names stand in item_names.h: only who names an item must know them all.
base::EnumNames& EnumNamesOf(ItemCategory);
base::EnumNames& EnumNamesOf(ItemType);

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
bool IsFlowerGardenFixedItem(ItemType type);

}  // namespace DataItem

}  // namespace QX
