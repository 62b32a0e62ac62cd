/*
 * Maps the world to window pixels and keeps the list of enabled cameras, whose first entry is the
 * main one. The window size is shared by all cameras and set from outside; View() divides by its
 * height, so that must be above zero.
 */
#include "engine/ui/camera.h"

#include <vector>

#include "engine/ui/members.h"

namespace engine {

namespace {

std::vector<Camera2D*> enabledCameras;
Vec2 window{540, 960};

}  // namespace

Camera2D* Camera2D::Main() {
    return enabledCameras.empty() ? nullptr : enabledCameras.front();
}

void Camera2D::SetWindow(Vec2 pixels) {
    window = pixels;
}
Vec2 Camera2D::WindowPixels() {
    return window;
}

void Camera2D::OnEnabled() {
    enabledCameras.push_back(this);
}
void Camera2D::OnDisabled() {
    std::erase(enabledCameras, this);
}

// Read from the right: the camera's place goes to the origin, is scaled, then moves to the middle
// of the window. A window 960 high with a half height of 960 gives 960 / 2 / 960 = 0.5 pixels per
// unit.
Affine Camera2D::WorldToScreen() const {
    const float scale = window.y / 2 / halfHeight_;
    return Affine::Translation(window / 2) * Affine::Scaling({scale, scale}) *
           Affine::Translation(-GetTransform().WorldPosition());
}

Rect Camera2D::View() const {
    const Vec2 half{halfHeight_ * window.x / window.y, halfHeight_};
    const Vec2 center = GetTransform().WorldPosition();
    return Rect::FromCorners(center - half, center + half);
}

void Camera2D::SetLayerShown(int layer, bool shown) {
    // The layer must lie in 0 to 31, as a wider shift is undefined.
    const std::uint32_t bit = 1u << layer;
    hiddenLayers_ = shown ? hiddenLayers_ & ~bit : hiddenLayers_ | bit;
}

void Camera2D::Members(base::MembersOf<Camera2D>& list) {
    list.Add("HalfHeight", &Camera2D::halfHeight_);
}
ENGINE_COMPONENT(Camera2D)

}  // namespace engine
