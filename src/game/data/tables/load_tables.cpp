/*
 * Reads the listed tables through one TableReader, installs the result, tells the registered
 * callbacks and then has the tables checked. One TableFaults list goes to both reader and check,
 * so the caller gets the faults of both stages together. The callbacks live in a function-local
 * list that OnTablesLoaded grows and LoadTables walks.
 */
#include "game/data/tables/load_tables.h"

#include <vector>

#include "game/data/tables/flower_rows.h"
#include "game/data/tables/item_rows.h"
#include "game/data/tables/progress_rows.h"
#include "game/data/tables/shop_rows.h"
#include "game/data/tables/story_rows.h"
#include "game/data/tables/table_check.h"
#include "game/data/tables/table_reader.h"
#include "game/util/debug.h"

namespace QX {

namespace {

// Built on first use, so a static initialiser elsewhere may register a callback without depending
// on the order of initialisation.
std::vector<std::function<void()>>& Callbacks() {
    static std::vector<std::function<void()>> callbacks;
    return callbacks;
}

void ReadAll(TableReader& reader) {
    reader.Read<ItemRow>("Item");
    reader.Read<ItemTapRow>("ItemTap");
    reader.Read<ItemCategoryRow>("ItemCategory");
    reader.Read<ChestRow>("Chest");
    reader.Read<ReachingProductRow>("ReachingProduct");
    reader.Read<DisposableProductRow>("DisposableProduct");
    reader.Read<InventoryRow>("Inventory");
    reader.Read<NormalQuestRow>("NormalQuest");
    reader.Read<EventQuestLemonTreeRow>("EventQuestLemonTree");
    reader.Read<LevelRow>("Level");
    reader.Read<LocalEventRow>("LocalEvent");
    reader.Read<LocalEventLevelRow>("LocalEventLevel");
    reader.Read<AdditionalItemRewardRow>("AdditionalItemReward");
    reader.Read<MainBoardAreaLockRow>("MainBoardAreaLock");
    reader.Read<LobbyEventRow>("LobbyEvent");
    // These rows refer to LobbyObject, which is read two lines further on, so reading them cannot
    // count on its rows.
    reader.Read<LobbyEventShopRow>("LobbyEventShop");
    reader.Read<LobbyEventShopRewardRow>("LobbyEventShopReward");
    reader.Read<LobbyObjectRow>("LobbyObject");
    reader.Read<QuestRow>("Quest");
    reader.Read<FlowerBoardQuestRow>("FlowerBoardQuest");
    reader.Read<FlowerBoardLevelRow>("FlowerBoardLevel");
    reader.Read<FlowerSeedsRow>("FlowerSeeds");
    reader.Read<FlowerGardenFactoryQuestRow>("FlowerGardenFactoryQuest");
    reader.Read<FlowerGardenShopItemQuestRow>("FlowerGardenShopItemQuest");
    reader.Read<FlowerGardenShopQuestRow>("FlowerGardenShopQuest");
    reader.Read<ChangeableObjectRow>("ChangeableObject");
    reader.Read<CustomQuestRow>("CustomQuest");
    reader.Read<DialogueRow>("Dialogue");
    reader.Read<CharacterRow>("Character");
    reader.Read<CutsceneRow>("Cutscene");
    reader.Read<EpisodeRow>("Episode");
    reader.Read<EpisodeDataRow>("EpisodeData");
    reader.Read<EpisodeListRow>("EpisodeList");
    reader.Read<ShopRow>("Shop");
    reader.Read<Shop_InAppRow>("Shop_InApp");
    reader.Read<FlashSaleRow>("FlashSale");
    reader.Read<Shop_BaseRow>("Shop_Base");
    reader.Read<Game_BaseRow>("Game_Base");
}

}  // namespace

TableFaults LoadTables(const std::filesystem::path& folder) {
    TableFaults faults;
    TableReader reader(folder, faults);
    ReadAll(reader);
    // Comes after all the reads: a throw from ReadAll leaves the function before this point, and
    // the old tables stay.
    reader.Install();
    // Runs in order of registration, after Install so that callbacks meet the new rows. A callback
    // must not call OnTablesLoaded: push_back could move the vector under this loop.
    for (const auto& callback : Callbacks()) callback();
    CheckTables(faults);
    for (const TableFault& fault : faults) Debug::LogError("Table " + fault.ToText());
    return faults;
}

// There is no way to unregister. A callback added after a load is not called for it but waits for
// the next.
void OnTablesLoaded(std::function<void()> callback) {
    Callbacks().push_back(std::move(callback));
}

}  // namespace QX
