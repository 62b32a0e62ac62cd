#include <gtest/gtest.h>

#include "game/data/calc_item.h"
#include "game/data/data_currencies.h"

namespace QX {

TEST(Amounts, ResourceItemsAreWorthMoreWithEachLevel) {
    EXPECT_EQ(CalcItem::GetGold(ItemType::Gold_06), 120);
    EXPECT_EQ(CalcItem::GetGold(static_cast<ItemType>(37)), 0);
    EXPECT_EQ(CalcItem::GetGold(static_cast<ItemType>(30)), 0);
    EXPECT_EQ(CalcItem::GetGold(ItemType::XP_01), 0);
    EXPECT_EQ(CalcItem::GetEnergy(ItemType::Energy_02), 6);
}

TEST(Amounts, PicturesChangeAtTheirBorders) {
    EXPECT_EQ(DataCurrencies::GetCoinShopIcon(1590), "Coins_Tier1");
    EXPECT_EQ(DataCurrencies::GetCoinShopIcon(1591), "Coins_Tier2");
    EXPECT_EQ(DataCurrencies::GetCoinShopIcon(10626), "Coins_Tier6");
    EXPECT_EQ(DataCurrencies::GetDiamondShopIcon(800), "Diamonds_tier3");
    EXPECT_EQ(DataCurrencies::GetEnergyIcon(1), ItemType::Energy_01);
    EXPECT_EQ(DataCurrencies::GetEnergyIcon(2), ItemType::Energy_02);
    EXPECT_EQ(DataCurrencies::GetDiamondIcon(9), ItemType::Jewel_04);
    EXPECT_EQ(DataCurrencies::GetCoinIcon(3), ItemType::Gold_01);
    EXPECT_EQ(DataCurrencies::GetCoinIcon(121), ItemType::Gold_06);
}

}  // namespace QX
