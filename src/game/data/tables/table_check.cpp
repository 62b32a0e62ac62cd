/*
 * Goes through the loaded tables and collects what is wrong in their cells as entries in one
 * shared TableFaults list. CheckTables runs one function per area of the game; these name a table
 * through Rows and chain tests onto it, each tied to a column. A test returns a text that
 * describes the fault, and an empty text means the cell passes. Order tests get a row together
 * with the one before it. Many tests look up rows of other tables through GameTables, so all
 * tables have to be loaded before the checks start.
 */
#include "game/data/tables/table_check.h"

#include <algorithm>
#include <unordered_set>

#include "game/data/tables/cell_tests.h"
#include "game/data/tables/flower_rows.h"
#include "game/data/tables/item_rows.h"
#include "game/data/tables/progress_rows.h"
#include "game/data/tables/shop_rows.h"
#include "game/data/tables/story_rows.h"

namespace QX {

namespace {

using namespace CellTests;

// Strict: 3 then 4 passes, while 4 then 4 is a fault just as 4 then 3 is.
std::string Rises(int before, int after) {
    return after > before ? "" : "not above the row before";
}

// A group has no row of its own, so its first line stands for it. Group 12 exists if there is a
// row "Talk_12_1", or "Talk_12_1_0" where the talk begins with choices, whose keys carry one more
// number. Group 0 means no dialogue and passes without a row.
std::string DialogueGroup(int group) {
    const std::string first = "Talk_" + std::to_string(group) + "_1";
    const bool exists = GameTables::Get<DialogueRow>(first) || GameTables::Get<DialogueRow>(first + "_0");
    return group == 0 || exists ? "" : "no dialogue " + std::to_string(group);
}

// Keeps the numbering by which an item's key splits into category and level. Type is a positive
// multiple of LevelsPerCategory and Level stays below that number, so their sum belongs to one
// category and one level.
void CheckItemNumbers(TableFaults& faults) {
    std::unordered_set<std::string> names;
    Rows<ItemRow>("Item", faults)
        .Check("Type",
               [](const ItemRow& row) {
                   return row.Type > 0 && row.Type % DataItem::LevelsPerCategory == 0 ? "" : "no category";
               })
        .Check("Level",
               [](const ItemRow& row) {
                   // A level equal to LevelsPerCategory would add up to the Type of the next
                   // category, so the upper bound is exclusive.
                   if (row.Level >= DataItem::LevelsPerCategory) return std::string("too high");
                   return AtLeast(1, row.Level);
               })
        .Check("Name",
               [&](const ItemRow& row) {
                   // Names are compared in lower case, so "Rose" and "rose" count as the same. The
                   // first row to use a name passes and each later one is reported. Names lives
                   // outside the lambda because it has to remember the rows already seen.
                   std::string name = row.Name;
                   // std::tolower is undefined for negative values other than EOF, and a plain
                   // char may be negative for bytes beyond ASCII. Taking the character as unsigned
                   // char avoids that.
                   std::ranges::transform(name, name.begin(),
                                          [](unsigned char c) { return std::tolower(c); });
                   // Leaves before the insert, so two rows without a name are both reported as
                   // missing and not as sharing one.
                   if (name.empty()) return "missing";
                   return names.insert(name).second ? "" : "another item has it";
               })
        .Check("-",
               [](const ItemRow& row) { return Equals(std::to_string(row.Type + row.Level), row.RowKey); })
        .CheckOrder("Level", [](const ItemRow& before, const ItemRow& row) {
            // Levels are compared between neighbours of the same Type, so the first row of a new
            // category may start low again. The rows of a category have to stand together for this
            // to compare them.
            return before.Type == row.Type ? Rises(before.Level, row.Level) : "";
        });
}

void CheckItems(TableFaults& faults) {
    CheckItemNumbers(faults);
    Rows<ItemRow>("Item", faults)
        .Check("Merge", [](const ItemRow& row) { return Item(row.Merge); })
        .Check("TimerChangeTarget",
               [](const ItemRow& row) {
                   // A time without a target is reported here. In the other cases the target goes
                   // to Item, even when TimerChange is 0, so a leftover name is still looked up.
                   if (row.TimerChange > 0 && row.TimerChangeTarget.empty()) return std::string("missing");
                   return Item(row.TimerChangeTarget);
               })
        .Check("EventKey", [](const ItemRow& row) { return OneOf({"", "Lemon", "Flower"}, row.EventKey); })
        .Check("Type",
               [](const ItemRow& row) {
                   // Goes from the item to the category table: the enum name of the item's
                   // category has to be a row key there. The ItemCategory test further down goes
                   // the other way, from row key to enum, so the two catch a category missing on
                   // either side.
                   const std::string category(base::NameOf(DataItem::GetCategory(row.ItemType())));
                   const bool isListed = GameTables::Get<ItemCategoryRow>(category) != nullptr;
                   return isListed ? "" : "no row " + category + " in tables/ItemCategory.json";
               })
        .Check("SaleConform",
               [](const ItemRow& row) { return Range({0, row.SaleConform}) + Range({row.SaleConform, 2}); })
        .Check("SaleGold", [](const ItemRow& row) { return AtLeast(0, row.SaleGold); })
        .Check("UnlockJewel", [](const ItemRow& row) { return AtLeast(0, row.UnlockJewel); })
        .Check("BubbleSpawnPer", [](const ItemRow& row) { return AtLeast(0, row.BubbleSpawnPer); })
        .Check("TimerChange", [](const ItemRow& row) { return AtLeast(0, row.TimerChange); });
    Rows<ItemTapRow>("ItemTap", faults).Check("-", [](const ItemTapRow& row) {
        return TypeNames({row.RowKey});
    });
    Rows<ItemCategoryRow>("ItemCategory", faults).Check("-", [](const ItemCategoryRow& row) {
        return base::EnumFromText<ItemCategory>(row.RowKey) ? "" : "no category";
    });
}

// Works for row types that have both Items and Probability. An empty Items is a fault of its own,
// since a producer without items has nothing to give; the weights are measured against the number
// of items.
template <class Row>
void CheckProducts(const std::string& table, TableFaults& faults) {
    Rows<Row>(table, faults)
        .Check("Items",
               [](const Row& row) { return row.Items.empty() ? "missing" : CellTests::Items(row.Items); })
        .Check("Probability", [](const Row& row) { return Weights(row.Items.size(), row.Probability); });
}

void CheckProducers(TableFaults& faults) {
    CheckProducts<ChestRow>("Chest", faults);
    CheckProducts<ReachingProductRow>("ReachingProduct", faults);
    CheckProducts<DisposableProductRow>("DisposableProduct", faults);
    Rows<ChestRow>("Chest", faults)
        .Check("Amount", [](const ChestRow& row) { return AtLeast(1, row.Amount); })
        .Check("OpenTime", [](const ChestRow& row) { return AtLeast(0, row.OpenTime); })
        .Check("SpeedUpJewel", [](const ChestRow& row) { return AtLeast(0, row.SpeedUpJewel); });
    using Reaching = ReachingProductRow;
    Rows<Reaching>("ReachingProduct", faults)
        .Check("MaxAmount", [](const Reaching& row) { return AtLeast(1, row.MaxAmount); })
        .Check("ChargeTime",
               [](const Reaching& row) {
                   // ChargeTime is a list here and sets the length that ChargeAmount and
                   // SpeedUpJewel are held to, so it may not be empty. In DisposableProduct it is
                   // a single number, and 0 is allowed.
                   return row.ChargeTime.empty() ? "missing" : AtLeast(1, row.ChargeTime);
               })
        .Check("ChargeAmount",
               [](const Reaching& row) {
                   // The length is tested before the values, and a wrong length is returned alone.
                   // Three charge times with two amounts give one fault about the length, whatever
                   // the amounts are.
                   const std::string length = Length(row.ChargeTime.size(), row.ChargeAmount.size());
                   return length.empty() ? AtLeast(1, row.ChargeAmount) : length;
               })
        .Check("SpeedUpJewel", [](const Reaching& row) {
            // This list may be left out entirely, but once it has entries it must match
            // ChargeTime. The lambda declares no result type, so its returns must agree on one;
            // that is why this is std::string() and not "".
            if (row.SpeedUpJewel.empty()) return std::string();
            const std::string length = Length(row.ChargeTime.size(), row.SpeedUpJewel.size());
            return length.empty() ? AtLeast(0, row.SpeedUpJewel) : length;
        });
    using Disposable = DisposableProductRow;
    Rows<Disposable>("DisposableProduct", faults)
        .Check("Amount", [](const Disposable& row) { return AtLeast(1, row.Amount); })
        .Check("ChargeTime", [](const Disposable& row) { return AtLeast(0, row.ChargeTime); })
        .Check("SpeedUpJewel", [](const Disposable& row) { return AtLeast(0, row.SpeedUpJewel); })
        .Check("Consumed", [](const Disposable& row) { return Items(row.Consumed); })
        .Check("ConsumedProbability",
               [](const Disposable& row) { return Weights(row.Consumed.size(), row.ConsumedProbability); });
    Rows<InventoryRow>("Inventory", faults).Check("Jewel", [](const InventoryRow& row) {
        return AtLeast(0, row.Jewel);
    });
}

// The key has to be the plain text of Id: Id 7 needs the key "7". A key "07" would differ here,
// and Table would not index it as a number either, so Get with 7 would not find the row.
template <class Row>
void CheckId(const std::string& table, TableFaults& faults) {
    Rows<Row>(table, faults).Check("Id", [](const Row& row) {
        return Equals(row.RowKey, std::to_string(row.Id));
    });
}

// What a quest asks for, and how much of it.
template <class Row, class Test>
void CheckNeeds(const std::string& table, Test names, TableFaults& faults) {
    Rows<Row>(table, faults)
        .Check("NeedItem", [&](const Row& row) { return names(row.NeedItem); })
        .Check("NeedItemCount", [](const Row& row) {
            const std::string length = Length(row.NeedItem.size(), row.NeedItemCount.size());
            return length.empty() ? AtLeast(1, row.NeedItemCount) : length;
        });
}

void CheckQuests(TableFaults& faults) {
    CheckId<NormalQuestRow>("NormalQuest", faults);
    CheckNeeds<NormalQuestRow>("NormalQuest", ItemsOrCurrencies, faults);
    Rows<NormalQuestRow>("NormalQuest", faults)
        .Check("MinMaxLevel",
               [](const NormalQuestRow& row) { return row.MinMaxLevel.empty() ? "missing" : ""; })
        .Check("RewardGold", [](const NormalQuestRow& row) { return AtLeast(0, row.RewardGold); });
    // Quests of this event may ask for items but not for currencies, unlike normal and custom
    // quests. Their CompleteOpenQuest refers back to rows of the same table.
    CheckId<EventQuestLemonTreeRow>("EventQuestLemonTree", faults);
    CheckNeeds<EventQuestLemonTreeRow>("EventQuestLemonTree", Items, faults);
    Rows<EventQuestLemonTreeRow>("EventQuestLemonTree", faults)
        .Check("RewardEventCoin",
               [](const EventQuestLemonTreeRow& row) { return AtLeast(0, row.RewardEventCoin); })
        .Check("RewardEventXP",
               [](const EventQuestLemonTreeRow& row) { return AtLeast(0, row.RewardEventXP); })
        .Check("CompleteOpenQuest", [](const EventQuestLemonTreeRow& row) {
            return RowsNumbered<EventQuestLemonTreeRow>(row.CompleteOpenQuest);
        });
    CheckId<CustomQuestRow>("CustomQuest", faults);
    CheckNeeds<CustomQuestRow>("CustomQuest", ItemsOrCurrencies, faults);
    Rows<CustomQuestRow>("CustomQuest", faults)
        .Check("Reward", [](const CustomQuestRow& row) { return Items(row.Reward); })
        .Check("OpenDialogue", [](const CustomQuestRow& row) { return DialogueGroup(row.OpenDialogue); })
        .Check("CompleteDialogue",
               [](const CustomQuestRow& row) { return DialogueGroup(row.CompleteDialogue); });
}

void CheckLevels(TableFaults& faults) {
    Rows<LevelRow>("Level", faults)
        .Check("Level", [](const LevelRow& row) { return Equals(row.RowKey, std::to_string(row.Level)); })
        .Check("Reward", [](const LevelRow& row) { return Items(row.Reward); })
        .CheckOrder("Level",
                    [](const LevelRow& before, const LevelRow& row) {
                        // Levels must run without gaps: after 7 the wanted number is 8, so 9
                        // fails, and so does a second 7. Length serves here as a plain comparison
                        // of two numbers; its text is dropped for one that fits levels.
                        return Length(static_cast<std::size_t>(before.Level + 1),
                                      static_cast<std::size_t>(row.Level))
                                       .empty()
                                   ? ""
                                   : "does not follow the row before";
                    })
        .CheckOrder("Exp",
                    [](const LevelRow& before, const LevelRow& row) { return Rises(before.Exp, row.Exp); });
    using EventLevel = LocalEventLevelRow;
    Rows<EventLevel>("LocalEventLevel", faults)
        .Check("-",
               [](const EventLevel& row) {
                   // The key joins event and level, so level 3 of an event "A" must be the row
                   // "A_3". This lets the levels of several events share one table.
                   return Equals(row.EventKey + "_" + std::to_string(row.Level), row.RowKey);
               })
        .Check("EventKey",
               [](const EventLevel& row) {
                   return GameTables::Get<LocalEventRow>(row.EventKey) ? "" : "no such event";
               })
        .Check("Reward", [](const EventLevel& row) { return ItemsOrCurrencies(row.Reward); })
        .Check("RewardCount",
               [](const EventLevel& row) {
                   const std::string length = Length(row.Reward.size(), row.RewardCount.size());
                   return length.empty() ? AtLeast(1, row.RewardCount) : length;
               })
        .CheckOrder("Exp", [](const EventLevel& before, const EventLevel& row) {
            // Each event has its own scale of Exp, so a change of EventKey between neighbours
            // starts afresh. Within an event Exp must rise strictly, and its rows have to stand
            // together to be compared.
            return before.EventKey == row.EventKey ? Rises(before.Exp, row.Exp) : "";
        });
    Rows<LocalEventRow>("LocalEvent", faults)
        .Check("Key", [](const LocalEventRow& row) { return Equals(row.RowKey, row.Key); })
        .Check("OpenPeriod", [](const LocalEventRow& row) { return AtLeast(1, row.OpenPeriod); });
}

void CheckRewards(TableFaults& faults) {
    using Reward = AdditionalItemRewardRow;
    CheckId<Reward>("AdditionalItemReward", faults);
    Rows<Reward>("AdditionalItemReward", faults)
        .Check("ConditionQuestId",
               [](const Reward& row) { return RowsNumbered<NormalQuestRow>({row.ConditionQuestId}); })
        .Check("RewardItems", [](const Reward& row) { return Items(row.RewardItems); })
        .Check("RewardCount",
               [](const Reward& row) { return Length(row.RewardItems.size(), row.RewardCount.size()); })
        .CheckOrder("Id", [](const Reward& before, const Reward& row) { return Rises(before.Id, row.Id); });
    // GetDateParse is called for its exception alone; the parsed date is dropped. Turning
    // std::out_of_range into a text lets the checks go on with the next row, while an exception of
    // another type would leave CheckTables.
    const auto isDay = [](int date) {
        try {
            LobbyEventRow::GetDateParse(date);
            return "";
        } catch (const std::out_of_range&) {
            return "no day";
        }
    };
    Rows<LobbyEventRow>("LobbyEvent", faults)
        .Check("ShopStartDate", [&](const LobbyEventRow& row) { return isDay(row.ShopStartDate); })
        .Check("ShopEndDate", [&](const LobbyEventRow& row) { return isDay(row.ShopEndDate); });
}

void CheckFlowerBoard(TableFaults& faults) {
    using Order = FlowerBoardQuestRow;
    CheckId<Order>("FlowerBoardQuest", faults);
    Rows<Order>("FlowerBoardQuest", faults)
        .Check("NeedItem", [](const Order& row) { return TypeNames({row.NeedItem}); })
        .Check("AppearChance", [](const Order& row) { return AtLeast(0, row.AppearChance); })
        .Check("QuestLevel", [](const Order& row) { return Length(2, row.QuestLevel.size()); })
        .Check("QuestLevel", [](const Order& row) { return Range(row.QuestLevel); })
        .Check("NeedItemCount", [](const Order& row) { return Range(row.NeedItemCount); })
        .Check("RewardXP", [](const Order& row) { return Range(row.RewardXP); })
        .Check("RewardCoin", [](const Order& row) { return Range(row.RewardCoin); })
        .Check("RewardSeed", [](const Order& row) { return Range(row.RewardSeed); })
        .Check("Cooltime", [](const Order& row) { return Range(row.Cooltime); })
        .Check("RefreshCost", [](const Order& row) { return Range(row.RefreshCost); });
}

void CheckFlowerGarden(TableFaults& faults) {
    CheckFlowerBoard(faults);
    // A row that is absent cannot be found by testing the rows that are there, so this one is
    // asked for by name and its fault is written by hand: table, row, column, text.
    if (GameTables::Get<FlowerBoardLevelRow>("2ndLevel") == nullptr)
        faults.push_back({"FlowerBoardLevel", "2ndLevel", "-", "missing"});
    using Level = FlowerBoardLevelRow;
    Rows<Level>("FlowerBoardLevel", faults)
        .Check("RewardItem", [](const Level& row) { return TypeNames(row.RewardItem); })
        .Check("RewardItemCount",
               [](const Level& row) { return Length(row.RewardItem.size(), row.RewardItemCount.size()); });
    Rows<FlowerSeedsRow>("FlowerSeeds", faults)
        .Check("Name", [](const FlowerSeedsRow& row) { return TypeNames({row.Name}); })
        .Check("AppearChance", [](const FlowerSeedsRow& row) { return AtLeast(0, row.AppearChance); });
    using Factory = FlowerGardenFactoryQuestRow;
    Rows<Factory>("FlowerGardenFactoryQuest", faults)
        .Check("NeedItem", [](const Factory& row) { return Items({row.NeedItem}); })
        .Check("Time", [](const Factory& row) { return AtLeast(0, row.Time); });
    const auto factoryRows = GameTables::GetAll<Factory>();
    // At least two rows must differ in NeedItem, or a wish could not be for two different things.
    // A, A, B passes and A, A, A fails. An empty table fails as well: all_of holds for no elements
    // and never calls the lambda, so factoryRows[0] is not touched. The fault concerns the whole
    // table, hence "-" in place of a row.
    if (std::ranges::all_of(factoryRows,
                            [&](const Factory& row) { return row.NeedItem == factoryRows[0].NeedItem; }))
        faults.push_back({"FlowerGardenFactoryQuest", "-", "NeedItem", "a wish is for two different things"});
    using ShopItem = FlowerGardenShopItemQuestRow;
    Rows<ShopItem>("FlowerGardenShopItemQuest", faults)
        .Check("NeedItem", [](const ShopItem& row) { return Item(row.NeedItem); })
        .Check("RewardItem", [](const ShopItem& row) { return Item(row.RewardItem); })
        .Check("Ratio", [](const ShopItem& row) { return row.Ratio >= 0 ? "" : "a negative weight"; });
}

// DefaultImages decides how many variants an object has, and the lists of needs and durations are
// measured against it. A short ItemDurations would make Stays throw, because it reads with at().
// AfterCustomQuest is not held to that length, since its getter falls back to the first entry.
void CheckChangeableObjects(TableFaults& faults) {
    using Object = ChangeableObjectRow;
    Rows<Object>("ChangeableObject", faults)
        .Check("Key", [](const Object& row) { return Equals(row.RowKey, row.Key); })
        .Check("NeedItemTypes", [](const Object& row) { return TypeNames(row.NeedItemTypes); })
        .Check("NeedItemTypes",
               [](const Object& row) { return Length(row.DefaultImages.size(), row.NeedItemTypes.size()); })
        .Check("NeedItemCounts",
               [](const Object& row) { return Length(row.DefaultImages.size(), row.NeedItemCounts.size()); })
        .Check("ItemDurations",
               [](const Object& row) { return Length(row.DefaultImages.size(), row.ItemDurations.size()); })
        .Check("AfterCustomQuest",
               [](const Object& row) { return RowsNumbered<CustomQuestRow>(row.AfterCustomQuest); });
}

void CheckStory(TableFaults& faults) {
    CheckChangeableObjects(faults);
    Rows<DialogueRow>("Dialogue", faults)
        .Check("-",
               [](const DialogueRow& row) {
                   const std::string line =
                       "Talk_" + std::to_string(row.Group) + "_" + std::to_string(row.Index);
                   return row.RowKey.starts_with(line + "_") ? "" : Equals(line, row.RowKey);
               })
        .Check("Actor",
               [](const DialogueRow& row) {
                   // A line may go without an actor; a name that is given must be a row of the
                   // characters.
                   return row.Actor.empty() || GameTables::Get<CharacterRow>(row.Actor) ? "" : "nobody";
               })
        .Check("SelectingGroup",
               [](const DialogueRow& row) { return DialogueGroup(std::max(0, row.SelectingGroup)); })
        .Check("OpenQuest",
               [](const DialogueRow& row) { return RowsNumbered<NormalQuestRow>(row.OpenQuest); });
    Rows<EpisodeRow>("Episode", faults)
        .Check("price", [](const EpisodeRow& row) { return AtLeast(0, row.price); })
        .Check("rewardXp", [](const EpisodeRow& row) { return AtLeast(0, row.rewardXp); });
}

// What offers for money and for anything else have in common.
template <class Row>
void CheckOffers(const std::string& table, TableFaults& faults) {
    static const std::vector<std::string_view> payments = {"Free", "Coins", "Diamonds", "IA", "AD"};
    static const std::vector<std::string_view> sales = {"TimeRefresh",   "LevelOpen",       "IncreaseCost",
                                                        "LimitedRepeat", "LimitedPurchase", "EventSale",
                                                        "FlashSale"};
    Rows<Row>(table, faults)
        .Check("Key", [](const Row& row) { return Equals(row.RowKey, row.Key); })
        .Check("TabID", [](const Row& row) { return row.TabID.empty() ? "missing" : ""; })
        .Check("PurchaseType", [](const Row& row) { return OneOf(payments, row.PurchaseType); })
        .Check("SaleTypes",
               [](const Row& row) {
                   // This faults is a local text that hides the list of the same name. Each
                   // unknown sale adds its own message, so one cell can report several, and a row
                   // without sale types passes.
                   std::string faults;
                   for (const std::string& sale : row.SaleTypes) faults += OneOf(sales, sale);
                   return faults;
               })
        .Check("ItemKey",
               [](const Row& row) {
                   // When the first entry is "RandomItem" the names are not looked up as items or
                   // currencies. ItemCount must still match ItemKey in length, drawn or not.
                   const bool isDrawn = !row.ItemKey.empty() && row.ItemKey.front() == "RandomItem";
                   return isDrawn ? "" : ItemsOrCurrencies(row.ItemKey);
               })
        .Check("ItemCount",
               [](const Row& row) {
                   const std::string length = Length(row.ItemKey.size(), row.ItemCount.size());
                   return length.empty() ? AtLeast(0, row.ItemCount) : length;
               })
        .Check("AfterClearQuest",
               [](const Row& row) { return RowsNumbered<NormalQuestRow>(row.AfterClearQuest); });
}

void CheckShop(TableFaults& faults) {
    CheckOffers<ShopRow>("Shop", faults);
    CheckOffers<Shop_InAppRow>("Shop_InApp", faults);
    Rows<ShopRow>("Shop", faults)
        .Check("Cost", [](const ShopRow& row) { return AtLeast(0, row.Cost); })
        .Check("ItemRandomChance", [](const ShopRow& row) {
            // Chances are optional. When there are some, they are checked as weights against the
            // number of entries in ItemKey.
            return row.ItemRandomChance.empty() ? "" : Weights(row.ItemKey.size(), row.ItemRandomChance);
        });
    Rows<FlashSaleRow>("FlashSale", faults)
        .Check("ItemKey", [](const FlashSaleRow& row) { return Equals(row.RowKey, row.ItemKey); })
        .Check("ItemKey", [](const FlashSaleRow& row) { return Items({row.ItemKey}); })
        .Check("CoinCost", [](const FlashSaleRow& row) { return AtLeast(0, row.CoinCost); })
        .Check("DiamondCost", [](const FlashSaleRow& row) { return AtLeast(0, row.DiamondCost); });
    Rows<Game_BaseRow>("Game_Base", faults)
        .Check("Var_2", [](const Game_BaseRow& row) { return ItemsOrCurrencies(row.Var_2); })
        .Check("Var_3", [](const Game_BaseRow& row) { return Length(row.Var_2.size(), row.Var_3.size()); });
}

}  // namespace

// Adds to the list it is given and does not clear it. The groups do not depend on each other's
// results, and a fault in one does not stop the next; their order decides the order in which
// faults are listed.
void CheckTables(TableFaults& faults) {
    CheckItems(faults);
    CheckProducers(faults);
    CheckQuests(faults);
    CheckLevels(faults);
    CheckRewards(faults);
    CheckFlowerGarden(faults);
    CheckStory(faults);
    CheckShop(faults);
}

}  // namespace QX
