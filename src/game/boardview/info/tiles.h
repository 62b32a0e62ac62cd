#pragma once

#include "engine/core/app.h"

namespace QX {

// Shows that many tiles below a grid and lets `fill(tile, index)` fill them. Those that a longer list has
// left are off until they are needed again.
template <class Tile, class Fill>
void ShowTiles(engine::Object& grid, const engine::Template& source, size_t count, Fill fill) {
    while (grid.ChildCount() < count) engine::App::Instance()->Templates().Instantiate(source, grid);
    for (size_t i = 0; i < grid.ChildCount(); ++i) {
        grid.Child(i).SetActive(i < count);
        if (i < count) fill(grid.Child(i).Need<Tile>(), i);
    }
}

// The height of a grid with that many tiles; an empty one keeps the room of a row.
inline void SetRows(engine::Object& grid, size_t count, size_t perRow, float rowHeight, float around = 0) {
    const size_t rows = count == 0 ? 1 : (count - 1) / perRow + 1;
    engine::Transform& place = grid.GetTransform();
    place.SetSize({place.Size().x, around + static_cast<float>(rows) * rowHeight});
}

}  // namespace QX
