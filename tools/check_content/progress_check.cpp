/*
 * Checks in the loaded tables that rooms have their furniture and scenes, that dialogues have no
 * gaps, that wishes can be opened and met, that every item can be had, and that offers and shop
 * tabs fit together. For items, Reachable starts from boards and rewards and follows all that they
 * can turn into or give; whatever a wish or the item table names must then be among them. The
 * tests answer with an empty text if all is well.
 */
#include <algorithm>
#include <map>

#include "check_content/checks.h"
#include "game/data/save/merge_board_local.h"
#include "game/data/tables/cell_tests.h"
#include "game/data/tables/data_item.h"
#include "game/data/tables/progress_rows.h"
#include "game/data/tables/shop_rows.h"
#include "game/data/tables/story_rows.h"

// Whether the player can come to everything that was written for him.
namespace QX {

using CellTests::Rows;

// ---- Rooms and scenes

static bool HasScene(int room, int kind) {
    // The millions of cid tell the kind of scene: 4000012 / 1000000 = 4, an epilogue.
    constexpr int range = 1'000'000;
    return std::ranges::any_of(GameTables::GetAll<CutsceneRow>(), [&](const CutsceneRow& line) {
        return line.episodeCode == room && line.cid / range == kind;
    });
}

// The answer is a fault or an empty text, so it can serve directly as the result of a test.
static std::string Room(int room) {
    const auto rooms = GameTables::GetAll<EpisodeListRow>();
    return std::ranges::find(rooms, room, &EpisodeListRow::id) == rooms.end()
               ? "no room " + std::to_string(room)
               : "";
}

void CheckStory(TableFaults& faults) {
    // The first two are kinds for HasScene. Slots are numbered by room: 1203 / 100 is room 12.
    constexpr int epilogue = 4, prologue = 5, slotsOfRoom = 100;
    Rows<EpisodeListRow>("EpisodeList", faults).Check("id", [](const EpisodeListRow& room) {
        const auto slots = GameTables::GetAll<EpisodeRow>();
        const auto isHere = [&](const EpisodeRow& slot) { return slot.slotID / slotsOfRoom == room.id; };
        // A room gets one fault at a time, the first that applies in this order.
        if (std::ranges::none_of(slots, isHere)) return "nothing to furnish in tables/Episode.json";
        if (!HasScene(room.id, prologue)) return "no prologue in tables/Cutscene.json";
        return HasScene(room.id, epilogue) ? "" : "no epilogue in tables/Cutscene.json";
    });
    Rows<CutsceneRow>("Cutscene", faults).Check("episodeCode", [](const CutsceneRow& line) {
        return Room(line.episodeCode);
    });
    Rows<EpisodeRow>("Episode", faults)
        .Check("slotID", [](const EpisodeRow& slot) { return Room(slot.slotID / slotsOfRoom); })
        .Check("-", [](const EpisodeRow& slot) {
            // The row's key must be its slotID as text. The "-" stands for no column, and Tell
            // leaves it out.
            return CellTests::Equals(std::to_string(slot.slotID), slot.RowKey);
        });
    Rows<DialogueRow>("Dialogue", faults)
        .Check("Index",
               [](const DialogueRow& line) {
                   const std::string before =
                       "Talk_" + std::to_string(line.Group) + "_" + std::to_string(line.Index - 1);
                   const bool follows = line.Index == 1 || GameTables::Get<DialogueRow>(before) ||
                                        GameTables::Get<DialogueRow>(before + "_0");
                   return follows ? "" : "no line " + before + " before it";
               })
        .Check("Expression", [](const DialogueRow& line) {
            return CellTests::OneOf({"", "IDLE", "POSITIVE", "NEGATIVE", "SHOCK"}, line.Expression);
        });
}

// ---- Wishes

// What can be made of what is there: by merging, tapping and waiting.
class Reachable {
  public:
    void Add(const ItemRow* item) {
        // The item is noted before its products are followed. Items that lead back to each other
        // would otherwise never come to an end. Null, as for a producer that names nothing, is
        // passed over.
        if (!item || !items_.insert(item).second) return;
        Add(item->Merge);
        Add(item->TimerChangeTarget);
        for (const ItemRow* spawned : item->GetAllMergeSpawnData()) Add(spawned);
        AddProducts(item->Chest);
        AddProducts(item->ReachingProduct);
        AddProducts(item->SelfReachingProduct);
        AddProducts(item->DisposableProduct);
        if (item->DisposableProduct) Add(item->DisposableProduct->Consumed);
    }
    void Add(const std::string& name) { Add(DataItem::GetDataByName(name)); }
    void Add(const std::vector<std::string>& names) {
        for (const std::string& name : names) Add(name);
    }
    // Hidden and locked items count too, as things the player can come to.
    void Add(const MergeBoardLocal& board) {
        for (const MergeItemPtr& item : board.BoardItems)
            if (item) Add(DataItem::GetData(item->ItemType));
    }
    // What a column of a table names.
    template <class Row, class Column>
    void AddAll(Column Row::* things) {
        // The column may hold one name or a list of them; the fitting Add is chosen by its type.
        for (const Row& row : GameTables::GetAll<Row>()) Add(row.*things);
    }
    // Tells the first item that is out of reach. A name without an item is passed over here.
    std::string Check(const std::vector<std::string>& wanted) const {
        for (const std::string& name : wanted)
            if (const ItemRow* item = DataItem::GetDataByName(name); item && !items_.contains(item))
                return "nothing brings the player a " + name;
        return "";
    }

