/*
 * Finds what a resource item is worth. Each getter hands its category and a table of amounts to
 * AmountOf, which uses the item's level as the place in it.
 */
#include "game/data/calc_item.h"

#include <array>

#include "game/data/enums/item_names.h"

namespace QX {

namespace {

template <std::size_t Levels>
int AmountOf(ItemType type, ItemCategory category, const std::array<int, Levels>& amounts) {
    if (DataItem::GetCategory(type) != category) return 0;
    const auto level = static_cast<std::size_t>(DataItem::GetLevel(type));
    // Levels count from 1: a gold item of level 4 takes amounts[3], 20. Level 0, or a negative one
    // made huge by the cast, gives 0.
    return level >= 1 && level <= Levels ? amounts[level - 1] : 0;
}

}  // namespace

int CalcItem::GetGold(ItemType type) {
    return AmountOf(type, ItemCategory::Gold, std::array{1, 3, 8, 20, 50, 120});
}
int CalcItem::GetExp(ItemType type) {
    return AmountOf(type, ItemCategory::XP, std::array{1, 3, 8, 20, 50});
}
int CalcItem::GetJewel(ItemType type) {
    return AmountOf(type, ItemCategory::Jewel, std::array{1, 3, 8, 20});
}
int CalcItem::GetEnergy(ItemType type) {
    return AmountOf(type, ItemCategory::Energy, std::array{1, 6, 15, 40, 100});
}
int CalcItem::GetHalloweenExp(ItemType type) {
    return AmountOf(type, ItemCategory::HalloweenXP, std::array{1, 3, 8, 20, 50});
}

}  // namespace QX
