/*
 * Looks up how much of a balance an item stands for, with one table per category whose length is
 * the highest level it knows.
 */
#include "game/data/economy/calc_item.h"

#include <array>

namespace QX::CalcItem {

namespace {

template <std::size_t Levels>
int AmountOf(ItemType type, ItemCategory category, const std::array<int, Levels>& amounts) {
    const auto level = static_cast<std::size_t>(DataItem::GetLevel(type));
    // The level is checked before the table is read. An energy item of level 3 gives 15; level 6
    // lies past the five entries and gives 0.
    if (DataItem::GetCategory(type) != category || level < 1 || level > Levels) return 0;
    return amounts[level - 1];
}

}  // namespace

int GetGold(ItemType type) {
    return AmountOf(type, ItemCategory::Gold, std::array{1, 3, 8, 20, 50, 120});
}
int GetExp(ItemType type) {
    return AmountOf(type, ItemCategory::XP, std::array{1, 3, 8, 20, 50});
}
int GetJewel(ItemType type) {
    return AmountOf(type, ItemCategory::Jewel, std::array{1, 3, 8, 20});
}
int GetEnergy(ItemType type) {
    return AmountOf(type, ItemCategory::Energy, std::array{1, 6, 15, 40, 100});
}
int GetHalloweenExp(ItemType type) {
    return AmountOf(type, ItemCategory::HalloweenXP, std::array{1, 3, 8, 20, 50});
}

}  // namespace QX::CalcItem
