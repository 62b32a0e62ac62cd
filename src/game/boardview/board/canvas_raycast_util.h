#pragma once

#include "engine/ui/input_system.h"

namespace QX {

// Finds what lies under a finger that drags something. T is a component of the object that takes the hit;
// what is dragged, and all of it, is left out.
namespace CanvasRaycastUtil {

// The front one, or null.
template <class T>
T* Raycast(engine::Vec2 pixels, const engine::Object& dragged) {
    const auto found = engine::InputSystem::Instance()->Raycast<T>(pixels, &dragged);
    return found.empty() ? nullptr : found.front();
}

// Those under the centre and the corners of a square, the nearest first.
template <class T>
std::vector<T*> Raycasts(engine::Vec2 pixels, float size, const engine::Object& dragged) {
    return engine::InputSystem::Instance()->RaycastSquare<T>(pixels, size, &dragged);
}

}  // namespace CanvasRaycastUtil

}  // namespace QX
