/*
 * Checks the authored content itself instead of the code that reads it: the tables must load
 * without a fault, and the starting boards may hold only items that belong to them. Paths are
 * relative, so the tests must run from the folder that contains "content".
 */
#include <gtest/gtest.h>

#include "base/clock.h"
#include "base/json.h"
#include "game/data/load_game_data.h"
#include "game/data/save/merge_board_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_item.h"

namespace QX {

// Each fault becomes a failure of its own, so one run names them all.
TEST(Content, TablesAreSound) {
    for (const TableFault& fault : LoadGameData("content")) ADD_FAILURE() << fault.ToText();
}

TEST(Content, BoardsHoldItemsOfTheirTables) {
    LoadGameData("content");
    const auto user = base::NewFromJson<UserData>("{}");
    const MergeBoardPtr boards[] = {user->DictBoardLocals.At(MergeBoardIdent::Main),
                                    MergeBoardLocal::CreateBoard(MergeBoardIdent::LemonTree),
                                    MergeBoardLocal::CreateBoard(MergeBoardIdent::FlowerGarden)};
    for (const MergeBoardPtr& board : boards) {
        // The loops below use fixed bounds, so a board of another size must end the test here.
        ASSERT_EQ(board->BoardItems.Columns(), 7);
        ASSERT_EQ(board->BoardItems.Rows(), 9);
        for (int x = 0; x < 7; ++x)
            for (int y = 0; y < 9; ++y)
                if (const MergeItemPtr& item = board->BoardItems.At(x, y))
                    EXPECT_EQ(DataItemUtils::GetBoard(item->ItemType), board->BoardIdent)
                        << base::NameOf(item->ItemType);
    }
}

}  // namespace QX
