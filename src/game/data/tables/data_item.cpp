/*
 * Looks up items by type or name and derives their names, levels and boards from the row found.
 * Lookups by type go straight to GameTables, while those by name or category use two maps that
 * Filled builds on first use. The maps point into the table's rows, so RuntimeInit registers
 * DomainReload to empty them before anything is gathered.
 */
#include "game/data/tables/data_item.h"

#include <algorithm>
#include <map>

#include "base/format.h"
#include "game/data/tables/load_tables.h"
#include "game/util/debug.h"
#include "game/util/loc_format.h"

namespace QX {

namespace {

char Lower(char letter) {
    return letter >= 'A' && letter <= 'Z' ? static_cast<char>(letter - 'A' + 'a') : letter;
}

// Names that differ only in the case of A to Z are one key: of "Rose" and "rOSE" neither is less
// than the other.
struct IgnoringCase {
    using is_transparent = void;
    bool operator()(std::string_view a, std::string_view b) const {
        return std::ranges::lexicographical_compare(a, b, {}, Lower, Lower);
    }
};

struct Caches {
    std::map<std::string_view, const ItemRow*, IgnoringCase> DictByName;
    std::map<ItemCategory, std::vector<ItemType>> DictItemCategory;
};

Caches caches;

// Built when first asked for.
const Caches& Filled() {
    // An empty DictByName is the sign to build again, so both maps must be cleared together;
    // otherwise the category lists would get their types twice.
    if (!caches.DictByName.empty()) return caches;
    DataItem::RuntimeInit();
    for (const ItemRow& row : GameTables::GetAll<ItemRow>()) {
        // The first row of a name wins. The key is a view of row.Name and lives no longer than the
        // row.
        caches.DictByName.try_emplace(row.Name, &row);
        caches.DictItemCategory[DataItem::GetCategory(row.ItemType())].push_back(row.ItemType());
    }
    return caches;
}

}  // namespace

namespace DataItem {

const ItemRow* GetData(ItemType type) {
    return GameTables::Get<ItemRow>(static_cast<int>(type));
}

bool GetDataByName(std::string_view name, const ItemRow*& row) {
    const auto& names = Filled().DictByName;
    const auto found = name.empty() ? names.end() : names.find(name);
    row = found == names.end() ? nullptr : found->second;
    return row != nullptr;
}

const ItemRow* GetDataByName(std::string_view name) {
    const ItemRow* row = nullptr;
    if (!GetDataByName(name, row) && !name.empty())
        Debug::Log("not found ItemData by name : " + std::string(name));
    return row;
}

const ItemRow* GetDataMergeItem(ItemType type) {
    const ItemRow* row = GetData(type);
    return row == nullptr ? nullptr : GetDataByName(row->Merge);
}

const ItemRow* GetFirstData(ItemCategory category) {
    return GetData(TypeOf(category, 1));
}
const ItemRow* NexItemData(ItemType type) {
    return GetData(NextLevel(type));
}
bool HasNextLevelData(ItemType type) {
    return NexItemData(type) != nullptr;
}

std::string GetName(ItemType type) {
    const ItemRow* row = GetData(type);
    return row == nullptr ? "" : row->Name;
}
std::string GetNameLocKey(ItemType type) {
    return "ItemName_" + GetName(type);
}
std::string GetNameLoc(ItemType type) {
    return GameUtils::LocFormat(GetNameLocKey(type));
}
std::string GetDescLoc(ItemType type) {
    return GameUtils::LocFormat("ItemDesc_" + GetName(type));
}

const std::vector<ItemType>* GetItemTypes(ItemCategory category) {
    const auto& categories = Filled().DictItemCategory;
    const auto found = categories.find(category);
    if (found != categories.end()) return &found->second;
    Debug::Log("not found ItemCategory : " + base::NameOf(category));
    return nullptr;
}

// Goes by the order of the table: the highest level has to be the last row of its category.
// HasNextLevelData asks by number instead.
bool IsMaxLevel(ItemType type) {
    const std::vector<ItemType>* types = GetItemTypes(GetCategory(type));
    return types != nullptr && types->back() == type;
}

bool IsEventItem(ItemType type) {
    const ItemRow* row = GetData(type);
    return row != nullptr && DataItemUtils::IsLemonEventItem(*row);
}

std::int64_t GetItemLevelPoint(const ItemRow& row) {
    // Each level doubles: level 1 gives 1, level 4 gives 1 << 3 = 8. The clamp bounds the shift,
    // so level 0 counts as 1 and level 70 as 1 << 62, still positive.
    return std::int64_t{1} << std::clamp(row.Level - 1, 0, 62);
}
std::int64_t GetItemLevelPoint(ItemType type) {
    const ItemRow* row = GetData(type);
    return row == nullptr ? 0 : GetItemLevelPoint(*row);
}

void DomainReload() {
    caches = {};
}

void RuntimeInit() {
    // The static registers only once, though Filled calls this at each rebuild.
    static const bool registered = (OnTablesLoaded(&DomainReload), true);
    (void)registered;
}

}  // namespace DataItem

namespace DataItemUtils {

MergeBoardIdent GetBoard(const ItemRow& row) {
    if (IsLemonEventItem(row)) return MergeBoardIdent::LemonTree;
    return IsFlowerEventItem(row) ? MergeBoardIdent::FlowerGarden : MergeBoardIdent::Main;
}
MergeBoardIdent GetBoard(ItemType type) {
    const ItemRow* row = DataItem::GetData(type);
    return row == nullptr ? MergeBoardIdent::Main : GetBoard(*row);
}

}  // namespace DataItemUtils

}  // namespace QX
