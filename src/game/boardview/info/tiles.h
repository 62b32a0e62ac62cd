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

}  // namespace QX
