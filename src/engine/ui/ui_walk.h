#pragma once

#include <vector>

#include "engine/ui/canvas.h"

namespace engine {

class Cover;
class Scene;

// One frame's picture: the map through the main camera, then the screen canvases.
void DrawScenes(const std::vector<Scene*>& scenes, Painter& painter);

// Every graphic under a window point that can be hit, front to back.
void RaycastGraphics(Vec2 pixels, std::vector<Graphic*>& hits);

// The bounds of a graphic that can be hit, in window pixels. The object may be gone by the time it is read.
struct HitArea {
    const Object* object;
    Rect place;
};
// All of them, in the order of drawing.
void CollectHitAreas(std::vector<HitArea>& areas);

// Every cover that is drawn, front to back.
std::vector<Ref<Cover>> CoversOnShow();

// False below a canvas group that is not interactable.
bool IsInteractable(const Object& object);

}  // namespace engine
