/*
 * Searches for cells where an item can be put. Every search rests on IsEmpty, which joins the
 * board's limits, the open rows and the saved items. Searches around a centre take the first match
 * in the order the coordinate gives its neighbours, while the others first gather all empty cells
 * in one shared buffer.
 */
#include "game/board/grid/merge_board_slot_manager.h"

#include <algorithm>

#include "game/board/grid/merge_board_items.h"
#include "game/util/loc_format.h"
#include "game/util/random.h"
#include "game/util/toast_helper.h"

namespace QX {

namespace {

constexpr Coord StackPoint{3, 10};  // below the board, in the middle

template <class Predicate>
std::optional<Coord> FirstOf(const std::vector<Coord>& cells, Predicate predicate) {
    const auto found = std::ranges::find_if(cells, predicate);
    return found == cells.end() ? std::nullopt : std::optional(*found);
}

}  // namespace

bool MergeBoardSlotManager::IsEmpty(Coord cell) const {
    // Get gives null outside the grid too, so without the first check a cell beyond the edge could
    // pass for empty.
    return cell.IsOnBoard() && areaLock_.IsUnlock(cell) && !items_.Get(cell);
}

std::optional<Coord> MergeBoardSlotManager::GetEmptyAnyCoord(Coord centre) const {
    return FirstOf(centre.GetNearAll(), [this](Coord cell) { return IsEmpty(cell); });
}

std::optional<Coord> MergeBoardSlotManager::GetEmptyAnyCoordExcept(Coord centre, Coord excluded) const {
    return FirstOf(centre.GetNearAll(), [&](Coord cell) { return cell != excluded && IsEmpty(cell); });
}

std::optional<Coord> MergeBoardSlotManager::GetEmptyCoord(Coord centre, AreaType area) const {
    return FirstOf(centre.GetNear(area), [this](Coord cell) { return IsEmpty(cell); });
}

std::optional<Coord> MergeBoardSlotManager::GetEmptyAny() const {
    const auto& empty = CollectEmpty();
    return empty.empty() ? std::nullopt : std::optional(empty.front());
}

std::optional<Coord> MergeBoardSlotManager::GetEmptyAnyRandom() const {
    const auto& empty = CollectEmpty();
    return empty.empty() ? std::nullopt : std::optional(SequenceExtensions::Random(empty));
}

std::optional<Coord> MergeBoardSlotManager::GetEmptyNearestFromStack() const {
    const auto& empty = CollectEmpty();
    // On a tie the first cell gathered wins: (2, 8) and (4, 8) are both 5 away from the stack
    // point in squared distance, and (2, 8) is taken.
    const auto nearest =
        std::ranges::min_element(empty, {}, [](Coord cell) { return Coord::SqrMagnitude(StackPoint, cell); });
    return nearest == empty.end() ? std::nullopt : std::optional(*nearest);
}

const std::vector<Coord>& MergeBoardSlotManager::CollectEmpty() const {
    // The buffer is reused, so the callers copy out a cell or a count and keep no reference to the
    // list.
    empty_.clear();
    for (int y = 0; y < Define::BoardRow; ++y)
        for (int x = 0; x < Define::BoardCol; ++x)
            if (IsEmpty({x, y})) empty_.push_back({x, y});
    return empty_;
}

void TellBoardIsFull() {
    ToastHelper::Refuse(GameUtils::LocFormat("Toast_BoardFull"));
}

}  // namespace QX
