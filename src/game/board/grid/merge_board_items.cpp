/*
 * Gives access by cell and by item to the grid inside the saved board, which it refers to and does
 * not own. Items are found by address, so two items of the same type stay apart.
 */
#include "game/board/grid/merge_board_items.h"

#include <algorithm>

namespace QX {

MergeBoardItems::MergeBoardItems(MergeBoardLocal& board) : cells_(board.BoardItems) {
    // The larger size wins in each direction, so a bigger saved board is never cut.
    const int columns = std::max(cells_.Columns(), Define::BoardCol);
    const int rows = std::max(cells_.Rows(), Define::BoardRow);
    if (columns == cells_.Columns() && rows == cells_.Rows()) return;
    // Items keep their x and y; the cells added to the right and below start empty.
    base::Grid<MergeItemPtr> complete(columns, rows);
    for (int x = 0; x < cells_.Columns(); ++x)
        for (int y = 0; y < cells_.Rows(); ++y) complete.At(x, y) = cells_.At(x, y);
    cells_ = std::move(complete);
}

MergeItemPtr MergeBoardItems::Get(Coord coord) const {
    return cells_.Contains(coord.x, coord.y) ? cells_.At(coord.x, coord.y) : nullptr;
}

std::optional<Coord> MergeBoardItems::GetCoord(const MergeItemLocal* item) const {
    if (!item) return {};
    for (int y = 0; y < cells_.Rows(); ++y)
        for (int x = 0; x < cells_.Columns(); ++x)
            if (cells_.At(x, y).get() == item) return Coord{x, y};
    return {};
}

bool MergeBoardItems::Remove(const MergeItemLocal* item) {
    // Null or an item in no cell changes nothing and gives false.
    const auto coord = GetCoord(item);
    if (coord) cells_.At(coord->x, coord->y) = nullptr;
    return coord.has_value();
}

void MergeBoardItems::SetItem(MergeItemPtr item, Coord coord) {
    cells_.At(coord.x, coord.y) = std::move(item);
}

int MergeBoardItems::GetIndex(const MergeItemLocal* item) const {
    const auto coord = GetCoord(item);
    return coord ? coord->x + coord->y * cells_.Rows() : -1;
}

}  // namespace QX
