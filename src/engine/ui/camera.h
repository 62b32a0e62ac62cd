#pragma once

#include <cstdint>

#include "engine/core/component.h"
#include "engine/core/object.h"

namespace engine {

// Looks at the map: its place in the world, and how much of it is seen. The first enabled one is the main
// one.
class Camera2D : public Component {
  public:
    static Camera2D* Main();  // null without one

    // Half the height of what is seen, in map units.
    float HalfHeight() const { return halfHeight_; }
    void SetHalfHeight(float half) { halfHeight_ = half; }

    Affine WorldToScreen() const;  // to window pixels, y up
    Vec2 ToScreen(Vec2 world) const { return WorldToScreen() * world; }
    Vec2 ToWorld(Vec2 pixels) const { return WorldToScreen().Inverse() * pixels; }
    Rect View() const;  // what is seen of the map
    bool Sees(const Rect& world) const { return View().Overlaps(world); }

    // Objects of a hidden layer (Object::Layer, up to 31) are not drawn; what hangs below them may be.
    bool ShowsLayer(int layer) const { return !(hiddenLayers_ >> layer & 1u); }
    void SetLayerShown(int layer, bool shown);

    static void SetWindow(Vec2 pixels);  // the app, whenever the window changes
    static Vec2 WindowPixels();

    static void Members(base::MembersOf<Camera2D>& list);
    void OnEnabled() override;
    void OnDisabled() override;

  private:
    float halfHeight_ = 960;
    std::uint32_t hiddenLayers_ = 0;
};

}  // namespace engine
