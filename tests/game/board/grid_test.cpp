/*
 * Checks the searches for free cells and the grid of items beneath them, without a scene or
 * running time. Slots starts with a full board, and each test opens the few cells that it needs,
 * so every answer can be told in advance.
 */
#include <set>

#include "game/util/random.h"
#include "tests/game/board/board_fixture.h"

namespace QX {
namespace {

const std::string FullBoard = [] {
    std::string row = "t1 t1 t1 t1 t1 t1 t1\n";
    std::string all;
    for (int y = 0; y < Define::BoardRow; ++y) all += row;
    return all;
}();

struct Slots : testing::Test {
    void Open(std::initializer_list<Coord> cells) {
        for (const Coord cell : cells) board_->BoardItems.At(cell.x, cell.y) = nullptr;
    }
    // The order of these members matters: the items refer to the board, and the slots to the items
    // and the area lock. Open changes the board directly, and the searches see it at once.
    MergeBoardPtr board_ = BoardFrom(FullBoard);
    MergeBoardItems items_{*board_};
    MergeBoardAreaLockManager areaLock_;
    MergeBoardSlotManager slots_{items_, areaLock_};
};

TEST_F(Slots, AFullBoardHasNoRoom) {
    EXPECT_EQ(slots_.GetEmptyCount(), 0);
    EXPECT_EQ(slots_.GetEmptyAny(), std::nullopt);
    EXPECT_EQ(slots_.GetEmptyAnyRandom(), std::nullopt);
    EXPECT_EQ(slots_.GetEmptyNearestFromStack(), std::nullopt);
    EXPECT_EQ(slots_.GetEmptyAnyCoord({3, 4}), std::nullopt);
}

TEST_F(Slots, SearchesTryCellsInTheirOwnOrder) {
    Open({{4, 4}, {2, 3}, {2, 8}, {4, 8}});
    // From {3, 4} the list of GetNearAll begins {2, 4}, {2, 3}, {3, 3}, {4, 3}, {4, 4}. The first
    // is taken, so {2, 3} wins, and without it {4, 4}.
    EXPECT_EQ(slots_.GetEmptyAnyCoord({3, 4}), (Coord{2, 3}));
    EXPECT_EQ(slots_.GetEmptyAnyCoordExcept({3, 4}, {2, 3}), (Coord{4, 4}));
    EXPECT_EQ(slots_.GetEmptyCoord({3, 4}, AreaType::NearHorizontalAndVertical), (Coord{4, 4}));
    EXPECT_EQ(slots_.GetEmptyCoord({0, 0}, AreaType::Near1x1), std::nullopt);
    EXPECT_EQ(slots_.GetEmptyAny(), (Coord{2, 3}));
    EXPECT_EQ(slots_.GetEmptyNearestFromStack(), (Coord{2, 8}));
}

TEST_F(Slots, ClosedRowsAreNeverFree) {
    Open({{3, 7}, {3, 8}, {0, 0}});
    // Closes row 7 and the one below it. Only {0, 0} is left, so even the random search has a
    // single answer.
    areaLock_.SetRow(7);
    EXPECT_EQ(slots_.GetEmptyCount(), 1);
    EXPECT_EQ(slots_.GetEmptyAnyRandom(), (Coord{0, 0}));
    EXPECT_EQ(slots_.GetEmptyNearestFromStack(), (Coord{0, 0}));
    EXPECT_EQ(slots_.GetEmptyAnyCoord({3, 6}), (Coord{0, 0}));
}

TEST_F(Slots, ASavedBoardOfFewerCellsIsCompleted) {
    auto old = std::make_shared<MergeBoardLocal>(MergeBoardIdent::Main, 6, 7);
    const MergeItemPtr kept = old->BoardItems.At(5, 6) = ItemFromText("t1");
    MergeBoardItems items(*old);
    EXPECT_EQ(items.GetCoord(kept.get()), (Coord{5, 6}));
    items.SetItem(ItemFromText("t2"), {6, 8});
    // The index counts nine to a row although a row has seven cells: 6 + 8 * 9 = 78.
    EXPECT_EQ(items.GetIndex(items.Get({6, 8}).get()), 6 + 8 * 9);
    EXPECT_EQ(items.Get({7, 0}), nullptr);
    EXPECT_EQ(items.Get({0, 9}), nullptr);
    EXPECT_EQ(items.GetIndex(nullptr), -1);
}

}  // namespace
}  // namespace QX
