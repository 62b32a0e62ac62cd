/*
 * Pins down the order in which a cell lists the cells around it, and the conversions of Coord from
 * and to numbers. The order is part of the game's behaviour, because searches for a free cell take
 * the first match.
 */
#include "game/board/coord.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <set>
#include <stdexcept>

namespace QX {

// GoogleTest finds this through the namespace of Coord, so it has to stand in QX itself and not in
// the unnamed namespace below.
void PrintTo(Coord cell, std::ostream* out) {
    *out << "(" << cell.x << "," << cell.y << ")";
}

namespace {

using testing::ElementsAre;
using testing::ElementsAreArray;

// The count must not be greater than the number of cells.
std::vector<Coord> Beginning(const std::vector<Coord>& cells, std::size_t count) {
    return {cells.begin(), cells.begin() + static_cast<std::ptrdiff_t>(count)};
}

// The order is not one of distance, so sorting could not replace it: from {3, 4} the diagonal {2,
// 3} comes before {3, 3}, which is nearer.
TEST(Coord, TriesCellsAroundItInTheOrderThatPlayersKnow) {
    const std::vector<std::pair<Coord, std::vector<Coord>>> expected = {
        {{3, 4},
         {{2, 4}, {2, 3}, {3, 3}, {4, 3}, {4, 4}, {3, 5}, {4, 5}, {2, 5}, {1, 6}, {1, 3}, {1, 5}, {5, 4}}},
        {{0, 0},
         {{1, 0}, {0, 1}, {1, 1}, {2, 0}, {2, 2}, {1, 2}, {2, 1}, {0, 2}, {2, 3}, {3, 2}, {3, 3}, {3, 1}}},
        {{6, 8},
         {{5, 8}, {6, 7}, {5, 7}, {4, 6}, {5, 6}, {6, 6}, {4, 8}, {4, 7}, {3, 8}, {6, 5}, {5, 5}, {4, 5}}},
    };
    for (const auto& [centre, cells] : expected)
        EXPECT_THAT(Beginning(centre.GetNearAll(), cells.size()), ElementsAreArray(cells));

    EXPECT_THAT(Beginning(Coord{3, 4}.GetNear3x3(), 12),
                ElementsAre(Coord{2, 4}, Coord{2, 5}, Coord{4, 4}, Coord{4, 3}, Coord{3, 3}, Coord{2, 3},
                            Coord{3, 5}, Coord{4, 5}, Coord{1, 2}, Coord{1, 5}, Coord{5, 5}, Coord{5, 4}));
    EXPECT_THAT((Coord{3, 4}.GetNear1x1()), ElementsAre(Coord{2, 3}, Coord{3, 3}, Coord{4, 3}, Coord{2, 4},
                                                        Coord{4, 4}, Coord{2, 5}, Coord{3, 5}, Coord{4, 5}));
    EXPECT_THAT((Coord{0, 0}.GetNearHorizontalAndVertical()), ElementsAre(Coord{0, 1}, Coord{1, 0}));
    EXPECT_THAT((Coord{6, 8}.GetNearHorizontalAndVertical()), ElementsAre(Coord{6, 7}, Coord{5, 8}));
}

TEST(Coord, FindsEveryOtherCellFromEverywhere) {
    for (int x = 0; x < Define::BoardCol; ++x)
        for (int y = 0; y < Define::BoardRow; ++y) {
            const auto& all = Coord{x, y}.GetNearAll();
            std::set<std::pair<int, int>> seen;
            for (const Coord cell : all) seen.emplace(cell.x, cell.y);
            // The board has 7 * 9 = 63 cells, less the centre. The set has the same size only if
            // no cell comes twice.
            EXPECT_EQ(all.size(), 62u);
            EXPECT_EQ(seen.size(), 62u);
            EXPECT_FALSE(seen.contains({x, y}));
        }
}

TEST(Coord, ReadsCellsFromNumbers) {
    // Numbers are read in pairs with y first, so 8, 6 gives {6, 8}. The 5 at the end has no
    // partner and is dropped.
    EXPECT_THAT(Coord::FromArrayYX(std::vector{8, 6, 0, 3, 5}), ElementsAre(Coord{6, 8}, Coord{3, 0}));
    for (const Coord cell : {Coord{6, 8}, Coord{0, 3}})
        EXPECT_EQ(Coord::FromHashCode(cell.GetHashCode()), cell);
    EXPECT_EQ((Coord{2, 3} + (Offset{1, 0} + Offset{0, -1})), (Coord{3, 2}));
}

TEST(Coord, RefusesAnUnknownArea) {
    EXPECT_THROW((Coord{0, 0}.GetNear(static_cast<AreaType>(7))), std::invalid_argument);
}

}  // namespace
}  // namespace QX
