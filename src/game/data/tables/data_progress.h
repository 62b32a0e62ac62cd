#pragma once

#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "game/data/enums/currencies.h"
#include "game/data/enums/item_type.h"
#include "game/data/enums/merge_board_ident.h"
#include "game/data/tables/progress_rows.h"

// What the tables of quests, levels and events say. Null means: there is no such row.
namespace QX {

// Something that a quest asks for: an item or a balance. The other one is 0.
struct DataQuestItem {
    ItemType item{};
    Currencies currency = Currencies::None;

    explicit DataQuestItem(ItemType type) : item(type) {}
    explicit DataQuestItem(Currencies balance) : currency(balance) {}
    bool operator==(const DataQuestItem&) const = default;
};

// Reads a needed thing as the tables write it. Throws std::invalid_argument when it is neither item nor
// balance.
DataQuestItem ToQuestItem(std::string_view name);

namespace DataQuest {
const NormalQuestRow* GetData(int id);
int GetReward(int id);  // coins; 0 without a row
int GetGroup(int id);   // 0 without a row
std::vector<std::pair<DataQuestItem, int>> GetNeedItem(int id);
}  // namespace DataQuest

// Throw std::out_of_range for a board that has no quests of an event.
namespace DataEventQuest {
const IEventQuestRow* GetData(MergeBoardIdent ident, int id);
std::vector<std::pair<ItemType, int>> GetNeedItem(MergeBoardIdent ident, int id);
}  // namespace DataEventQuest

namespace DataLevel {
const LevelRow* GetData(int level);
const LevelRow* GetDataNextLevel(int level);  // at the top: the last row
const LevelRow* GetDataByExp(int exp);        // the first level that asks for as much, or the last row
}  // namespace DataLevel

namespace DataLocalEvent {
std::span<const LocalEventRow> LocalEventDatas();
std::vector<const LocalEventRow*> GetAllOpenedList(int playerLevel);
}  // namespace DataLocalEvent

namespace DataEventLevel {
const LocalEventLevelRow* GetData(std::string_view eventKey, int level);
// Else the table's last row.
const LocalEventLevelRow* GetDataNextLevel(std::string_view eventKey, int level);
std::vector<const LocalEventLevelRow*> GetAllItems(std::string_view eventKey);
// The last level reached with so much experience; the event's last level for less than the first one needs.
const LocalEventLevelRow* GetDataByExp(std::string_view eventKey, int exp);
}  // namespace DataEventLevel

namespace DataAdditionalItemReward {
const AdditionalItemRewardRow* GetData(int id);
const AdditionalItemRewardRow* GetDataByQuestId(int questId);  // the last one of that quest
std::vector<const AdditionalItemRewardRow*> GetReverseAllItems();
std::vector<ItemType> GetReward(int id);  // each item as often as it is granted
std::vector<std::pair<ItemType, int>> GetRewardCount(int id);
}  // namespace DataAdditionalItemReward

namespace DataMainBoardAreaLock {
const MainBoardAreaLockRow* GetData(int id);
std::span<const MainBoardAreaLockRow> GetAll();
}  // namespace DataMainBoardAreaLock

}  // namespace QX
