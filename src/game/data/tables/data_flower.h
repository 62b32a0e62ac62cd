#pragma once

#include <utility>

#include "base/date_time.h"
#include "game/data/enums/item_type.h"
#include "game/data/tables/flower_rows.h"

// What the tables of the flower garden say, and what is drawn from them.
namespace QX {

// The neighbours' orders.
namespace DataFlowerBoardQuestUtils {
// The id of a new order for a player of that level of the order board; 0 when there is none for him there. It
// asks for something else than the one before, where that is possible.
int GetNewQuestID(int level, int appearBoard, int beforeId);
ItemType GetRandomSeeds();
}  // namespace DataFlowerBoardQuestUtils

// What the factories wish for.
namespace DataFlowerGardenFactoryQuest {
struct Quest {
    std::pair<ItemType, ItemType> Items;  // always two different ones
    base::TimeSpan Duration;
    int TimeSkipJewel = 0;
};
// Put together from two halves. Throws std::out_of_range when the table doesn't offer two different items.
Quest GetRandom();
}  // namespace DataFlowerGardenFactoryQuest

// The orders of the flower shop.
namespace DataFlowerGardenShopItemQuest {
const FlowerGardenShopItemQuestRow* GetData(int id);
const FlowerGardenShopItemQuestRow& GetRandom(int seed);  // by weight; 0 means any seed
}  // namespace DataFlowerGardenShopItemQuest

namespace DataFlowerGardenShopQuest {
const FlowerGardenShopQuestRow& GetData(int id);  // beyond either end of the table: that end
}  // namespace DataFlowerGardenShopQuest

}  // namespace QX
