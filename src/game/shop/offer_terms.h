#pragma once

#include <string>

#include "game/shop/shop_base_data.h"

namespace QX {
struct UserData;
}

// What an offer costs a player now, and whether he may have it. Nothing here pays or gives.
namespace QX::DataShop {

int GetPurchasableCount(UserData& user, const std::string& shopKey);  // 1: no limit
bool IsPurchasable(UserData& user, const ShopBaseData& data);         // its limits allow one more
float GetCost(UserData& user, const ShopBaseData& data);
// False when the view that shows it is older than the shop.
bool IsStillOffered(UserData& user, const ShopBaseData& data);
// False, and told to the log, when it names something that cannot be given.
bool CanProvide(const ShopBaseData& data);
// Whether the tab may still have new goods before their time.
bool CheckCanRefresh(UserData& user, const std::string& tab);

}  // namespace QX::DataShop
