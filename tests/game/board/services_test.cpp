/*
 * Drives the services around the merge board (selection, waiting rewards, bag, sales, hint and
 * finds) without any view. A test draws a board from text with Enter, takes a service from Get,
 * acts on it, and then reads the service, the cells or the player's data. Rewards and hints depend
 * on time, so those tests call Pass between their steps. The services act on one shared board: a
 * sale, a removal or a full board seen by one shows up in what another does next, and the tests
 * check mostly that.
 */
#include "game/data/economy/fund_manager.h"
#include "game/data/enums/item_names.h"
#include "game/util/toast_helper.h"
#include "tests/game/board/board_fixture.h"

namespace QX {
namespace {

using testing::ElementsAre;

// Writes the same item into each of the BoardRow by BoardCol cells, one line of text per row.
// Tests use it where a thing must find no free cell.
std::string FullBoard(const std::string& item) {
    std::string text;
    for (int y = 0; y < Define::BoardRow; ++y) {
        for (int x = 0; x < Define::BoardCol; ++x) text += item + " ";
        text += "\n";
    }
    return text;
}

// --- Selection ---

TEST_F(BoardFixture, OnlyTheChosenItemsOwnEndClearsTheSelection) {
    Enter("t1 t2");
    auto& selection = Get<ItemSelectManager>();
    selection.SetSelect(&At(0, 0));
    // The neighbour goes first: a selection that was cleared on just any removal would already
    // fail here.
    Items().Remove(Coord{1, 0});
    EXPECT_EQ(selection.Select().Value(), &At(0, 0));
    Items().Remove(Coord{0, 0});
    EXPECT_EQ(selection.Select().Value(), nullptr);
}

// --- Rewards beside the board ---

TEST_F(BoardFixture, RewardsComeOutInTheOrderInWhichTheyCame) {
    Enter(".");
    auto& stack = Get<ItemStackManager>();
    std::vector<std::string> shown;
    // Subscribed before the first push, so the list holds each change of the reward on show.
    // Pushing t2 behind t1 changes nothing there; the first Pop brings t2 forward, and the next
    // two leave it empty, noted once as ".".
    const auto view =
        stack.StackItem().Subscribe([&](const MergeItemPtr& item) { shown.push_back(TextOf(item)); });
    stack.Push(ItemFromText("t1"));
    stack.Push(ItemFromText("t2"));
    Pass(0.02);
    stack.Pop();
    Pass(0.02);
    stack.Pop();
    // The stack is already empty here, and one Pop too many must neither place an item nor report
    // another change.
    stack.Pop();
    Pass(0.02);
    EXPECT_THAT(shown, ElementsAre("t1", "t2", "."));
    // Both rewards go to the last row: t1 takes column 3, and t2 finds that taken and lands beside
    // it in column 2.
    EXPECT_EQ(TextOf(At(3, 8).ItemLocal()), "t1");
    EXPECT_EQ(TextOf(At(2, 8).ItemLocal()), "t2");
}

TEST_F(BoardFixture, ARewardWaitsWhileTheBoardIsFull) {
    Enter(FullBoard("b1"));
    Get<ItemStackManager>().Push(ItemFromText("t1"));
    // With no free cell the Pop must leave the reward where it is, or it would be lost; the count
    // stays 1.
    Get<ItemStackManager>().Pop();
    EXPECT_EQ(Board().Data()->Stack.Count(), 1);
}

// --- The bag ---

TEST_F(BoardFixture, TheBagTakesItemsAndGivesThemBackAsTheyWere) {
    // On a full board the cell that the item leaves is the single free one, so it is known where
    // Pop must put it back.
    Enter(FullBoard("b1"));
    auto& bag = Get<ItemInventoryManager>();
    const MergeItemPtr item = At(2, 2).ItemLocal();
    bag.Push(item);
    EXPECT_EQ(Items().Get(Coord{2, 2}), nullptr);
    EXPECT_TRUE(bag.Pop(item));
    EXPECT_EQ(At(2, 2).ItemLocal(), item);
    // The item is on the board again and no longer in the bag, so there is nothing to give out.
    EXPECT_FALSE(bag.Pop(item));
    bag.Push(item);
    // Fills the freed cell again. Pop now has no place to offer and must refuse while keeping the
    // item in the bag.
    Items().CreateReplace(ItemType::GardenTool_01, {2, 2});
    EXPECT_FALSE(bag.Pop(item));
    EXPECT_EQ(bag.Inventory().Count(), 1);
    bag.Push(item);  // it left the board before
    EXPECT_EQ(bag.Inventory().Count(), 1);
}

TEST_F(BoardFixture, TheBagGrowsForDiamondsAsFarAsTheTableGoes) {
    // One row, for a bag of 6 places at 30 diamonds. From 70 the first expansion leaves 40, which
    // would pay for another at that price, so the second is refused for want of a row and not of
    // money. The price then reads 0.
    Write("Inventory", R"({"6": {"Jewel": 30}})");
    Load();
    user_->Jewel.SetValue(70);
    auto& bag = Get<ItemInventoryManager>();
    EXPECT_EQ(bag.ExpansionGold().Value(), 30);
    EXPECT_TRUE(bag.TryExpansion());
    EXPECT_FALSE(bag.TryExpansion());
    EXPECT_EQ(bag.Amount().Value(), 6);
    EXPECT_EQ(user_->Jewel.Value(), 40);
    EXPECT_EQ(bag.ExpansionGold().Value(), 0);
}

TEST_F(BoardFixture, TheBagBelongsToTheMainBoard) {
    auto& bag = Get<ItemInventoryManager>();
    // No board has been entered yet. The same reference is asked again after each Enter, so the
    // value has to follow the current board.
    EXPECT_FALSE(bag.EnableInventory().Value());
    Enter("t1");
    EXPECT_TRUE(bag.EnableInventory().Value());
    Enter("t1", MergeBoardIdent::FlowerGarden);
    EXPECT_FALSE(bag.EnableInventory().Value());
}

// --- Selling ---

TEST_F(BoardFixture, ASaleCanBeTakenBackOnce) {
    Enter("t1 t2");
    auto& sales = Get<ItemSaleManager>();
    const int gold = user_->Gold.Value();
    const MergeItemPtr sold = At(0, 0).ItemLocal();
    sales.Sale(At(0, 0));
    // A t1 brings 10 in this fixture.
    EXPECT_EQ(user_->Gold.Value(), gold + 10);
    EXPECT_EQ(Now(), Drawn(". t2"));
    sales.UndoSale();
    // Nothing is left to undo: a second repayment would leave the player 10 short of the starting
    // gold.
    sales.UndoSale();
    EXPECT_EQ(user_->Gold.Value(), gold);
    // The very same item object returns, not a new one of its type, and it becomes the selected
    // one again.
    EXPECT_EQ(At(0, 0).ItemLocal(), sold);
    EXPECT_EQ(Get<ItemSelectManager>().Select().Value(), &At(0, 0));
    // The kind stays noted as sold although the sale was taken back.
    EXPECT_THAT(user_->ItemSold, ElementsAre(ItemType::GardenTool_01));
}

TEST_F(BoardFixture, AnItemThatIsGoneIsNotPaid) {
    Enter("t1");
    const ItemContainer& item = At(0, 0);
    auto& sales = Get<ItemSaleManager>();
    sales.Sale(item);
    // Read after the first sale, so that just the second one is measured. It gets the same
    // container, whose item has already left the board.
    const int gold = user_->Gold.Value();
    sales.Sale(item);
    EXPECT_EQ(user_->Gold.Value(), gold);
}

TEST_F(BoardFixture, AnUndoneSaleFindsAnotherPlaceWhenItsOwnIsTaken) {
    Enter("t1 t2");
    Get<ItemSaleManager>().Sale(At(0, 0));
    // t2 moves into the cell that the sold t1 had, which frees (1, 0); the undo has to put t1
    // somewhere else than over t2.
    Items().Move(At(1, 0).ItemLocal(), {0, 0});
    Get<ItemSaleManager>().UndoSale();
    EXPECT_EQ(Now(), Drawn("t2 t1"));

    Enter(FullBoard("t1"));
    Get<ItemSaleManager>().Sale(At(3, 3));
    // Closes the one gap in a full board, so the returning item can only wait on the stack.
    Items().CreateReplace(ItemType::GardenTool_02, {3, 3});
    Get<ItemSaleManager>().UndoSale();
    EXPECT_EQ(Board().Data()->Stack.Count(), 1);
}

TEST_F(BoardFixture, WhoIsPushedFromAFullBoardWaitsBesideIt) {
    Enter(FullBoard("t1"));
    const MergeItemPtr pushed = At(3, 3).ItemLocal();
    // The new item takes the cell at once. The old one finds no other cell and goes to the stack
    // as the same object, with whatever state it carries.
    Items().CreateReplace(ItemType::GardenTool_02, {3, 3});
    EXPECT_EQ(At(3, 3).ItemType(), ItemType::GardenTool_02);
    EXPECT_FALSE(Items().Contains(pushed.get()));
    EXPECT_THAT(Board().Data()->Stack.Items(), ElementsAre(pushed));
}

TEST_F(BoardFixture, ASaleStandsWhileItsCoinsAreSpentOrAnotherItemIsChosen) {
    Enter("t1 t2");
    auto& sales = Get<ItemSaleManager>();
    user_->Gold.SetValue(0);
    sales.Sale(At(0, 0));
    // The sale brought 10, so 9 is one coin too few to pay it back. The undo then shows one toast,
    // changes neither board nor gold, and keeps the sale on offer.
    user_->Gold.SetValue(9);
    int told = 0;
    const auto ear = ToastHelper::Shown().Subscribe([&](const std::string&) { ++told; });
    sales.UndoSale();
    EXPECT_EQ(told, 1);
    EXPECT_EQ(Now(), Drawn(". t2"));
    EXPECT_EQ(user_->Gold.Value(), 9);
    EXPECT_NE(sales.LastSale().Value(), nullptr);
    // Choosing another item is what ends the offer for good.
    Get<ItemSelectManager>().SetSelect(&At(1, 0));
    EXPECT_EQ(sales.LastSale().Value(), nullptr);
}

// --- The hint ---

struct Asks : IQuestManager {
    explicit Asks(ItemType type) : asked(type) {}
    // Says yes to exactly one type; in the cases below that is t3.
    bool IsQuestItem(ItemType type) const override { return type == asked; }
    ItemType asked;
};

TEST_F(BoardFixture, AfterAQuietMomentTheBestPairIsPointedOut) {
    Asks quest(ItemType::GardenTool_03);
    Bind<IQuestManager>(quest);
    struct Case {
        std::string Board;
        std::vector<std::string> Hint;
    };
    // The last case has equal items but no pair to show: two t1 both in webs, a t2 in a bubble, a
    // hidden t3, and two t4, which end the chain in this fixture and have nothing to merge into.
    const Case cases[] = {
        {"t1 t1 #t2 t2", {"t2", "#t2"}},  // frees one from its web
        {"t3 #t3 t1 t1", {"t1", "t1"}},   // a quest asks for the others
        {"t3 #t3 t1 t2", {"t3", "#t3"}},  // but there is nothing else
        {"#t1 #t1 (t2) t2 ?t3 t3\nt4 t4", {}},
    };
    for (const Case& c : cases) {
        Enter(c.Board);
        // The two waits lie on either side of three quiet seconds: nothing after 2.9, a pair after
        // 3.1.
        Pass(2.9);
        EXPECT_TRUE(Get<ItemMergeHintManager>().ItemHint().IsEmpty()) << c.Board;
        Pass(0.2);
        std::vector<std::string> hint;
        for (const ItemContainer* item : Get<ItemMergeHintManager>().ItemHint())
            hint.push_back(TextOf(item->ItemLocal()));
        EXPECT_EQ(hint, c.Hint) << c.Board;
    }
}

TEST_F(BoardFixture, AHintStandsUntilOneOfItsItemsGoes) {
    Enter("t1 t1");
    Pass(3.1);
    const auto& hint = Get<ItemMergeHintManager>().ItemHint();
    // A copy to compare with later, while hint keeps following the service.
    const auto items = hint.Items();
    ASSERT_EQ(items.size(), 2u);
    // A second pair of equal items appears while the first is on show, and must not replace it.
    Items().CreateReplace(ItemType::GardenTool_02, {3, 0});
    Items().CreateByUnhidden(ItemType::GardenTool_02, {4, 0});
    Pass(3.1);
    EXPECT_EQ(hint.Items(), items);
    Items().Remove(Coord{0, 0});
    EXPECT_TRUE(hint.IsEmpty());
    // One t1 is left without a partner, so the new hint can only be the two t2.
    Pass(3.1);
    EXPECT_EQ(hint.Count(), 2);
}

// --- Finds ---

TEST_F(BoardFixture, AChainIsCompleteWhenEveryLevelWasFound) {
    auto& finds = Get<ItemCollectionManager>();
    // Being on the board counts as found, which leaves just t4 missing from the chain.
    Enter("t1 t2 t3");
    EXPECT_FALSE(finds.CheckPerfectCollection(ItemCategory::GardenTool));
    EXPECT_FALSE(finds.HasCollectionReward(ItemType::GardenTool_04));
    finds.AddCollectionReward(ItemType::GardenTool_04);
    EXPECT_TRUE(finds.CheckPerfectCollection(ItemCategory::GardenTool));
    // Adding the same find again must not wipe the reward noted for it.
    finds.AddCollection(ItemType::GardenTool_04);
    EXPECT_TRUE(finds.HasCollectionReward(ItemType::GardenTool_04));
    EXPECT_TRUE(finds.IsNewChangeable(ItemType::GardenTool_01));
    finds.SetChangeable(ItemType::GardenTool_01);
    EXPECT_FALSE(finds.IsNewChangeable(ItemType::GardenTool_01));
}

}  // namespace
}  // namespace QX
