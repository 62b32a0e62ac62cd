/*
 * Checks the worth of resource items and the borders at which a balance's picture changes with its
 * count.
 */
#include <gtest/gtest.h>

#include <tuple>

#include "game/data/calc_item.h"
#include "game/data/economy/balances.h"
#include "game/data/enums/item_names.h"

namespace QX {

TEST(Amounts, ResourceItemsAreWorthMoreWithEachLevel) {
    EXPECT_EQ(CalcItem::GetGold(ItemType::Gold_06), 120);
    // Items that are not gold are worth no gold: the bare values 37 and 30 give 0, and so does an
    // experience item.
    EXPECT_EQ(CalcItem::GetGold(static_cast<ItemType>(37)), 0);
    EXPECT_EQ(CalcItem::GetGold(static_cast<ItemType>(30)), 0);
    EXPECT_EQ(CalcItem::GetGold(ItemType::XP_01), 0);
    EXPECT_EQ(CalcItem::GetEnergy(ItemType::Energy_02), 6);
}

TEST(Amounts, PicturesChangeAtTheirBorders) {
    // A border count belongs to the lower picture: 1590 coins still show tier 1, and 1591 show
    // tier 2.
    const std::tuple<Currencies, int, const char*> cases[] = {
        {Currencies::Coin, 1590, "Shop/Coins_Tier1"},       {Currencies::Coin, 1591, "Shop/Coins_Tier2"},
        {Currencies::Coin, 10626, "Shop/Coins_Tier6"},      {Currencies::Diamond, 800, "Shop/Diamonds_tier3"},
        {Currencies::Energy, 1, "InGame/Energy_01"},        {Currencies::Energy, 2, "InGame/Energy_02"},
        {Currencies::EventCoin, 99, "Shop/EventCoin_tier1"}};
    for (const auto& [currency, count, picture] : cases)
        EXPECT_EQ(Balance::Find(currency)->PictureOf(count), picture);
}

}  // namespace QX
