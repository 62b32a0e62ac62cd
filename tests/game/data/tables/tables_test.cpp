/*
 * Checks how table files become rows, which faults loading reports, and what the lookup classes
 * answer for unusual questions. A typical test writes a small replacement for one table, loads the
 * whole folder and then asks the lookups, which share the loaded rows across the process. So Write
 * must come before Load, and a later Load replaces what an earlier one left. A few tests need no
 * files: they fill a row by hand and call its methods.
 */
#include <gmock/gmock.h>

#include "game/data/enums/item_names.h"
#include "game/data/tables/data_item.h"
#include "game/data/tables/data_progress.h"
#include "game/data/tables/flower_rows.h"
#include "game/data/tables/story_rows.h"
#include "game/util/random_seed_util.h"
#include "tests/game/data/tables/table_folder.h"

namespace QX {

using testing::AllOf;
using testing::Contains;
using testing::ElementsAre;
using testing::Field;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Pair;

using Tables = TableFolder;

// A number is turned into its plain text before the search, so 8 looks for "8" and does not find
// "08". That row can only be reached by its exact name.
TEST_F(Tables, RowsAreFoundByTheirPlainNumberAndByName) {
    Write("Inventory", R"({"7": {"Jewel": 1}, "08": {"Jewel": 2}, "Last": {"Jewel": 3}})");
    Load();
    EXPECT_EQ(DataInventory::GetData(7)->Jewel, 1);
    EXPECT_EQ(DataInventory::GetData(8), nullptr);
    EXPECT_EQ(GameTables::Get<InventoryRow>("08")->Jewel, 2);
    // GetAll keeps the order of the file, so the row written last is also the last here.
    EXPECT_EQ(GameTables::GetAll<InventoryRow>().back().RowKey, "Last");
    EXPECT_THAT(GameTables::GetAll<AdditionalItemRewardRow>(), IsEmpty());
}

TEST_F(Tables, ItemsKnowTheirChainAndWhatTheyDo) {
    Load();
    // Names are found without regard to upper and lower case.
    const ItemRow* coin = DataItem::GetDataByName("gold_01");
    ASSERT_NE(coin, nullptr);
    EXPECT_EQ(coin->ItemType(), ItemType::Gold_01);
    EXPECT_EQ(coin->ItemTap->Gold, 1);
    EXPECT_FALSE(coin->Chest);
    EXPECT_EQ(DataItem::GetDataMergeItem(ItemType::Gold_01)->ItemType(), ItemType::Gold_02);
    // The last item of a chain has nothing to merge into and gives null, so callers must check
    // before they follow the pointer.
    EXPECT_EQ(DataItem::GetDataMergeItem(ItemType::Gold_06), nullptr);
    EXPECT_TRUE(DataItem::IsMaxLevel(ItemType::Gold_06));
    EXPECT_FALSE(DataItem::IsMaxLevel(ItemType::Gold_05));
    EXPECT_EQ(DataItem::GetItemLevelPoint(ItemType::Gold_05), 16);
    EXPECT_EQ(DataItemUtils::GetBoard(ItemType::Lemon_01), MergeBoardIdent::LemonTree);
    // A bare number cast to the type still gets an answer, the main board, and does not throw.
    EXPECT_EQ(DataItemUtils::GetBoard(static_cast<ItemType>(29)), MergeBoardIdent::Main);
}

// The lookups by name and by chain are built from the rows and must be built anew with them.
// Leftovers would still find Gold_02, which the second table lacks.
TEST_F(Tables, LoadingAnewForgetsTheOldRows) {
    Load();
    ASSERT_NE(DataItem::GetDataByName("Gold_02"), nullptr);
    Write("Item", R"({"31": {"Type": 30, "Level": 1, "Name": "Penny"}})");
    Load();
    EXPECT_EQ(DataItem::GetDataByName("Gold_02"), nullptr);
    EXPECT_EQ(DataItem::GetName(ItemType::Gold_01), "Penny");
    // Level 1 is now the highest, because the new table has no further row for this chain.
    EXPECT_TRUE(DataItem::IsMaxLevel(ItemType::Gold_01));
}

// A file that cannot be parsed or opened throws, whereas a wrong value inside a readable file is
// only reported as a fault. After both failures the rows of the first load are still there.
TEST_F(Tables, AMissingOrTornTableChangesNothing) {
    Load();
    Write("Level", R"({"1": )");
    EXPECT_ANY_THROW(Load());
    std::filesystem::remove(folder_ / "Level.json");
    EXPECT_ANY_THROW(Load());
    EXPECT_NE(DataLevel::GetData(1), nullptr);
}

// One load collects the faults of several tables and goes on after each, so an author sees them
// together. Every row here is wrong in more than one way, which shows that the first fault does
// not hide the next.
TEST_F(Tables, EveryFaultIsNamedWithItsPlace) {
    Write("Chest", R"({"Box": {"Amount": 0, "Items": ["Gold_01", "Gold_99"], "Probability": [1]},
                       "Bag": {"Amount": "many", "Colour": 3, "Items": ["Gold_01"], "Probability": [0]}})");
    Write("Item", R"({"31": {"Type": 30, "Level": 1, "Name": "Gold_01", "Merge": "Gold_02", "Chest": "Sack"},
                      "33": {"Type": 30, "Level": 2, "Name": "gold_01"}})");
    Write("Level", R"({"1": {"Level": 1}, "2": {"Level": 2, "Exp": 9}, "3": {"Level": 3, "Exp": 9}})");
    const TableFaults faults = Load();
    // Builds a matcher for a single fault. Contains lets other faults stand beside it, which
    // matters because shrinking the item table can break references in tables that are not checked
    // here. The message is compared only in part, so its wording may change around the key words.
    const auto fault = [&](const char* table, const char* row, const char* column, const char* message) {
        return Contains(AllOf(Field(&TableFault::Table, table), Field(&TableFault::Row, row),
                              Field(&TableFault::Column, column),
                              Field(&TableFault::Message, HasSubstr(message))));
    };
    EXPECT_THAT(faults, fault("Chest", "Box", "Amount", "below 1"));
    EXPECT_THAT(faults, fault("Chest", "Box", "Items", "Gold_99"));
    // Weights belong to items by position, so two items need two weights.
    EXPECT_THAT(faults, fault("Chest", "Box", "Probability", "1 entries instead of 2"));
    EXPECT_THAT(faults, fault("Chest", "Bag", "Amount", "number"));
    EXPECT_THAT(faults, fault("Chest", "Bag", "Colour", "no such column"));
    // With weights that are all zero nothing could be drawn.
    EXPECT_THAT(faults, fault("Chest", "Bag", "Probability", "no positive weight"));
    // The name is a real item, but the replaced table has no row for it, and a reference needs the
    // row.
    EXPECT_THAT(faults, fault("Item", "31", "Merge", "Gold_02"));
    EXPECT_THAT(faults, fault("Item", "31", "Chest", "Sack"));
    // Type 30 and level 2 make 32, which contradicts the row key 33. The fault concerns the row as
    // a whole, hence the dash instead of a column.
    EXPECT_THAT(faults, fault("Item", "33", "-", "32"));
    // The name differs from that of row 31 only in its case, and names are searched without regard
    // to case.
    EXPECT_THAT(faults, fault("Item", "33", "Name", "another item"));
    // Experience must rise from level to level; the 9 of level 3 only equals that of level 2.
    EXPECT_THAT(faults, fault("Level", "3", "Exp", "not above"));
    // The reference to the missing chest is left empty, so the row can still be used in spite of
    // the fault.
    EXPECT_EQ(GameTables::Get<ItemRow>(31)->Chest.Get(), nullptr);
}

