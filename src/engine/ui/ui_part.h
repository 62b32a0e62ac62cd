#pragma once

#include <optional>

#include "engine/core/component.h"
#include "engine/core/object.h"

namespace engine {

class Painter;

// Where and how strongly to draw: the way from the world to window pixels, and the parents' colour and alpha.
struct DrawPass {
    Painter& painter;
    Affine view;
    Color tint;
};

enum class Axis { Horizontal, Vertical };
constexpr float Along(Vec2 value, Axis axis) {
    return axis == Axis::Horizontal ? value.x : value.y;
}

// What a walk over the tree hands down from parents to children.
struct UiState {
    Color tint;                // alpha included
    bool raycasts = true;      // graphics below can be hit
    std::optional<Rect> clip;  // in world coordinates
};

// What an object wants of a layout along one axis. Negative: no opinion.
struct LayoutWish {
    float minimum = -1;
    float preferred = -1;
    float flexible = -1;
    bool operator==(const LayoutWish&) const = default;
};

// A component that takes part in drawing, hits or layout of its object. The UI asks them in every frame.
class UiPart : public Component {
  public:
    UiPart* AsUiPart() final { return this; }

    // Changes what holds for this object and everything below it.
    virtual void Enter(UiState&) const {}
    virtual void Draw(const DrawPass&) {}
    virtual bool TakesHits() const { return false; }  // a graphic that stands in the way of the pointer
    // True when the walk of the parents must not go on here: what is below is drawn on its own, or not at
    // all.
    virtual bool EndsWalk() const { return false; }
    // On the map: higher ones are drawn later.
    virtual int SortingOrder() const { return 0; }
    virtual LayoutWish Measure(Axis) const { return {}; }
    virtual int LayoutPriority() const { return 0; }  // the highest one's opinion counts
    virtual bool IgnoresLayout() const { return false; }
};

}  // namespace engine
