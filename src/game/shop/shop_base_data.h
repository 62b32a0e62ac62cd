#pragma once

#include <string>
#include <vector>

#include "base/enum_names.h"
#include "game/data/enums/currencies.h"
#include "game/data/tables/shop_rows.h"
#include "game/ui/neighbours.h"

namespace QX {

#define SALE_TYPES(X)     \
    X(None, 0)            \
    X(TimeRefresh, 1)     \
    X(LevelOpen, 2)       \
    X(IncreaseCost, 3)    \
    X(LimitedRepeat, 4)   \
    X(LimitedPurchase, 5) \
    X(EventSale, 6)       \
    X(FlashSale, 7)
// The rules by which an offer is sold.
BASE_ENUM(SaleType, SALE_TYPES)

// One offer, whichever table it stands in. Each lookup makes a new one: a draw may change it.
struct ShopBaseData {
    const ShopRow* shopData = nullptr;
    const Shop_InAppRow* shopInAppData = nullptr;
    std::string Key;
    std::string TabID;
    int Index = 0;
    std::vector<SaleType> SaleTypes;
    std::vector<int> RefreshHours;
    int PurchaseCount = 0;
    int OpenedLevel = 0;
    float Cost_IncreasedMultiple = 0;
    int Cost_IncreasedValue = 0;
    int Cost_MaxValue = 0;
    std::string ItemIcon;
    std::vector<int> ItemRandomChance;
    std::vector<std::string> ItemKey;
    std::vector<int> ItemCount;
    std::vector<int> ItemCountRandom;
    QX::PurchaseType PurchaseType = QX::PurchaseType::None;
    int Cost = 0;
    std::vector<int> OnlyQuestOpened;
    std::vector<int> AfterClearQuest;
    int FlashGrouping = 0;
    int DiscountedRate = 0;
    int LobbyEventPoint = 0;
    std::vector<int> RepeatInfo_LevelCondition;
    int RepeatInfo_Duration = 0;
    int RepeatInfo_Cooltime = 0;
    bool RepeatInfo_OpenOnCooltime = false;
    int LimitedInfo_Cooltime = 0;
    std::string InAppKey;
    std::string SalePriceKey;
    std::string NameKey;
    std::string CellTemplateName;
    float InAppUSD = 0;
    float ShopItemSize = 1;  // of the three places of a row
    bool IsNewItem = false;

    ShopBaseData() = default;
    // Both throw std::invalid_argument when a row names a rule that does not exist.
    explicit ShopBaseData(const ShopRow& row);
    explicit ShopBaseData(const Shop_InAppRow& row);

    bool Has(SaleType type) const;
    // Its goods are drawn from the flash sales.
    bool IsDrawn() const { return ItemKey.empty() || ItemKey.front() == "RandomItem"; }

    void SetSaleTypes(const std::vector<std::string>& texts);
    void SetPurchaseType(std::string_view text);  // "Coins", "Diamonds" ...; any other changes nothing

  private:
    template <class Row>
    void CopyShared(const Row& row);
    void SetHeight();
};

}  // namespace QX
