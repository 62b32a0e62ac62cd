#pragma once

#include <optional>
#include <vector>

#include "game/board/coord.h"

namespace QX {

class MergeBoardItems;
class MergeBoardAreaLockManager;

// Finds room on the board. A cell is empty when nothing is saved in it and its row is open. Nothing comes
// back when there is no such cell.
class MergeBoardSlotManager {
  public:
    MergeBoardSlotManager(const MergeBoardItems& items, const MergeBoardAreaLockManager& areaLock)
        : items_(items), areaLock_(areaLock) {}

    bool IsEmpty(Coord cell) const;
    int GetEmptyCount() const { return static_cast<int>(CollectEmpty().size()); }

    std::optional<Coord> GetEmptyAnyCoord(Coord centre) const;  // the nearest; never the centre itself
    std::optional<Coord> GetEmptyAnyCoordExcept(Coord centre, Coord excluded) const;
    std::optional<Coord> GetEmptyCoord(Coord centre, AreaType area) const;
    std::optional<Coord> GetEmptyAny() const;  // from the upper left, row by row
    std::optional<Coord> GetEmptyAnyRandom() const;
    std::optional<Coord> GetEmptyNearestFromStack() const;  // nearest to where the rewards wait

  private:
    const std::vector<Coord>& CollectEmpty() const;  // row by row; valid until the next search

    const MergeBoardItems& items_;
    const MergeBoardAreaLockManager& areaLock_;
    mutable std::vector<Coord> empty_;
};

// For who finds no room for what the player asks for: nothing happens, and he reads why.
void TellBoardIsFull();

}  // namespace QX