  private:
    template <class Row>
    void AddProducts(const RowReference<Row>& producer) {
        // An item without this kind of producer has an empty reference.
        if (producer) Add(producer->Items);
    }
    // Items are compared by the address of their row, so the tables must not be loaded again while
    // this is in use.
    std::set<const ItemRow*> items_;
};

static void CheckOpening(TableFaults& faults) {
    const auto levels = GameTables::GetAll<LevelRow>();
    // Takes the last row as the highest level, so the level table has to be in rising order.
    const int highest = levels.empty() ? 0 : levels.back().Level;
    Rows<NormalQuestRow>("NormalQuest", faults).Check("MinMaxLevel", [&](const NormalQuestRow& wish) {
        // The test for empty must come first, as min needs at least one value. With a highest
        // level of 50, {60, 70} is out of reach, while {40, 70} is not.
        const bool isLate = !wish.MinMaxLevel.empty() && std::ranges::min(wish.MinMaxLevel) > highest;
        return isLate ? "nobody reaches this level" : "";
    });
    // Ids of the wishes that some changeable object opens.
    std::set<int> opened;
    for (const ChangeableObjectRow& bed : GameTables::GetAll<ChangeableObjectRow>())
        opened.insert(bed.AfterCustomQuest.begin(), bed.AfterCustomQuest.end());
    Rows<CustomQuestRow>("CustomQuest", faults).Check("Id", [&](const CustomQuestRow& wish) {
        return opened.contains(wish.Id) ? "" : "no AfterCustomQuest of tables/ChangeableObject.json opens it";
    });
}

// Starts from the main board and takes every reward of a level or custom wish as gained, without
// asking whether that wish can be met.
static Reachable AtHome() {
    Reachable home;
    home.Add(*MergeBoardLocal::DefaultBoard());
    home.AddAll(&LevelRow::Reward);
    home.AddAll(&CustomQuestRow::Reward);
    return home;
}

// The try spans the whole function, since the boards are read anew here and may throw.
static void CheckNeeds(TableFaults& faults) try {
    const Reachable home = AtHome();
    Rows<NormalQuestRow>("NormalQuest", faults).Check("NeedItem", [&](const NormalQuestRow& wish) {
        return home.Check(wish.NeedItem);
    });
    Rows<CustomQuestRow>("CustomQuest", faults).Check("NeedItem", [&](const CustomQuestRow& wish) {
        return home.Check(wish.NeedItem);
    });
    // Built from its own board alone: what the player has at home does not help with these wishes.
    // It comes after the tests for home, so that those have run even if this board cannot be read.
    Reachable orchard;
    orchard.Add(*MergeBoardLocal::EventBoardLemonTree());
    Rows<EventQuestLemonTreeRow>("EventQuestLemonTree", faults)
        .Check("NeedItem", [&](const EventQuestLemonTreeRow& wish) { return orchard.Check(wish.NeedItem); });
} catch (const std::exception&) {
    // A board cannot be read, which the check of the boards tells.
}

// What comes to the player by any way: an item that is written down and forgotten there is never seen.
static void CheckItems(TableFaults& faults) try {
    // Begins with all that home gives and adds the event boards, rewards and offers, since here
    // any single way to an item is enough.
    Reachable all = AtHome();
    all.Add(*MergeBoardLocal::EventBoardLemonTree());
    all.Add(*MergeBoardLocal::BoardFlowerGarden());
    all.AddAll(&LocalEventLevelRow::Reward);
    all.AddAll(&AdditionalItemRewardRow::RewardItems);
    all.AddAll(&ShopRow::ItemKey);
    all.AddAll(&Shop_InAppRow::ItemKey);
    all.AddAll(&FlashSaleRow::ItemKey);
    // Letters of the server may hold these; loading makes a thread of the last one.
    for (const char* name :
         {"HalloweenXP_01", "HalloweenXP_02", "HalloweenXP_03", "HalloweenXP_04", "HalloweenXP_05",
          "GardeningPack_01", "ToolPack_01", "CleaningPack_01", "SeedPack_01", "EmptySeedPouch_04"})
        all.Add(name);
    Rows<ItemRow>("Item", faults).Check("Name", [&](const ItemRow& row) { return all.Check({row.Name}); });
} catch (const std::exception&) {
    // A board cannot be read, which the check of the boards tells.
}

// The opening of wishes needs no board, and each of the other two catches its own exceptions, so
// one cannot keep the next from running.
void CheckReach(TableFaults& faults) {
    CheckOpening(faults);
    CheckNeeds(faults);
    CheckItems(faults);
}

// ---- Shop

void CheckShop(TableFaults& faults) {
    // Views of their own sell these.
    std::set<std::string> tabs{"StarterPack", "BoosterPack", "AdsInteraction", "BoardExpand"}, offered;
    // Rows whose key begins with TabOrder list tabs in Var_1; other rows of this table are
    // settings of another kind and add none.
    for (const Shop_BaseRow& row : GameTables::GetAll<Shop_BaseRow>())
        if (row.RowKey.starts_with("TabOrder")) tabs.insert(row.Var_1.begin(), row.Var_1.end());
    for (const LocalEventRow& event : GameTables::GetAll<LocalEventRow>()) tabs.insert(event.ShopTabKey);
    // Besides testing the tab this notes that something is offered in it. It must go over all
    // three tables of offers before Shop_Base is tested below, or tabs would seem to be without
    // offers.
    const auto check = [&](const auto& row) {
        offered.insert(row.TabID);
        return tabs.contains(row.TabID) ? "" : "no tab \"" + row.TabID + "\" in tables/Shop_Base.json";
    };
    Rows<ShopRow>("Shop", faults).Check("TabID", check).Check("RefreshHours", [](const ShopRow& row) {
        // Hours run from 0 to 23, so 24 is a fault. An empty list passes.
        constexpr int lastHour = 23;
        const bool isHour =
            std::ranges::all_of(row.RefreshHours, [](int hour) { return hour >= 0 && hour <= lastHour; });
        return isHour ? "" : "no hour of the day";
    });
    Rows<Shop_InAppRow>("Shop_InApp", faults)
        .Check("TabID", check)
        .Check("InAppUSD",
               [](const Shop_InAppRow& row) { return row.InAppUSD >= 0 ? "" : "a negative price"; });
    Rows<FlashSaleRow>("FlashSale", faults).Check("TabID", check);
    // The opposite question to the one above: each tab listed in a TabOrder row must have at least
    // one offer.
    Rows<Shop_BaseRow>("Shop_Base", faults).Check("Var_1", [&](const Shop_BaseRow& row) {
        const bool isSold =
            !row.RowKey.starts_with("TabOrder") ||
            std::ranges::all_of(row.Var_1, [&](const std::string& tab) { return offered.contains(tab); });
        return isSold ? "" : "a tab without offers";
    });
    std::set<std::string> products;
    Rows<Shop_InAppRow>("Shop_InApp", faults).Check("InAppKey", [&](const Shop_InAppRow& row) {
        // Offers without a key may be many, and are not put into the set. Of two offers with one
        // key the later gets the fault.
        return row.InAppKey.empty() || products.insert(row.InAppKey).second ? "" : "another offer has it";
    });
}

}  // namespace QX
