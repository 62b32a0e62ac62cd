/*
 * Tests the flower garden's economy: the bag for flowers, the workshops that turn wishes into
 * goods, and the neighbours who order flowers and pay for them. Most tests enter the garden's
 * board first, because the managers are looked up in the scene, and then work on the managers and
 * the save directly. Time is moved by the driver, so work and waiting that would take minutes are
 * over at once.
 */
#include <gtest/gtest.h>

#include "game/board/merge_board_manager.h"
#include "game/board/services/owned_items.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/enums/item_names.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_flower.h"
#include "game/events/garden/flower_board_quest_manager.h"
#include "game/events/garden/flower_garden_factory_container.h"
#include "game/events/garden/flower_garden_factory_quest_manager.h"
#include "game/events/garden/flower_garden_inventory_manager.h"
#include "tests/support/game_driver.h"
#include "tests/support/scene_service.h"

namespace QX {
namespace {

// Both are kinds that the bag accepts. For tulips the limit lies right here: Flower_tulip_03 is
// still refused.
constexpr ItemType Tulip = ItemType::Flower_tulip_04, Lily = ItemType::Flower_lily_05;

class FlowerGardenTest : public testing::Test {
  protected:
    FlowerGardenTest() { game.EnterBoard("FlowerGarden"); }

    // The first neighbour at the wall orders tulips in full bloom, and they lie in the bag.
    DataFlowerBoard BringWhatTheFirstWants() {
        // Draws a new order for place 0 until one asks for tulips, then puts exactly as many into
        // the bag as it needs. The order is returned as a copy, since the saved one is replaced
        // when the neighbour comes back.
        auto& saved = *UserData::Instance->FlowerBoardQuestLocal;
        do saved.SetOpenedQuest(0, DataFlowerBoardQuestUtils::GetNewQuestID(2, 3, 0));
        while (saved.Opened.Get(0)->NeedItemType() != Tulip);
        const DataFlowerBoard order = *saved.Opened.Get(0);
        for (int i = 0; i < order.NeedItemCount(); ++i)
            SceneService<FlowerGardenInventoryManager>().AddItem(Tulip);
        return order;
    }

