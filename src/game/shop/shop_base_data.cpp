/*
 * Turns a row of either shop table into one ShopBaseData, so that the rest of the shop need not
 * care where an offer comes from. Each constructor copies the columns both tables share through
 * CopyShared, then those of its own table, and sets the size of the cell last. Texts for sale
 * rules and currencies become enum values on the way; an unknown rule throws, an unknown currency
 * is ignored.
 */
#include "game/shop/shop_base_data.h"

#include <algorithm>
#include <array>

#include "game/util/enum_helper.h"

namespace QX {

template <class Row>
void ShopBaseData::CopyShared(const Row& row) {
    Key = row.Key;
    TabID = row.TabID;
    Index = row.Index;
    // Key has to be set by now, as the exception thrown for an unknown rule names the offer by it.
    SetSaleTypes(row.SaleTypes);
    OpenedLevel = row.OpenedLevel;
    ItemIcon = row.ItemIcon;
    ItemKey = row.ItemKey;
    ItemCount = row.ItemCount;
    SetPurchaseType(row.PurchaseType);
    AfterClearQuest = row.AfterClearQuest;
    LobbyEventPoint = row.LobbyEventPoint;
    LimitedInfo_Cooltime = row.LimitedInfo_Cooltime;
    NameKey = row.NameKey;
    CellTemplateName = row.PrefabName;
}

// Keeps a pointer to the row, not a copy, so the row must outlive the offer.
ShopBaseData::ShopBaseData(const ShopRow& row) : shopData(&row) {
    CopyShared(row);
    RefreshHours = row.RefreshHours;
    PurchaseCount = row.PurchaseCount;
    Cost_IncreasedMultiple = row.Cost_IncreasedMultiple;
    Cost_IncreasedValue = row.Cost_IncreasedValue;
    Cost_MaxValue = row.Cost_MaxValue;
    ItemRandomChance = row.ItemRandomChance;
    ItemCountRandom = row.ItemCountRandom;
    Cost = row.Cost;
    FlashGrouping = row.FlashGrouping;
    // Needs CellTemplateName, which CopyShared has filled from the row.
    SetHeight();
}

// The size starts at 0 here and at 1 for the other table, and SetHeight changes it only for the
// templates it lists. So an offer with the plain UIItem_Shop cell has size 0 from this table and 1
// from the other, while UIItem_Shop2 gives 1.5 in both.
ShopBaseData::ShopBaseData(const Shop_InAppRow& row) : shopInAppData(&row), ShopItemSize(0) {
    CopyShared(row);
    OnlyQuestOpened = row.OnlyQuestOpened;
    DiscountedRate = row.DiscountedRate;
    RepeatInfo_LevelCondition = row.RepeatInfo_LevelCondition;
    RepeatInfo_Duration = row.RepeatInfo_Duration;
    RepeatInfo_Cooltime = row.RepeatInfo_Cooltime;
    RepeatInfo_OpenOnCooltime = row.RepeatInfo_OpenOnCooltime;
    InAppKey = row.InAppKey;
    SalePriceKey = row.SalePriceKey;
    InAppUSD = row.InAppUSD;
    SetHeight();
}

bool ShopBaseData::Has(SaleType type) const {
    return std::ranges::find(SaleTypes, type) != SaleTypes.end();
}

// Replaces the old rules instead of adding to them. An empty list is allowed and leaves an offer
// without rules.
void ShopBaseData::SetSaleTypes(const std::vector<std::string>& texts) {
    SaleTypes.clear();
    for (const std::string& text : texts) {
        // The name is compared with the text afterwards: should "3" be read as IncreaseCost, the
        // two differ and the row is refused.
        const auto type = base::EnumFromText<SaleType>(text);
        // Digits and "None" are no names of rules.
        if (!type || *type == SaleType::None || base::NameOf(*type) != text)
            throw std::invalid_argument("offer " + Key + " has no such sale type: \"" + text + "\"");
        SaleTypes.push_back(*type);
    }
}

// These are the tables' own words and not the enum's names: "IA" stands for InApp and "Coins" for
// Coin. In a new offer an unknown text leaves the type at None, which ShopManager refuses to sell.
void ShopBaseData::SetPurchaseType(std::string_view text) {
    using Type = QX::PurchaseType;
    constexpr std::array<std::pair<std::string_view, Type>, 5> names{{{"Free", Type::Free},
                                                                      {"Coins", Type::Coin},
                                                                      {"Diamonds", Type::Diamond},
                                                                      {"IA", Type::InApp},
                                                                      {"AD", Type::AD}}};
    for (const auto& [name, type] : names)
        if (name == text) PurchaseType = type;
}

void ShopBaseData::SetHeight() {
    if (CellTemplateName.empty()) CellTemplateName = "UIItem_Shop";
    constexpr std::array<std::pair<std::string_view, float>, 5> wide{{{"UIItem_ShopLimitedTime", 3.0f},
                                                                      {"UIItem_ShopExpandBoard", 3.0f},
                                                                      {"UIItem_ShopExpandEventBoard", 3.0f},
                                                                      {"UIItem_ShopEnergyBooster", 2.0f},
                                                                      {"UIItem_Shop2", 1.5f}}};
    for (const auto& [name, size] : wide)
        if (name == CellTemplateName) ShopItemSize = size;
}

}  // namespace QX
