#pragma once

#include <cstddef>
#include <utility>
#include <vector>

namespace base {

// Cells in columns and rows, of a size chosen when it is made. Moves, and copies when its cells do.
template <class T>
class Grid {
  public:
    Grid() = default;
    Grid(int columns, int rows)
        : columns_(columns),
          rows_(rows),
          cells_(static_cast<std::size_t>(columns) * static_cast<std::size_t>(rows)) {}

    int Columns() const { return columns_; }
    int Rows() const { return rows_; }
    bool Empty() const { return cells_.empty(); }
    bool Contains(int column, int row) const {
        return column >= 0 && column < columns_ && row >= 0 && row < rows_;
    }
    // The cell must lie within the grid.
    T& At(int column, int row) { return cells_.at(Index(column, row)); }
    const T& At(int column, int row) const { return cells_.at(Index(column, row)); }

    // All cells, column by column.
    auto begin() { return cells_.begin(); }
    auto end() { return cells_.end(); }
    auto begin() const { return cells_.begin(); }
    auto end() const { return cells_.end(); }

  private:
    std::size_t Index(int column, int row) const {
        return Contains(column, row) ? static_cast<std::size_t>(column * rows_ + row) : cells_.size();
    }

    int columns_ = 0;
    int rows_ = 0;
    std::vector<T> cells_;
};

}  // namespace base
