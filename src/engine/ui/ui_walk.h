#pragma once

#include <vector>

#include "engine/ui/canvas.h"

namespace engine {

class Camera2D;
class Scene;

// One frame's picture: the map through the camera, then the screen canvases.
void DrawScenes(const std::vector<Scene*>& scenes, Painter& painter, Vec2 windowPixels);

// Every graphic under a window point that can be hit, front to back.
void RaycastGraphics(Vec2 pixels, std::vector<Graphic*>& hits);

// The state that the parents of an object leave for it; for questions outside of a walk.
bool IsInteractable(const Object& object);

}  // namespace engine
