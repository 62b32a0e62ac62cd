/*
 * Lists the members of the shop's offers, of the flash sale goods and of two tables of named
 * settings, each as a name with a pointer to the field. No values are handled here; the declared
 * type of a field decides what its name can hold. The functions of shop_tabs.cpp later search the
 * two offer tables by some of these fields.
 */
#include "game/data/tables/shop_rows.h"

namespace QX {

// PlaceOf takes TabID and LimitedInfo_Cooltime from a row. Shop_InAppRow has both under the same
// names and types, so it can answer for either table. Underscored names such as
// Cost_IncreasedValue are flat fields, not members of a nested struct.
void ShopRow::Members(base::MembersOf<ShopRow>& list) {
    list.Add("Index", &ShopRow::Index)
        .Add("FlashGrouping", &ShopRow::FlashGrouping)
        .Add("PurchaseCount", &ShopRow::PurchaseCount)
        .Add("OpenedLevel", &ShopRow::OpenedLevel)
        .Add("Cost_IncreasedValue", &ShopRow::Cost_IncreasedValue)
        .Add("Cost_MaxValue", &ShopRow::Cost_MaxValue)
        .Add("LimitedInfo_Cooltime", &ShopRow::LimitedInfo_Cooltime)
        .Add("Cost", &ShopRow::Cost)
        .Add("LobbyEventPoint", &ShopRow::LobbyEventPoint)
        .Add("Cost_IncreasedMultiple", &ShopRow::Cost_IncreasedMultiple)
        .Add("Key", &ShopRow::Key)
        .Add("TabID", &ShopRow::TabID)
        .Add("ItemIcon", &ShopRow::ItemIcon)
        .Add("PurchaseType", &ShopRow::PurchaseType)
        .Add("PrefabName", &ShopRow::PrefabName)
        .Add("NameKey", &ShopRow::NameKey)
        .Add("DescKey", &ShopRow::DescKey)
        .Add("RefreshHours", &ShopRow::RefreshHours)
        .Add("AfterClearQuest", &ShopRow::AfterClearQuest)
        .Add("ItemRandomChance", &ShopRow::ItemRandomChance)
        .Add("ItemCount", &ShopRow::ItemCount)
        .Add("ItemCountRandom", &ShopRow::ItemCountRandom)
        .Add("SaleTypes", &ShopRow::SaleTypes)
        .Add("ItemKey", &ShopRow::ItemKey);
}

// GetDataByProductId searches by InAppKey, and TotalUSD adds up InAppUSD, a float, so sums are
// subject to rounding. StartDate and EndDate are lists of ints here, not single numbers as in
// LobbyEventShopRow.
void Shop_InAppRow::Members(base::MembersOf<Shop_InAppRow>& list) {
    list.Add("RepeatInfo_OpenOnCooltime", &Shop_InAppRow::RepeatInfo_OpenOnCooltime)
        .Add("Index", &Shop_InAppRow::Index)
        .Add("RepeatInfo_Duration", &Shop_InAppRow::RepeatInfo_Duration)
        .Add("RepeatInfo_Cooltime", &Shop_InAppRow::RepeatInfo_Cooltime)
        .Add("LimitedInfo_Cooltime", &Shop_InAppRow::LimitedInfo_Cooltime)
        .Add("OpenedLevel", &Shop_InAppRow::OpenedLevel)
        .Add("DiscountedRate", &Shop_InAppRow::DiscountedRate)
        .Add("LobbyEventPoint", &Shop_InAppRow::LobbyEventPoint)
        .Add("InAppUSD", &Shop_InAppRow::InAppUSD)
        .Add("Key", &Shop_InAppRow::Key)
        .Add("TabID", &Shop_InAppRow::TabID)
        .Add("ItemIcon", &Shop_InAppRow::ItemIcon)
        .Add("PurchaseType", &Shop_InAppRow::PurchaseType)
        .Add("InAppKey", &Shop_InAppRow::InAppKey)
        .Add("SalePriceKey", &Shop_InAppRow::SalePriceKey)
        .Add("NameKey", &Shop_InAppRow::NameKey)
        .Add("DescKey", &Shop_InAppRow::DescKey)
        .Add("PrefabName", &Shop_InAppRow::PrefabName)
        .Add("ShopKey_Second", &Shop_InAppRow::ShopKey_Second)
        .Add("RepeatInfo_LevelCondition", &Shop_InAppRow::RepeatInfo_LevelCondition)
        .Add("OnlyQuestOpened", &Shop_InAppRow::OnlyQuestOpened)
        .Add("AfterClearQuest", &Shop_InAppRow::AfterClearQuest)
        .Add("StartDate", &Shop_InAppRow::StartDate)
        .Add("EndDate", &Shop_InAppRow::EndDate)
        .Add("ItemCount", &Shop_InAppRow::ItemCount)
        .Add("SaleTypes", &Shop_InAppRow::SaleTypes)
        .Add("ItemKey", &Shop_InAppRow::ItemKey);
}

// The two costs are independent entries, so one row can be sold for either currency or for both:
// CoinCost 50 with DiamondCost 0 means coins only.
void FlashSaleRow::Members(base::MembersOf<FlashSaleRow>& list) {
    list.Add("AppearStartLevel", &FlashSaleRow::AppearStartLevel)
        .Add("AppearMaxLevel", &FlashSaleRow::AppearMaxLevel)
        .Add("CoinCost", &FlashSaleRow::CoinCost)
        .Add("DiamondCost", &FlashSaleRow::DiamondCost)
        .Add("GroupIndex", &FlashSaleRow::GroupIndex)
        .Add("Key", &FlashSaleRow::Key)
        .Add("ItemKey", &FlashSaleRow::ItemKey)
        .Add("TabID", &FlashSaleRow::TabID);
}

// Var_1 to Var_3 differ in type from their namesakes in Game_BaseRow: here they are a list of
// strings, a list of ints and a single int.
void Shop_BaseRow::Members(base::MembersOf<Shop_BaseRow>& list) {
    list.Add("Var_0", &Shop_BaseRow::Var_0)
        .Add("Var_1", &Shop_BaseRow::Var_1)
        .Add("Var_2", &Shop_BaseRow::Var_2)
        .Add("Var_3", &Shop_BaseRow::Var_3)
        .Add("Key", &Shop_BaseRow::Key);
}

// Here Var_1 is the single int, Var_2 the list of strings and Var_3 the list of ints. Code that
// reads a setting from one of these two tables therefore cannot simply be pointed at the other.
void Game_BaseRow::Members(base::MembersOf<Game_BaseRow>& list) {
    list.Add("Var_0", &Game_BaseRow::Var_0)
        .Add("Var_1", &Game_BaseRow::Var_1)
        .Add("Var_2", &Game_BaseRow::Var_2)
        .Add("Var_3", &Game_BaseRow::Var_3)
        .Add("Key", &Game_BaseRow::Key);
}

}  // namespace QX
