#pragma once

#include "engine/ui/camera.h"
#include "engine/ui/canvas.h"

// The part of the window that is fully usable, in pixels.
namespace QX::ScreenSize {

inline float ScreenWidth() {
    const engine::SafeArea::Margins margins = engine::SafeArea::GetMargins();
    return engine::Camera2D::WindowPixels().x - margins.left - margins.right;
}
inline float ScreenHeight() {
    const engine::SafeArea::Margins margins = engine::SafeArea::GetMargins();
    return engine::Camera2D::WindowPixels().y - margins.bottom - margins.top;
}
// Half of its size, measured from the corner of the window.
inline engine::Vec2 ScreenCenter() {
    return {ScreenWidth() * 0.5f, ScreenHeight() * 0.5f};
}

// The quarter of the screen in which a window pixel lies: 0 upper left, 1 upper right, 2 lower right, 3 lower
// left. The centre lines belong to the right and to the lower side.
inline int GetWhereAmIOnScreen(engine::Vec2 pixel) {
    const engine::Vec2 center = ScreenCenter();
    const bool isUpper = pixel.y > center.y;
    if (pixel.x < center.x) return isUpper ? 0 : 3;
    return isUpper ? 1 : 2;
}

}  // namespace QX::ScreenSize
