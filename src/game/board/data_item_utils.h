#pragma once

#include <cstdint>

#include "game/data/enums/item_type.h"

namespace QX {

// The player's items wherever they lie: on the board that they belong to, in the bag, or as rewards that wait
// beside that board. Usable is what can be handed in: in no web, in no bubble, and seen.
namespace DataItemUtils {

int GetBoardItemCount(ItemType type);  // usable ones, in rows that are open
int GetInventoryItemCount(ItemType type);
int GetQueueItemCount(ItemType type);
int GetTotalUsableItemCount(ItemType type);  // board and bag
int GetTotalItemCount(ItemType type);

// All items of a category, counted in those of its first level.
std::int64_t GetBoardItemPoint(ItemCategory category);
std::int64_t GetInventoryItemPoint(ItemCategory category);
std::int64_t GetQueueItemPoint(ItemCategory category);
std::int64_t GetTotalItemPoint(ItemCategory category);

// Take up to so many, and say how many are missing.
int RemoveBoardItems(ItemType type, int count);
int RemoveInventoryItems(ItemType type, int count);
// From the board, then from the bag. False when there are not enough: then nothing is taken.
bool RemoveTotalUsableItems(ItemType type, int count);

}  // namespace DataItemUtils

}  // namespace QX
