#pragma once

#include "engine/draw/math.h"

namespace engine {

class Object;

// All that an author sets of a transform, to give it at once or to put it back.
struct Placement {
    Vec2 anchorMin{0.5f, 0.5f}, anchorMax{0.5f, 0.5f}, pivot{0.5f, 0.5f};
    Vec2 position, size{100, 100}, scale{1, 1};
    float rotation = 0;
};

// Place and size of an object relative to its parent, y up. One kind serves the UI and the map:
// a rectangle hangs between two anchors of the parent's rectangle; an object of the map keeps the
// default anchors (parent's centre), and Position is then simply its local place.
class Transform {
  public:
    explicit Transform(Object& object) : object_(object) {}

    // Anchors are fractions of the parent's rectangle; Position is the pivot's distance from the
    // anchor point; SizeDelta is the size beyond the anchored span (the whole size when both
    // anchors meet).
    Vec2 AnchorMin() const { return anchorMin_; }
    Vec2 AnchorMax() const { return anchorMax_; }
    Vec2 Pivot() const { return pivot_; }
    Vec2 Position() const { return position_; }
    Vec2 SizeDelta() const { return sizeDelta_; }
    Vec2 Scale() const { return scale_; }
    float Rotation() const { return rotation_; }  // degrees, counter-clockwise
    void SetAnchors(Vec2 min, Vec2 max);
    void SetPivot(Vec2 pivot);
    void SetPosition(Vec2 position);
    void SetSizeDelta(Vec2 size);
    void SetScale(Vec2 scale);
    void SetScale(float scale) { SetScale(Vec2{scale, scale}); }
    void SetRotation(float degrees);

    Placement GetPlacement() const;
    void SetPlacement(const Placement& place);

    // The rectangle in local units, pivot at the origin.
    Rect LocalRect() const;
    Vec2 Size() const;
    // Sets SizeDelta so that Size becomes this, whatever the anchors.
    void SetSize(Vec2 size);

    // World: screen pixels on a screen canvas, map units below a camera.
    const Affine& LocalToWorld() const;
    Vec2 WorldPosition() const;
    void SetWorldPosition(Vec2 position);
    Vec2 WorldToLocal(Vec2 world) const;
    Rect WorldRect() const;  // bounds of the rectangle
    Vec2 WorldScale() const;

    // The place in the world of this and all below it is computed anew when next read.
    void MarkChanged();

  private:
    friend class Object;
    Affine LocalMatrix() const;
    Vec2 ParentSize() const;
    Vec2 AnchorPoint() const;
    // Takes the place, turn, scale and size that look like these under the present parent.
    void MoveInto(const Affine& world, Vec2 size);

    Object& object_;
    Vec2 anchorMin_{0.5f, 0.5f}, anchorMax_{0.5f, 0.5f}, pivot_{0.5f, 0.5f};
    Vec2 position_{0, 0}, sizeDelta_{100, 100}, scale_{1, 1};
    float rotation_ = 0;
    mutable Affine world_;
    mutable bool worldStale_ = true;
};

}  // namespace engine