    GameDriver game;
};

TEST_F(FlowerGardenTest, TheBagStacksOnlyFlowersInFullBloom) {
    auto& bag = SceneService<FlowerGardenInventoryManager>();
    for (const ItemType type :
         {ItemType::Flower_tulip_03, ItemType::Flower_Water_07, ItemType::GardenTool_01})
        EXPECT_FALSE(bag.AddItem(type)) << base::NameOf(type);
    // A stack holds 10, so twelve tulips lie as 10 in slot 0 and 2 in slot 1. The swap moves the
    // full stack to slot 5 and leaves slot 0 empty. The lily takes that place, while the next
    // tulip joins slot 1 and makes it 3.
    for (int i = 0; i < 12; ++i) EXPECT_TRUE(bag.AddItem(Tulip));
    bag.Swap(0, 5);  // the full stack
    EXPECT_TRUE(bag.AddItem(Lily));
    EXPECT_TRUE(bag.AddItem(Tulip)) << "a stack with room comes before an empty place";
    EXPECT_EQ(bag.GetSlot(5), (IFlowerBag::Content{Tulip, 10}));
    EXPECT_EQ(bag.GetSlot(1), (IFlowerBag::Content{Tulip, 3}));
    EXPECT_EQ(bag.GetSlot(0), (IFlowerBag::Content{Lily, 1}));

    // Merge() answers with what is left in the first slot. With 10 in slot 5 nothing moves and 3
    // are left. After two are removed there, two move and 1 is left. After four more are removed,
    // the last one moves to make 7, and the answer is empty.
    EXPECT_EQ(bag.Merge(1, 5), 3) << "it is full";
    bag.RemoveItem(5, 2);
    EXPECT_EQ(bag.Merge(1, 5), 1);
    bag.RemoveItem(5, 4);
    EXPECT_EQ(bag.Merge(1, 5), std::nullopt);
    EXPECT_EQ(bag.GetSlot(1).Count, 0);
    EXPECT_EQ(bag.GetCount(Tulip), 7);
    EXPECT_FALSE(bag.IsSameType(0, 5));
    // The slots go from 0 to 23; an index on either side throws.
    EXPECT_THROW(bag.GetSlot(24), std::out_of_range);
    EXPECT_THROW(bag.GetSlot(-1), std::out_of_range);

    // 24 slots of 10 can hold no more than 240, so the bound stops a bag that takes items without
    // end. It is checked before AddItem(), which therefore runs once per round.
    for (int i = 0; bag.PossibleAddItem(Lily); ++i) ASSERT_TRUE(i < 240 && bag.AddItem(Lily));
    EXPECT_EQ(bag.GetAllExistSlot().size(), 24u);
}

// What a workshop makes depends on how long it takes, and it waits with all of it.
TEST_F(FlowerGardenTest, AWorkshopGivesWhatItWorkedFor) {
    FlowerGardenFactoryLocal record = FlowerGardenFactoryLocal::Create(true);
    // The container works on the record that is handed to it, so the test can read each result
    // there. The first wish is made by the constructor already, before any Process().
    FlowerGardenFactoryContainer factory(record, SceneService<FundManager>(),
                                         SceneService<FlowerGardenFactoryQuestManager>());
    EXPECT_EQ(record.QuestItems.Items(), (std::vector{ItemType::Flower_Water_03, ItemType::Flower_Soil_02}));
    for (int wish = 1; wish < 40; ++wish) {
        // Less than 600 seconds give one product, from 600 on two, from 1200 on three. The numbers
        // of the wish are read before it is completed.
        const int goods = record.Duration >= 1200 ? 3 : record.Duration >= 600 ? 2 : 1;
        ASSERT_EQ(record.QuestItems.Count(), 2);
        ASSERT_NE(record.QuestItems[0], record.QuestItems[1]);
        const int price = record.TimeSkipJewel.Value();
        factory.GardenFactoryQuest.Complete();
        factory.Process();
        // At the start of the work the price for skipping it is still the full one.
        EXPECT_EQ(factory.GardenFactoryTimeSkip.TimeSkipJewel().Value(), price);
        // Half a second before the end the remaining time reads 1, so it is rounded up. Skipping
        // is free by then, but there is nothing to take yet.
        game.Step(record.Duration - 0.5);
        factory.Process();
        EXPECT_EQ(factory.GardenFactoryProduct.ObservableRemainTime().Value(), 1);
        EXPECT_EQ(factory.GardenFactoryTimeSkip.TimeSkipJewel().Value(), 0);
        EXPECT_FALSE(factory.GardenFactoryProduct.TabProduct());
        game.Step(2);
        // The goods are taken one at a time, and as long as some are left no new wish appears.
        for (int left = goods; left > 0; --left) {
            factory.Process();
            ASSERT_EQ(record.ProductAmount.Value(), left);
            EXPECT_TRUE(record.QuestItems.IsEmpty());
            EXPECT_TRUE(factory.GardenFactoryProduct.TabProduct());
        }
        // Only this call, with the last product gone, makes the next wish. The count starts at 1,
        // so it stands at 2 after the first round.
        factory.Process();
        EXPECT_EQ(factory.GardenFactoryQuest.NumberProgress(), wish + 1);
    }
}

// Starts from a prepared save instead of the fixture's board, and reaches the garden through the
// buttons as a player does.
TEST(WorkshopTest, ItsGoodsWaitBesideAFullBoard) {
    GameDriver game;
    game.UseSave("gardener");
    game.Advance(5);
    game.Back();
    game.Advance(1);
    game.Tap("ButtonFlowerBoard");
    game.Advance(5);
    MergeBoardContainer& board = *SceneService<MergeBoardManager>().BoardContainer().Value();
    // Fills the board until no empty cell is found, so the product below has no place on it.
    while (const auto cell = board.SlotManager().GetEmptyAny())
        board.ItemContainerManager().CreateReplace(ItemType::Flower_Water_03, *cell);
    // One finished product is put into the first workshop by hand. Taking it must add it to the
    // stack beside the board, so that it is not lost.
    UserData::Instance->FlowerGardenLocal->Factories[0].ProductAmount.SetValue(1);
    game.Advance(1);
    const int before = board.Data()->Stack.Count();
    game.Tap("Factory0/Take");
    EXPECT_EQ(board.Data()->Stack.Count(), before + 1);
}

TEST_F(FlowerGardenTest, AWorkshopWhoseWishAnUpdateTookAwayWishesAnew) {
    FlowerGardenFactoryLocal record = FlowerGardenFactoryLocal::Create(true);
    record.QuestItems.Add(ItemType::Flower_Water_03);
    // A raw number in place of a named kind. Setting up the container is enough to have it
    // replaced, without a call of Process(), and the wish still has two items.
    record.QuestItems.Add(ItemType{7});
    const FlowerGardenFactoryContainer factory(record, SceneService<FundManager>(),
                                               SceneService<FlowerGardenFactoryQuestManager>());
    ASSERT_EQ(record.QuestItems.Count(), 2);
    EXPECT_NE(record.QuestItems[1], ItemType{7});
}

TEST_F(FlowerGardenTest, ANeighbourIsServedOnceAndComesBackLater) {
    auto& orders = SceneService<FlowerBoardQuestManager>();
    auto& saved = *UserData::Instance->FlowerBoardQuestLocal;
    ASSERT_EQ(orders.ObservableOpen().Count(), FlowerBoardQuestManager::Places);
    EXPECT_FALSE(orders.CompleteQuest(0)) << "nothing is there";

    const DataFlowerBoard order = BringWhatTheFirstWants();
    // Read after the order is known, since the order decides which kind of seed is counted.
    const int gold = UserData::Instance->Gold.Value(),
              seeds = SceneService<OwnedItems>().GetQueueItemCount(order.RewardItemType);
    EXPECT_EQ(orders.GetAvailableQuestCount(), 1);
    EXPECT_TRUE(orders.CompleteQuest(0));
    // The second try must fail: the order is served, and the neighbour has left his place.
    EXPECT_FALSE(orders.CompleteQuest(0));
    EXPECT_EQ(UserData::Instance->Gold.Value(), gold + order.RewardCoin());
    EXPECT_EQ(SceneService<OwnedItems>().GetQueueItemCount(order.RewardItemType), seeds + order.RewardSeed());
    EXPECT_EQ(SceneService<OwnedItems>().GetTotalItemCount(Tulip), 0);

    // The waiting time is in minutes, hence the 60. This stops five seconds before he is due.
    game.Step(order.Cooltime() * 60 - 5);
    EXPECT_FALSE(orders.ObservableOpen().Contains(0));
    // A clock that was set back a year keeps him away no longer than he said.
    saved.Opened.Get(0)->NextQuestTime = saved.Opened.Get(0)->NextQuestTime + base::TimeSpan::FromDays(365);
    // Only two of the last five seconds pass, and his saved time lies a year ahead. That he is
    // there all the same shows that so long a wait is dropped and not sat out.
    game.Step(2);
    EXPECT_TRUE(orders.ObservableOpen().Contains(0));
    // The saved order is fetched again, because the place holds a new one by now.
    EXPECT_NE(saved.Opened.Get(0)->NeedItemType(), Tulip) << "he wishes for something else now";
}

TEST_F(FlowerGardenTest, TheGardensLevelPaysOnce) {
    auto& orders = SceneService<FlowerBoardQuestManager>();
    auto& saved = *UserData::Instance->FlowerBoardQuestLocal;
    // Nine deliveries are behind the player, so the next one is the tenth and raises the level by
    // one. Exactly one pouch has to come with it.
    saved.SendCount.SetValue(9);
    const int level = saved.Level.Value();
    BringWhatTheFirstWants();
    EXPECT_TRUE(orders.CompleteQuest(0));
    EXPECT_EQ(saved.Level.Value(), level + 1);
    EXPECT_EQ(SceneService<OwnedItems>().GetQueueItemCount(ItemType::Flower_mysterypouch_02), 1);
}

}  // namespace
}  // namespace QX
