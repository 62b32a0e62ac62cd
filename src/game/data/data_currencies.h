#pragma once

#include <string>
#include <string_view>

#include "game/data/enums/currencies.h"
#include "game/data/enums/item_type.h"

namespace QX {

// How balances are called and pictured.
namespace DataCurrencies {

std::string GetLocalize(Currencies currency);  // empty for None

// Names of pictures of the shop: the more, the larger the heap.
std::string GetCoinShopIcon(int count);
std::string GetDiamondShopIcon(int count);
std::string GetEventCoinShopIcon();
// Items whose pictures stand for an amount.
ItemType GetCoinIcon(int count);
ItemType GetDiamondIcon(int count);
ItemType GetXPIcon(int count);
ItemType GetEnergyIcon(int count);

// Whether a reward list means a balance by this name, and not an item.
bool CheckCurrency(std::string_view key);

}  // namespace DataCurrencies

}  // namespace QX
