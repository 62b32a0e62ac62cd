#pragma once

#include <optional>

#include "game/board/coord.h"
#include "game/data/save/merge_board_local.h"

namespace QX {

// The cells of a board as they are saved: a change here is a change of the saved state.
class MergeBoardItems {
  public:
    // A board saved with fewer cells than today's gets the missing ones.
    explicit MergeBoardItems(MergeBoardLocal& board);

    MergeItemPtr Get(Coord coord) const;  // null for an empty cell and outside
    std::optional<Coord> GetCoord(const MergeItemLocal* item) const;
    bool Remove(const MergeItemLocal* item);
    void SetItem(MergeItemPtr item, Coord coord);    // replaces what is there; throws outside
    int GetIndex(const MergeItemLocal* item) const;  // rises row by row; -1 when it is in no cell

  private:
    base::Grid<MergeItemPtr>& cells_;
};

// The first rows of a board are open, the others may be bought.
class MergeBoardAreaLockManager {
  public:
    int GetPossibleRow() const { return possibleRow_; }
    void SetRow(int rows) { possibleRow_ = rows; }
    bool IsUnlock(Coord cell) const { return IsUnlock(cell.y); }
    bool IsUnlock(int row) const { return row < possibleRow_; }

  private:
    int possibleRow_ = Define::BoardRow;
};

}  // namespace QX
