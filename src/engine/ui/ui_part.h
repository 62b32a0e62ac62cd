#pragma once

#include <optional>

#include "engine/core/component.h"
#include "engine/core/object.h"

namespace engine {

class Painter;

enum class Axis { Horizontal, Vertical };
constexpr float Along(Vec2 value, Axis axis) { return axis == Axis::Horizontal ? value.x : value.y; }

// What a walk over the tree hands down from parents to children.
struct UiState {
    float alpha = 1;
    bool raycasts = true;      // graphics below can be hit
    std::optional<Rect> clip;  // in world coordinates
};

// What an object wants of a layout along one axis. Negative: no opinion.
struct LayoutWish {
    float minimum = -1;
    float preferred = -1;
    float flexible = -1;
};

// A component that takes part in drawing, hits or layout of its object. The UI asks them in every frame.
class UiPart : public Component {
  public:
    UiPart* AsUiPart() final { return this; }

    // Changes what holds for this object and everything below it.
    virtual void Enter(UiState&) const {}
    virtual void Draw(Painter&, float /*alpha*/) {}
    virtual LayoutWish Measure(Axis) const { return {}; }
    virtual int LayoutPriority() const { return 0; }  // the highest one's opinion counts
    virtual bool IgnoresLayout() const { return false; }
};

}  // namespace engine
