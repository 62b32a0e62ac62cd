/*
 * Loads the tables and then hangs three lookups on the save classes, which call them later
 * whenever they need a board, a shop tab or a category name. The tables come first: if loading
 * them throws, no lookup is replaced. Faults found in them are handed back to the caller.
 */
#include "game/data/load_game_data.h"

#include <stdexcept>

#include "base/read_file.h"
#include "game/data/save/merge_board_local.h"
#include "game/data/save/save_tables.h"
#include "game/data/tables/item_rows.h"
#include "game/data/tables/load_tables.h"
#include "game/data/tables/shop_rows.h"

namespace QX {

namespace {

// "board/board_main" is the file boards/board_main.json.
std::string BoardText(const std::filesystem::path& content, const std::string& path) {
    // Only the last part of the path counts, so boards in different folders need different names.
    const std::filesystem::path name = std::filesystem::path(path).filename();
    if (auto text = base::ReadFile(content / "boards" / (name.string() + ".json"))) return *std::move(text);
    throw std::runtime_error("there is no board " + path);
}

}  // namespace

TableFaults LoadGameData(const std::filesystem::path& content) {
    TableFaults faults = LoadTables(content / "tables");
    // The folder is captured by value because the function outlives this call. A missing board
    // therefore throws when it is asked for, not here.
    BoardTemplates::Load = [content](const std::string& path) { return BoardText(content, path); };
    SaveTables::TabOfOffer = [](const std::string& shopKey) {
        const ShopRow* row = GameTables::Get<ShopRow>(shopKey);
        return row == nullptr ? "" : row->TabID;
    };
    SaveTables::NameKeyOfCategory = [](ItemCategory category) {
        const ItemCategoryRow* row = GameTables::Get<ItemCategoryRow>(base::NameOf(category));
        return row == nullptr ? "" : row->NameKey;
    };
    return faults;
}

}  // namespace QX
