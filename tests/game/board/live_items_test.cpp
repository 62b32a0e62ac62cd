/*
 * Takes two of three equal items through OwnedItems and checks the live board: those at (1,0) and
 * (0,1) go, while the one at (2,1) stays.
 */
#include "game/board/services/owned_items.h"
#include "game/data/enums/item_names.h"
#include "tests/game/board/board_fixture.h"

namespace QX {
namespace {

TEST_F(BoardFixture, HandedInItemsLeaveTheLiveBoardRowByRow) {
    user_->Init();
    Enter("b1 t1\nt1 t2 t1");
    Listen();
    EXPECT_TRUE(Get<OwnedItems>().RemoveTotalUsableItems(ItemType::GardenTool_01, 2));
    EXPECT_EQ(Now(), Drawn("b1 .\n. t2 t1"));
    EXPECT_EQ(Items().ItemContainers().size(), 3U);
    EXPECT_THAT(log_, testing::ElementsAre("Remove", "Remove", "Remove"));
}

}  // namespace
}  // namespace QX