// Lists that belong together are read with checked access. Two items with a single weight throw,
// and so does asking for a price in a list that was never filled.
TEST_F(Tables, ShortListsFailInsteadOfReadingOn) {
    ReachingProductRow row;
    row.Items = {"Gold_01", "Gold_02"};
    row.Probability = {70};
    row.ChargeTime = {60, 120, 180};
    EXPECT_THROW(row.GetProducts(), std::out_of_range);
    // The number of orders is the number of charge times, and the index of GetChargeTime starts at
    // 0, so 2 is the last one.
    EXPECT_EQ(row.MaxOrderCount(), 3);
    EXPECT_EQ(row.GetChargeTime(2), 180);
    EXPECT_THROW(row.GetSpeedUpJewel(0), std::out_of_range);
}

TEST_F(Tables, ProductsAreDrawnByWeight) {
    ChestRow row;
    row.Items = {"Gold_01", "Gold_02", "Gold_03"};
    // Only the middle entry has a weight, so the result does not depend on the seed.
    row.Probability = {0, 5, 0};
    EXPECT_EQ(RandomSeedUtil::RandomSelectByWeight(row.GetProducts(), 1234), "Gold_02");
}

// A needed name can be an item or a currency, and the result tells the two apart while keeping the
// order and the counts of the row. A quest without a row needs nothing, so the result is empty
// rather than an error.
TEST_F(Tables, QuestsAskForItemsAndBalances) {
    Write("NormalQuest", R"({"5": {"Id": 5, "MinMaxLevel": [1], "NeedItem": ["Gold_03", "Coin"],
                                   "NeedItemCount": [2, 500]}})");
    Load();
    EXPECT_THAT(DataQuest::GetNeedItem(5), ElementsAre(Pair(DataQuestItem(ItemType::Gold_03), 2),
                                                       Pair(DataQuestItem(Currencies::Coin), 500)));
    EXPECT_THAT(DataQuest::GetNeedItem(6), IsEmpty());
    EXPECT_THROW(DataEventQuest::GetData(MergeBoardIdent::Main, 1000), std::out_of_range);
}

