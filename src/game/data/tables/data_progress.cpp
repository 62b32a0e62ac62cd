/*
 * Reads quests, player levels, events, extra rewards and area locks from their tables. Single rows
 * are fetched by key and may be null, while the level lookups fall back to a last row. Names of
 * items in a row are turned into types through DataItem: TypeNamed accepts items only, and
 * ToQuestItem also accepts balances. The row pointers and spans returned refer to the tables
 * themselves, so they must not be kept across a reload.
 */
#include "game/data/tables/data_progress.h"

#include <algorithm>
#include <ranges>
#include <stdexcept>

#include "game/data/save/user_data.h"
#include "game/data/tables/data_item.h"
#include "game/util/enum_helper.h"

namespace QX {

namespace {

// Null only for an empty table; the fallback of the level lookups.
template <class Row>
const Row* LastRow() {
    const std::span<const Row> rows = GameTables::GetAll<Row>();
    return rows.empty() ? nullptr : &rows.back();
}

ItemType TypeNamed(std::string_view name) {
    const ItemRow* row = DataItem::GetDataByName(name);
    // An empty name ends here too, since the lookup gives null for it.
    if (row == nullptr) throw std::invalid_argument("no such item: \"" + std::string(name) + "\"");
    return row->ItemType();
}

}  // namespace

DataQuestItem ToQuestItem(std::string_view name) {
    const ItemRow* row = nullptr;
    // Items come first, so a name that is both counts as the item. The lookup without a log line
    // is used because the name of a balance is no error here.
    if (DataItem::GetDataByName(name, row)) return DataQuestItem(row->ItemType());
    return DataQuestItem(GameStaticUtils::ToEnumString<Currencies>(name));
}

namespace DataQuest {

const NormalQuestRow* GetData(int id) {
    return GameTables::Get<NormalQuestRow>(id);
}
int GetReward(int id) {
    const NormalQuestRow* row = GetData(id);
    return row == nullptr ? 0 : row->RewardGold;
}
int GetGroup(int id) {
    const NormalQuestRow* row = GetData(id);
    return row == nullptr ? 0 : row->Group;
}

// Needs and counts go together by index. A count missing for an item throws std::out_of_range from
// at(); surplus counts are ignored. An unknown id gives an empty list.
std::vector<std::pair<DataQuestItem, int>> GetNeedItem(int id) {
    std::vector<std::pair<DataQuestItem, int>> needs;
    if (const NormalQuestRow* row = GetData(id))
        for (std::size_t i = 0; i < row->NeedItem.size(); ++i)
            needs.emplace_back(ToQuestItem(row->NeedItem[i]), row->NeedItemCount.at(i));
    return needs;
}

}  // namespace DataQuest

namespace DataEventQuest {

const IEventQuestRow* GetData(MergeBoardIdent ident, int id) {
    // Checked before the table is read, so a wrong board throws even when the id doesn't exist
    // either.
    if (ident != MergeBoardIdent::LemonTree) throw std::out_of_range("ident");
    return GameTables::Get<EventQuestLemonTreeRow>(id);
}

// Unlike DataQuest::GetNeedItem this takes no balances: a name that is no item throws
// std::invalid_argument.
std::vector<std::pair<ItemType, int>> GetNeedItem(MergeBoardIdent ident, int id) {
    std::vector<std::pair<ItemType, int>> needs;
    if (const IEventQuestRow* row = GetData(ident, id))
        for (std::size_t i = 0; i < row->GetNeedItem().size(); ++i)
            needs.emplace_back(TypeNamed(row->GetNeedItem()[i]), row->GetNeedItemCount().at(i));
    return needs;
}

}  // namespace DataEventQuest

namespace DataLevel {

const LevelRow* GetData(int level) {
    return GameTables::Get<LevelRow>(level);
}
const LevelRow* GetDataNextLevel(int level) {
    const LevelRow* next = GetData(level + 1);
    return next != nullptr ? next : LastRow<LevelRow>();
}
const LevelRow* GetDataByExp(int exp) {
    const std::span<const LevelRow> rows = GameTables::GetAll<LevelRow>();
    // Takes the first match in table order, so Exp has to rise from row to row. With Exp 0, 100
    // and 250, an exp of 120 gives the row of 250, 100 gives the row of 100, and 300 gives the
    // last row.
    const auto found = std::ranges::find_if(rows, [exp](const LevelRow& row) { return row.Exp >= exp; });
    return found != rows.end() ? &*found : LastRow<LevelRow>();
}

}  // namespace DataLevel

namespace DataLocalEvent {

std::span<const LocalEventRow> LocalEventDatas() {
    return GameTables::GetAll<LocalEventRow>();
}
std::vector<const LocalEventRow*> GetAllOpenedList(int playerLevel) {
    std::vector<const LocalEventRow*> opened;
    for (const LocalEventRow& row : LocalEventDatas())
        if (row.OpenedLevel <= playerLevel) opened.push_back(&row);
    return opened;
}

}  // namespace DataLocalEvent

namespace DataEventLevel {

const LocalEventLevelRow* GetData(std::string_view eventKey, int level) {
    // The key is text made of both parts, such as "Lemon_3" for level 3.
    return GameTables::Get<LocalEventLevelRow>(std::string(eventKey) + "_" + std::to_string(level));
}
const LocalEventLevelRow* GetDataNextLevel(std::string_view eventKey, int level) {
    const LocalEventLevelRow* next = GetData(eventKey, level + 1);
    return next != nullptr ? next : LastRow<LocalEventLevelRow>();
}

std::vector<const LocalEventLevelRow*> GetAllItems(std::string_view eventKey) {
    std::vector<const LocalEventLevelRow*> levels;
    // Rows without an EventKey are thus never gathered as if they were one event.
    if (eventKey.empty()) return levels;
    for (const LocalEventLevelRow& row : GameTables::GetAll<LocalEventLevelRow>())
        if (row.EventKey == eventKey) levels.push_back(&row);
    return levels;
}

const LocalEventLevelRow* GetDataByExp(std::string_view eventKey, int exp) {
    const std::vector<const LocalEventLevelRow*> levels = GetAllItems(eventKey);
    // Searches from the highest level down, which needs Exp to rise in table order. With Exp 0,
    // 100 and 250, an exp of 120 fails at 250 and gives the row of 100, the level reached, where
    // DataLevel::GetDataByExp would give the one ahead.
    for (const LocalEventLevelRow* row : levels | std::views::reverse)
        if (row->Exp <= exp) return row;
    return levels.empty() ? nullptr : levels.back();
}

}  // namespace DataEventLevel

namespace DataAdditionalItemReward {

const AdditionalItemRewardRow* GetData(int id) {
    return GameTables::Get<AdditionalItemRewardRow>(id);
}

const AdditionalItemRewardRow* GetDataByQuestId(int questId) {
    for (const AdditionalItemRewardRow* row : GetReverseAllItems())
        if (row->ConditionQuestId == questId) return row;
    return nullptr;
}

std::vector<const AdditionalItemRewardRow*> GetReverseAllItems() {
    std::vector<const AdditionalItemRewardRow*> rows;
    for (const AdditionalItemRewardRow& row : GameTables::GetAll<AdditionalItemRewardRow>())
        rows.push_back(&row);
    std::ranges::reverse(rows);
    return rows;
}

std::vector<ItemType> GetReward(int id) {
    std::vector<ItemType> items;
    // The pairs A 2, B 0, C 1 become A, A, C. A negative count is raised to 0 first, as the cast
    // to std::size_t would make it huge.
    for (const auto& [type, count] : GetRewardCount(id))
        items.insert(items.end(), static_cast<std::size_t>(std::max(0, count)), type);
    return items;
}

// Stops at the shorter of the two lists, so an item without a count is left out rather than
// throwing. A name that is no item still throws.
std::vector<std::pair<ItemType, int>> GetRewardCount(int id) {
    std::vector<std::pair<ItemType, int>> items;
    if (const AdditionalItemRewardRow* row = GetData(id))
        for (std::size_t i = 0; i < std::min(row->RewardItems.size(), row->RewardCount.size()); ++i)
            items.emplace_back(TypeNamed(row->RewardItems[i]), row->RewardCount[i]);
    return items;
}

}  // namespace DataAdditionalItemReward

namespace DataMainBoardAreaLock {

const MainBoardAreaLockRow* GetData(int id) {
    return GameTables::Get<MainBoardAreaLockRow>(id);
}
std::span<const MainBoardAreaLockRow> GetAll() {
    return GameTables::GetAll<MainBoardAreaLockRow>();
}

}  // namespace DataMainBoardAreaLock

}  // namespace QX
