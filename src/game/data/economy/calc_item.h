#pragma once

#include "game/data/enums/item_type.h"

// How much of a balance one item stands for; 0 for every other item.
namespace QX::CalcItem {

int GetGold(ItemType type);
int GetExp(ItemType type);
int GetJewel(ItemType type);
int GetEnergy(ItemType type);
int GetHalloweenExp(ItemType type);

}  // namespace QX::CalcItem
