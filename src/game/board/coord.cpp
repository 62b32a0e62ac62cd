/*
 * Builds the lists of cells around a cell and remembers them. A request goes through Remembered,
 * which on the first call for a centre and range has the list made: Surroundings collects a square
 * and sorts it by distance, Sides takes the direct neighbours in a fixed order. Both leave out
 * cells beyond the board, so lists near an edge are shorter.
 */
#include "game/board/coord.h"

#include <algorithm>
#include <map>
#include <stdexcept>
#include <tuple>

#include "base/format.h"

namespace QX {

namespace {

// Orders cells by their distance from a centre. Which of two equally distant cells comes first is what these
// very steps leave. Players know their boards by it: no sort of the library may replace it.
class DistanceSort {
  public:
    DistanceSort(std::vector<Coord>& cells, Coord centre) : cells_(cells), centre_(centre) {}

    void Run() { SortRange(0, static_cast<int>(cells_.size()) - 1); }

  private:
    static constexpr int LargestInserted = 16;

    Coord& At(int index) { return cells_[static_cast<std::size_t>(index)]; }
    int Distance(Coord cell) const {
        // The larger of the two axis distances counts, so cells form square rings: (1, 1) is as
        // near as (1, 0). Ties are therefore common, and the steps of the sort settle them.
        return std::max(std::abs(cell.x - centre_.x), std::abs(cell.y - centre_.y));
    }
    int Key(int index) { return Distance(At(index)); }
    void SwapIfGreater(int a, int b) {
        if (Key(a) > Key(b)) std::swap(At(a), At(b));
    }

    void SortRange(int low, int high) {
        // Long ranges are split around a pivot; the right part is sorted by recursion and the left
        // part by the next pass of this loop.
        while (high - low + 1 > LargestInserted) {
            const int middle = Partition(low, high);
            SortRange(middle + 1, high);
            high = middle - 1;
        }
        // Distances 2, 2, 1 of cells A, B, C end as C, B, A here, while insertion would give C, A,
        // B.
        if (high - low == 2) {  // three are sorted by exchanges alone, which may turn equal ones around
            SwapIfGreater(low, low + 1);
            SwapIfGreater(low, high);
            SwapIfGreater(low + 1, high);
            return;
        }
        for (int i = low + 1; i <= high; ++i)  // insertion: equal ones keep their order
            for (int j = i; j > low && Key(j - 1) > Key(j); --j) std::swap(At(j - 1), At(j));
    }

    int Partition(int low, int high) {
        const int middle = low + (high - low) / 2;
        SwapIfGreater(low, middle);
        SwapIfGreater(low, high);
        SwapIfGreater(middle, high);
        const int pivot = Key(middle);
        // The pivot waits just before the end. With a key no larger at low and one no smaller at
        // high, it also stops both scans below, which have no bounds check of their own.
        std::swap(At(middle), At(high - 1));
        int left = low;
        int right = high - 1;
        while (left < right) {
            while (Key(++left) < pivot) {
            }
            while (pivot < Key(--right)) {
            }
            if (left >= right) break;
            std::swap(At(left), At(right));
        }
        std::swap(At(left), At(high - 1));
        return left;
    }

    std::vector<Coord>& cells_;
    Coord centre_;
};

std::vector<Coord> Surroundings(Coord centre, int range) {
    std::vector<Coord> cells;
    // Row by row from the top, each from left to right: this starting order is part of the result,
    // since the sort depends on it for ties.
    for (int y = centre.y - range; y <= centre.y + range; ++y)
        for (int x = centre.x - range; x <= centre.x + range; ++x)
            if (const Coord cell{x, y}; cell.IsOnBoard() && cell != centre) cells.push_back(cell);
    DistanceSort(cells, centre).Run();
    return cells;
}

std::vector<Coord> Sides(Coord centre) {
    std::vector<Coord> cells;
    // Above, below, left, right.
    for (const Coord offset : {Coord{0, -1}, {0, 1}, {-1, 0}, {1, 0}})
        if (const Coord cell{centre.x + offset.x, centre.y + offset.y}; cell.IsOnBoard())
            cells.push_back(cell);
    return cells;
}

const std::vector<Coord>& Remembered(Coord centre, int range, std::vector<Coord> (*make)(Coord, int)) {
    // Map nodes do not move when others are added, so references handed out earlier stay valid.
    // The maker is not part of the key: a range must go with one maker, and 0 is taken by the side
    // lists.
    static std::map<std::tuple<int, int, int>, std::vector<Coord>> lists;
    const auto key = std::tuple(centre.x, centre.y, range);
    const auto found = lists.find(key);
    return found != lists.end() ? found->second : lists.emplace(key, make(centre, range)).first->second;
}

}  // namespace

std::string Coord::ToString() const {
    return base::Format("x:{0}, y{1}", {x, y});
}

std::vector<Coord> Coord::FromArrayYX(std::span<const int> numbers) {
    std::vector<Coord> cells;
    // {2, 5, 3, 1} gives the cells (5, 2) and (1, 3); a last number without a partner is ignored.
    for (std::size_t i = 1; i < numbers.size(); i += 2) cells.push_back({numbers[i], numbers[i - 1]});
    return cells;
}

const std::vector<Coord>& Coord::GetNearRange(int range) const {
    return Remembered(*this, range, Surroundings);
}

const std::vector<Coord>& Coord::GetNearHorizontalAndVertical() const {
    return Remembered(*this, 0, [](Coord centre, int) { return Sides(centre); });
}

const std::vector<Coord>& Coord::GetNear(AreaType area) const {
    switch (area) {
        case AreaType::NearHorizontalAndVertical:
            return GetNearHorizontalAndVertical();
        case AreaType::Near1x1:
            return GetNear1x1();
        case AreaType::Near3x3:
            return GetNear3x3();
    }
    throw std::invalid_argument(base::Format("not found area {0}", {static_cast<int>(area)}));
}

}  // namespace QX
