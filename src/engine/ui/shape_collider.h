#pragma once

#include <vector>

#include "base/enum_names.h"
#include "engine/core/component.h"
#include "engine/core/object.h"

namespace engine {

#define ENGINE_SHAPE_KINDS(X) \
    X(Box, 0)                 \
    X(Circle, 1)              \
    X(Polygon, 2)
BASE_ENUM(ShapeKind, ENGINE_SHAPE_KINDS)

// A press on the map that began on an object's shape. Positions are window pixels.
class IShapePointer {
  public:
    virtual ~IShapePointer() = default;
    virtual void OnShapePress(Vec2 pixels) = 0;
    virtual void OnShapeHold(Vec2) {}       // every frame while held
    virtual void OnShapeRelease(Vec2) = 0;  // only when let go over the same object
};

// The outline with which an object of the map answers "what is under this point". No physics behind it.
class ShapeCollider : public Component {
  public:
    bool Contains(Vec2 world) const;
    Rect Bounds() const;  // empty while switched off
    int Depth() const { return depth_; }
    void SetDepth(int depth) { depth_ = depth; }
    void SetBox(Vec2 size, Vec2 offset = {});
    void SetCircle(float radius, Vec2 offset = {});
    void SetPolygon(std::vector<Vec2> points);

    // All active shapes there, front first: by depth, then the one that is drawn later.
    static std::vector<ShapeCollider*> At(Vec2 world);
    // All active shapes that a circle touches, or that lie on the way; in no order.
    static std::vector<ShapeCollider*> InCircle(Vec2 center, float radius);
    static std::vector<ShapeCollider*> OnWay(Vec2 from, Vec2 to);

    static void Members(base::MembersOf<ShapeCollider>& list);
    void OnEnabled() override;
    void OnDisabled() override;

  private:
    Rect LocalBounds() const;
    std::vector<Vec2> Outline() const;  // corners in the world, in order around the shape

    ShapeKind kind_ = ShapeKind::Box;
    Vec2 offset_, size_{100, 100};
    float radius_ = 50;
    std::vector<Vec2> points_;  // of a polygon, in order around it
    int depth_ = 0;
};

}  // namespace engine
