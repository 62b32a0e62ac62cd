/*
 * Checks how OwnedItems counts and takes items across the board, its stack and the bag, working on
 * saved data with no live board open. The fixture sets up one small board in which most cells are
 * barred for a different reason, and the tests count from there.
 */
#include "game/board/services/owned_items.h"
#include "game/data/enums/item_names.h"
#include "game/data/save/merge_board_local.h"

#include <gtest/gtest.h>

#include "game/board/merge_board_manager.h"
#include "game/data/load_game_data.h"
#include "game/data/save/user_data.h"

namespace QX {

// Two tools can be taken from the board, three cannot, and two are in the bag.
class PlayersItems : public testing::Test {
  protected:
    PlayersItems() {
        LoadGameData("content");
        user_.Init();
        auto board = std::make_shared<MergeBoardLocal>(MergeBoardIdent::Main, 3, 2);
        // All six cells start as level 2 tools. The lines below lock one, bubble one, close one
        // and raise one to level 3, which leaves (2,0) and (1,1) to be taken.
        for (MergeItemPtr& cell : board->BoardItems)
            cell = MergeItemLocalFactory::CreateDefault(ItemType::GardenTool_02);
        Cell(*board, 0, 1)->Lock = true;
        Cell(*board, 1, 0)->InsideBubble = true;
        Cell(*board, 2, 1)->PossibleBoard = false;
        Cell(*board, 0, 0)->ItemType = ItemType::GardenTool_03;
        board->InsertStack(MergeItemLocalFactory::CreateDefault(ItemType::GardenTool_02));
        user_.DictBoardLocals.Set(MergeBoardIdent::Main, board);
        user_.Inventory.Add(MergeItemLocalFactory::CreateDefault(ItemType::GardenTool_02));
        user_.Inventory.Add(MergeItemLocalFactory::CreateDefault(ItemType::GardenTool_02));
    }

    static MergeItemPtr& Cell(MergeBoardLocal& board, int column, int row) {
        return board.BoardItems.At(column, row);
    }

    UserData user_;
    SceneDisposable disposable_;
    base::Container scene_;
    // Built from the members above it, and used by items_ below, so the order of declaration
    // matters.
    MergeBoardManager boards_{user_, base::Lazy<BoardServices>(scene_), disposable_};
    OwnedItems items_{user_, boards_, nullptr};
};

TEST_F(PlayersItems, AreCountedWhereTheyLie) {
    EXPECT_EQ(items_.GetBoardItemCount(ItemType::GardenTool_02), 2);
    // Two on the board and two in the bag. The one in the stack is not usable and joins only the
    // total of 5.
    EXPECT_EQ(items_.GetTotalUsableItemCount(ItemType::GardenTool_02), 4);
    EXPECT_EQ(items_.GetTotalItemCount(ItemType::GardenTool_02), 5);
    // Points ignore whether the row is open: three of level 2 and one of level 3.
    EXPECT_EQ(items_.GetBoardItemPoint(ItemCategory::GardenTool), 3 * 2 + 4);
    // A level 2 tool is worth 2 points and a level 3 tool 4. The stack and the bag add three of
    // level 2: 10 + 6 = 16.
    EXPECT_EQ(items_.GetTotalItemPoint(ItemCategory::GardenTool), 3 * 2 + 4 + 3 * 2);
    EXPECT_EQ(items_.GetTotalItemCount(ItemType::Lemon_01), 0);
}

TEST_F(PlayersItems, AreTakenFromTheBoardFirst) {
    // Two come from the board and the third from the bag, which keeps one.
    EXPECT_TRUE(items_.RemoveTotalUsableItems(ItemType::GardenTool_02, 3));
    EXPECT_EQ(items_.GetBoardItemCount(ItemType::GardenTool_02), 0);
    EXPECT_EQ(user_.Inventory.Count(), 1);
    MergeBoardLocal& board = *user_.DictBoardLocals.At(MergeBoardIdent::Main);
    EXPECT_NE(Cell(board, 2, 1), nullptr) << "an item in a closed row was taken";
}

TEST_F(PlayersItems, OnAForeignBoardCountForWhoeverAsksThere) {
    Cell(*user_.DictBoardLocals.At(MergeBoardIdent::Main), 0, 0)->ItemType = ItemType::Lemon_01;
    // A lemon does not belong to this board, so the plain count passes over it, while CountOn
    // looks on the board it is told.
    EXPECT_EQ(items_.GetBoardItemCount(ItemType::Lemon_01), 0);
    EXPECT_EQ(items_.CountOn(MergeBoardIdent::Main, ItemType::Lemon_01), 1);
    // Takes what there is, one of the two asked for, unlike RemoveTotalUsableItems, which takes
    // all or nothing.
    EXPECT_EQ(items_.TakeFrom(MergeBoardIdent::Main, ItemType::Lemon_01, 2).size(), 1u);
}

TEST_F(PlayersItems, StayWhenTheyAreTooFew) {
    EXPECT_FALSE(items_.RemoveTotalUsableItems(ItemType::GardenTool_02, 5));
    EXPECT_EQ(items_.GetTotalUsableItemCount(ItemType::GardenTool_02), 4);
}

}  // namespace QX
