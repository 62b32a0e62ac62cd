#pragma once

#include "game/board/item/item_container.h"

namespace QX {

// What follows whenever a tap made an item give another one.
namespace Production {
void Count(const ItemContainer& producer, ItemType product);
void CountEmptyEnergy(const ItemContainer& producer);  // when no energy is left for the next tap
}  // namespace Production

}  // namespace QX
