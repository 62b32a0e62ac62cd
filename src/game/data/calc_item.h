#pragma once

#include "game/data/enums/item_type.h"

namespace QX {

// What one resource item is worth, by its level; 0 for items of another kind.
namespace CalcItem {
int GetGold(ItemType type);
int GetExp(ItemType type);
int GetJewel(ItemType type);
int GetEnergy(ItemType type);
int GetHalloweenExp(ItemType type);
}  // namespace CalcItem

}  // namespace QX
