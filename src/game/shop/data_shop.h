#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "game/data/tables/shop_tabs.h"
#include "game/shop/shop_base_data.h"

namespace QX {
struct UserData;
}

// What the shop sells, and what of it a player sees now. Nothing is kept between two calls: the answers
// follow his level, quests, event and purchases. Some questions begin the record that they ask for.
namespace QX::DataShop {

using Offers = std::vector<ShopBaseData>;

std::optional<ShopBaseData> GetData(std::string_view shopKey);
Offers GetAllDatas(const UserData& user);  // but for tabs of events that are closed
bool CheckCondition(const UserData& user, const ShopBaseData& data);  // by level and quests
Offers GetAppearedDatas(UserData& user);                              // in the order in which they are shown
void ApplyTabOpenCondition(const UserData& user, Offers& offers);     // closes tabs of events that do not run
// What is on sale under that key now.
std::optional<ShopBaseData> GetConvertedData(UserData& user, std::string_view shopKey);
// Those of a chain that the player may see, by their place in it.
Offers GetChain(const UserData& user, std::string_view tab);
// The offer at that place, else the next one, else the first. Null for an empty chain.
const ShopBaseData* StepOf(const Offers& chain, int index);

// Puts what a slot of the flash sales drew into its offer. False: nothing was drawn yet.
bool SetDrawn(UserData& user, ShopBaseData& data);

PurchaseType GetPurchaseType(PurchaseType otherwise, Currencies currency);
Currencies GetCurrencies(Currencies otherwise, PurchaseType type);

// Of the store's products. "Error" when nothing on sale now has that product.
std::string InappKeyToKey(const UserData& user, std::string_view productId);
const Shop_InAppRow* GetDataByProductId(std::string_view productId);

// The view in which an offer is bought; empty when that happens at once.
std::string_view GetShopDetailPopup(std::string_view shopKey);

}  // namespace QX::DataShop
