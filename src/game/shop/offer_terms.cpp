/*
 * Answers the questions around a purchase: how often, at what price, whether the offer still
 * stands and whether its goods can be given. The offer passed in may be an older copy, so the
 * table and the player's records are read again where they decide.
 */
#include "game/shop/offer_terms.h"

#include <algorithm>
#include <cmath>

#include "game/data/economy/reward.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/shop_local.h"
#include "game/data/save/user_data.h"
#include "game/shop/data_shop.h"
#include "game/util/debug.h"

namespace QX::DataShop {

int GetPurchasableCount(UserData& user, const std::string& shopKey) {
    const auto data = GetData(shopKey);
    if (!data) return 0;
    // A PurchaseCount below 1 sets no limit, and the answer is then one. With a limit of 3 and 2
    // bought, 1 remains; it does not fall below 0.
    if (data->PurchaseCount < 1) return 1;
    return std::max(0, data->PurchaseCount - user.Shop->GetPurchaseCount(shopKey));
}
bool IsPurchasable(UserData& user, const ShopBaseData& data) {
    if (data.PurchaseCount > 0 && GetPurchasableCount(user, data.Key) < 1) return false;
    return !data.Has(SaleType::LimitedPurchase) ||
           !user.Shop->CheckLimitedPurchase(data.Key, data.LimitedInfo_Cooltime);
}

float GetCost(UserData& user, const ShopBaseData& data) {
    const auto row = GetData(data.Key);
    // The price of a flash sale belongs to its draw and stands in the offer; for others the table
    // is preferred to the copy.
    const int base = data.Has(SaleType::FlashSale) || !row ? data.Cost : row->Cost;
    if (!row || !row->Has(SaleType::IncreaseCost)) return static_cast<float>(base);
    const int count = user.Shop->GetPurchaseCount(data.Key);
    // A fixed step goes before a multiple. From 100, after two purchases, a step of 50 gives 200
    // and a multiple of 1.5 gives 225. A Cost_MaxValue of 0 sets no cap.
    double price = row->Cost_IncreasedValue >= 1
                       ? base + static_cast<double>(count) * row->Cost_IncreasedValue
                       : std::trunc(base * std::pow(static_cast<double>(row->Cost_IncreasedMultiple), count));
    if (row->Cost_MaxValue != 0) price = std::min<double>(price, row->Cost_MaxValue);
    return static_cast<float>(std::max(price, 0.0));
}

// The view may be older than the shop: another draw, another price, an event that is over.
bool IsStillOffered(UserData& user, const ShopBaseData& data) {
    if (IsEventSaleTab(data.TabID) && !user.EventDataLocal->IsProgress()) return false;
    auto now = GetData(data.Key);
    if (!now) return false;
    if (!now->Has(SaleType::FlashSale) || !now->IsDrawn()) return true;
    // SetDrawn finds the board by the tab, so it must look where the view's offer was filled.
    now->TabID = data.TabID;
    return SetDrawn(user, *now) && now->ItemKey == data.ItemKey && now->Cost == data.Cost &&
           now->PurchaseType == data.PurchaseType;
}

bool CanProvide(const ShopBaseData& data) {
    // Each key needs its count, though more counts than keys do no harm.
    const bool canAll = data.ItemCount.size() >= data.ItemKey.size() &&
                        std::ranges::all_of(data.ItemKey, [](const std::string& key) {
                            return Reward::Of(key, 1).IsKnown();
                        });
    if (!canAll) GameUtils::Error("The offer " + data.Key + " holds something that nobody knows");
    return canAll;
}

bool CheckCanRefresh(UserData& user, const std::string& tab) {
    const Shop_BaseRow* const count = GameTables::Get<Shop_BaseRow>("TabRefreshCount_" + tab);
    // With a Var_3 of 3, a tab may be refreshed at counts 0, 1 and 2. A tab without a row cannot
    // be refreshed.
    return count && user.Shop->GetRefreshCount(tab) < count->Var_3;
}

}  // namespace QX::DataShop
