#pragma once

#include "engine/ui/camera.h"

namespace QX::ScreenSize {

// The quarter of the screen in which a window pixel lies: 0 upper left, 1 upper right, 2 lower right, 3 lower
// left. The centre lines belong to the right and to the lower side.
inline int GetWhereAmIOnScreen(engine::Vec2 pixel) {
    const engine::Vec2 center = engine::Camera2D::WindowPixels() * 0.5f;
    const bool isUpper = pixel.y > center.y;
    if (pixel.x < center.x) return isUpper ? 0 : 3;
    return isUpper ? 1 : 2;
}

}  // namespace QX::ScreenSize