// The two lookups search in opposite directions, so they give different levels for the same
// amount.
TEST_F(Tables, LevelsAreReadFromBothEnds) {
    Write("Level", R"({"1": {"Level": 1}, "2": {"Level": 2, "Exp": 10}, "3": {"Level": 3, "Exp": 30}})");
    Write("LocalEventLevel", R"({"Lemon_1": {"EventKey": "Lemon", "Level": 1, "Exp": 5},
                                 "Lemon_2": {"EventKey": "Lemon", "Level": 2, "Exp": 10},
                                 "Lemon_3": {"EventKey": "Lemon", "Level": 3, "Exp": 30}})");
    EXPECT_THAT(Load(), IsEmpty());
    const auto level = [](int exp) { return DataLevel::GetDataByExp(exp)->Level; };
    // The first row whose Exp is not below the amount wins: 10 fits level 2, 11 needs the 30 of
    // level 3, and 100 is beyond the table and stays at the last level.
    EXPECT_THAT((std::vector{level(10), level(11), level(100)}), ElementsAre(2, 3, 3));
    const auto eventLevel = [](int exp) { return DataEventLevel::GetDataByExp("Lemon", exp)->Level; };
    // Here the highest row whose Exp does not exceed the amount wins: 11 passes the 10 of level 2
    // but not 30, and 100 passes them all. An amount below the first row, such as 4, gives the
    // last row.
    EXPECT_THAT((std::vector{eventLevel(4), eventLevel(11), eventLevel(100)}), ElementsAre(3, 2, 3));
    // The last level is its own next level, so callers get a row and not null.
    EXPECT_EQ(DataLevel::GetDataNextLevel(3)->Level, 3);
    EXPECT_EQ(DataEventLevel::GetDataNextLevel("Lemon", 1)->Level, 2);
    EXPECT_THAT(DataEventLevel::GetAllItems(""), IsEmpty());
}

