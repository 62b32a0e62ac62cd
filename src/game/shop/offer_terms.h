#pragma once

#include <string>

#include "game/shop/shop_base_data.h"

// What an offer costs this player now, and whether he may have it. Nothing here pays or gives.
namespace QX::DataShop {

int GetPurchaseCount(const std::string& shopKey);     // in its present period
int GetPurchasableCount(const std::string& shopKey);  // 1: no limit
bool IsPurchasable(const ShopBaseData& data);         // its limits allow one more
float GetCost(const ShopBaseData& data);
// False when the view that shows it is older than the shop.
bool IsStillOffered(const ShopBaseData& data);
// False, and told to the log, when it names something that cannot be given.
bool CanProvide(const ShopBaseData& data);
// Whether the tab may still have new goods before their time.
bool CheckCanRefresh(const std::string& tab);

}  // namespace QX::DataShop
