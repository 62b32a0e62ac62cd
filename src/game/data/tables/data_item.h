#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "game/data/enums/item_type.h"
#include "game/data/enums/merge_board_ident.h"
#include "game/data/tables/item_rows.h"

namespace QX {

// What the item table says of an item's type or name. What follows from the type's number alone stands with
// the enumeration.
namespace DataItem {

const ItemRow* GetData(ItemType type);
// Upper and lower case are the same. Null for an empty name, and, with a line in the log, for an unknown one.
const ItemRow* GetDataByName(std::string_view name);
bool GetDataByName(std::string_view name, const ItemRow*& row);  // without a line in the log
const ItemRow* GetDataMergeItem(ItemType type);                  // what two of it give
const ItemRow* GetFirstData(ItemCategory category);
const ItemRow* NexItemData(ItemType type);  // the next level
bool HasNextLevelData(ItemType type);

std::string GetName(ItemType type);
std::string GetNameLocKey(ItemType type);
std::string GetNameLoc(ItemType type);
std::string GetDescLoc(ItemType type);

// In the order of the table. Null, with a line in the log, for a category without rows.
const std::vector<ItemType>* GetItemTypes(ItemCategory category);
bool IsMaxLevel(ItemType type);
bool IsEventItem(ItemType type);  // of the timed event's board

// How many items of the first level it took.
std::int64_t GetItemLevelPoint(const ItemRow& row);
std::int64_t GetItemLevelPoint(ItemType type);

// Forgets what was gathered from the tables.
void DomainReload();
void RuntimeInit();

}  // namespace DataItem

namespace DataItemUtils {

// The board on which an item lives; the main one for an unknown type.
MergeBoardIdent GetBoard(const ItemRow& row);
MergeBoardIdent GetBoard(ItemType type);
inline bool IsLemonEventItem(const ItemRow& row) {
    return row.EventKey == "Lemon";
}
inline bool IsFlowerEventItem(const ItemRow& row) {
    return row.EventKey == "Flower";
}
inline bool IsEventItem(const ItemRow& row) {
    return !row.EventKey.empty();
}

}  // namespace DataItemUtils

namespace DataInventory {
// What one more slot costs, by the size that the bag then has.
inline const InventoryRow* GetData(int size) {
    return GameTables::Get<InventoryRow>(size);
}
}  // namespace DataInventory

}  // namespace QX
