#pragma once

#include <vector>

#include "game/data/enums/item_type.h"

namespace QX {

// Where the items of a chain come from: what gives them, holds them, leaves them behind, or becomes them. One
// item for each chain that does, in the order of the tables. Items of events are named for chains of events
// only.
std::vector<ItemType> FindProducers(ItemCategory category, const std::vector<ItemType>& chain);

}  // namespace QX
