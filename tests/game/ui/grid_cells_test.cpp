#include "game/ui/misc/grid_cells.h"

#include <gtest/gtest.h>

#include <string>

namespace QX {
namespace {

// Rows as texts: the width of each entry, "." for a place left free, "|" between rows.
std::string Packed(const std::vector<int>& widths) {
    GridCellDataSet<int> cells(3);
    for (const int width : widths) cells.SetLastOrAdd(width, static_cast<float>(width));
    std::string text;
    for (int row = 0; row < cells.Count(); ++row) {
        if (row > 0) text += '|';
        for (int i = 0; i < cells[row].Count(); ++i)
            text += cells[row][i] ? std::to_string(*cells[row][i]) : ".";
    }
    return text;
}

TEST(GridCellsTest, WideEntriesLeaveTheRestOfTheirRowFree) {
    EXPECT_EQ(Packed({1, 1, 1, 1}), "111|1");
    EXPECT_EQ(Packed({1, 1, 2}), "11.|2");
    EXPECT_EQ(Packed({3, 1}), "3..|1");
    EXPECT_EQ(Packed({2, 2, 1}), "2..|21");
}

}  // namespace
}  // namespace QX
