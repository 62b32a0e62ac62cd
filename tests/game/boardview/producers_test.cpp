/*
 * Checks which items are named as sources of a wanted item, using small tables and no running
 * game. The constructor writes four tables and loads them; each test then asks FindProducers for a
 * category and some of its types. The tables hold more sources than may be named, so the tests
 * prove what is left out as much as what is found.
 */
#include <gmock/gmock.h>

#include "game/boardview/info/producers.h"
#include "game/data/enums/item_names.h"
#include "tests/game/data/tables/table_folder.h"

namespace QX {

using testing::ElementsAre;
using enum ItemType;

// Tools come out of both boxes, of a chest and of lemons, are left behind by gloves, and come with merged
// coins.
class ProducersTest : public TableFolder {
  protected:
    // The tables have to be written before Load reads them.
    ProducersTest() {
        Write("Item", R"({
            "31": {"Type": 30, "Level": 1, "Name": "Gold_01", "MergeSpawn1": "331"},
            "61": {"Type": 60, "Level": 1, "Name": "XP_01"},
            "151": {"Type": 150, "Level": 1, "Name": "BrownChest_01", "Chest": "BrownChest_01"},
            "331": {"Type": 330, "Level": 1, "Name": "GardenTool_01", "Merge": "GardenTool_02"},
            "332": {"Type": 330, "Level": 2, "Name": "GardenTool_02", "MergeSpawn1": "331"},
            "361": {"Type": 360, "Level": 1, "Name": "GardenGloves_01", "DisposableProduct": "GardenGloves_03"},
            "391": {"Type": 390, "Level": 1, "Name": "GardenToolbox_01", "ReachingProduct": "GardenToolbox_04"},
            "392": {"Type": 390, "Level": 2, "Name": "GardenToolbox_02", "ReachingProduct": "GardenToolbox_05"},
            "451": {"Type": 450, "Level": 1, "Name": "Event", "EventKey": "Lemon", "ReachingProduct": "GardenToolbox_05"},
            "481": {"Type": 480, "Level": 1, "Name": "EventGoods", "EventKey": "Lemon"}})");
        Write("ReachingProduct", R"({
            "GardenToolbox_04": {"Items": ["GardenTool_01", "XP_01"], "Probability": [1, 1], "ChargeTime": [1], "ChargeAmount": [1], "MaxAmount": 1},
            "GardenToolbox_05": {"Items": ["GardenTool_02", "EventGoods"], "Probability": [1, 1], "ChargeTime": [1], "ChargeAmount": [1], "MaxAmount": 1}})");
        Write("DisposableProduct", R"({"GardenGloves_03": {"Items": ["XP_01"], "Probability": [1],
            "Consumed": ["GardenTool_01"], "ConsumedProbability": [1], "ChargeTime": 1, "Amount": 1}})");
        Write(
            "Chest",
            R"({"BrownChest_01": {"Name": "BrownChest_01", "Items": ["GardenTool_02"], "Probability": [1], "OpenTime": 1, "Amount": 1}})");
        Load();
    }
};

TEST_F(ProducersTest, NamesOneItemOfEachChainThatGivesThem) {
    // GardenToolbox_02 gives tools as well but is of a chain already named. GardenTool_02 is left
    // out although merging into it yields a tool, as it belongs to the wanted chain, and so is the
    // event item 451. The gloves count through their "Consumed" list alone. The order is part of
    // the result.
    EXPECT_THAT(FindProducers(ItemCategory::GardenTool, {GardenTool_01, GardenTool_02}),
                ElementsAre(GardenToolbox_01, GardenGloves_01, BrownChest_01, Gold_01));
}

TEST_F(ProducersTest, NamesItemsOfEventsForThoseOfEventsOnly) {
    // The numbers are those of the rows in the Item table. Just the second box holds these goods,
    // so it is named here in place of the first, and the event item 451 now counts.
    const auto event = static_cast<ItemType>(481);
    EXPECT_THAT(FindProducers(static_cast<ItemCategory>(480), {event}),
                ElementsAre(GardenToolbox_02, static_cast<ItemType>(451)));
}

TEST_F(ProducersTest, NamesNothingForExperience) {
    // The first box and the gloves do give XP_01, so the empty answer is a rule of the search and
    // not a gap in the tables.
    EXPECT_TRUE(FindProducers(ItemCategory::XP, {XP_01}).empty());
}

}  // namespace QX