// An item is repeated as often as its count at the same position says: counts of 2 and 1 give
// Energy_01 twice and Jewel_02 once.
TEST_F(Tables, CompensationsRepeatTheirItems) {
    Write("AdditionalItemReward", R"({
        "1": {"Id": 1, "ConditionQuestId": 1000, "RewardItems": ["Energy_01", "Jewel_02"], "RewardCount": [2, 1]},
        "2": {"Id": 2, "ConditionQuestId": 1000}})");
    EXPECT_THAT(Load(), IsEmpty());
    EXPECT_THAT(DataAdditionalItemReward::GetReward(1),
                ElementsAre(ItemType::Energy_01, ItemType::Energy_01, ItemType::Jewel_02));
    // Both rows name the quest 1000, and the later one is found.
    EXPECT_EQ(DataAdditionalItemReward::GetDataByQuestId(1000)->Id, 2);
}

TEST_F(Tables, EventsOpenWithTheirLevel) {
    Write("LocalEvent", R"({"A": {"Key": "A", "OpenPeriod": 1, "OpenedLevel": 5},
                            "B": {"Key": "B", "OpenPeriod": 1, "OpenedLevel": 6}})");
    Load();
    // An event opens at its level and not after it: at level 5 the one that asks for 5 is included
    // and the one that asks for 6 is not.
    const auto opened = DataLocalEvent::GetAllOpenedList(5);
    ASSERT_EQ(opened.size(), 1U);
    EXPECT_EQ(opened[0]->Key, "A");
}

// The fraction is applied to the distance between the bounds, and that part is rounded before the
// lower bound is added. Rounding the sum instead would give other results.
TEST_F(Tables, OrdersRoundHalvesToTheEvenNumber) {
    const auto value = [](int least, int greatest, float fraction) {
        return FlowerBoardQuestRow::ValueOf({least, greatest}, fraction);
    };
    // The distance is 3 and half of it 1.5, which rounds to 2, so the result is 5. Rounding 4.5 as
    // a whole would give 4.
    EXPECT_EQ(value(3, 6, 0.5F), 5);
    EXPECT_EQ(value(3, 6, 0.25F), 4);
    // Half of the distance 1 is 0.5, which rounds to the even 0 and leaves the lower bound.
    EXPECT_EQ(value(2, 3, 0.5F), 2);
    // A single bound is the value whatever the fraction, and no bounds at all give 0.
    EXPECT_EQ(FlowerBoardQuestRow::ValueOf({7}, 0.9F), 7);
    EXPECT_EQ(FlowerBoardQuestRow::ValueOf({}, 0.9F), 0);
}

// An entry of "0", or 0 in a list of numbers, means that the variant has none of its own. It then
// takes the first entry, as does an index beyond the end. An empty list has no first entry either
// and gives an empty text.
TEST_F(Tables, ChangedObjectsFallBackToTheFirstVariant) {
    ChangeableObjectRow row;
    row.DefaultAfterImages = {"A", "B", "0"};
    row.AfterCustomQuest = {4, 0};
    EXPECT_EQ(row.GetAfterImage(1), "B");
    EXPECT_EQ(row.GetAfterImage(2), "A");
    EXPECT_EQ(row.GetAfterImage(5), "A");
    EXPECT_EQ(row.GetAfterCustomQuest(1), 4);
    EXPECT_EQ(row.GetAfterFX(0), "");
}

TEST_F(Tables, DaysAreMidnightsOfTheLocalClock) {
    // The digits are year, month and day. A month of 13 throws and does not roll over into the
    // next year.
    EXPECT_EQ(LobbyEventRow::GetDateParse(20260301),
              base::DateTime(2026, 3, 1, 0, 0, 0, base::DateTimeKind::Local));
    EXPECT_THROW(LobbyEventRow::GetDateParse(20261301), std::out_of_range);
    MainBoardAreaLockRow area;
    area.LockCoord = {{2.7F, 3.0F}};
    // Coordinates lose their fraction and are not rounded, so 2.7 is cell 2.
    EXPECT_THAT(area.LockCoordInt(), ElementsAre(MainBoardAreaLockRow::Cell{2, 3}));
}

}  // namespace QX
