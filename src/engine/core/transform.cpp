/*
 * Turns anchors, pivot, position, size, scale and rotation into matrices, and world places back
 * into those values. Size and place depend on the parent, so reads climb up through the objects,
 * while a change runs down: a setter that alters its value marks this matrix and those below as
 * stale. LocalToWorld rebuilds a stale matrix on demand from the parent's and the local one.
 * SetWorldPosition and MoveInto go the other way, through the parent's inverse.
 */
#include "engine/core/transform.h"

#include "engine/core/object.h"

namespace engine {

void Transform::SetAnchors(Vec2 min, Vec2 max) {
    if (anchorMin_ == min && anchorMax_ == max) return;
    anchorMin_ = min;
    anchorMax_ = max;
    MarkChanged();
}

void Transform::SetPivot(Vec2 pivot) {
    if (pivot_ == pivot) return;
    pivot_ = pivot;
    MarkChanged();
}

void Transform::SetPosition(Vec2 position) {
    if (position_ == position) return;
    position_ = position;
    MarkChanged();
}

void Transform::SetSizeDelta(Vec2 size) {
    if (sizeDelta_ == size) return;
    sizeDelta_ = size;
    MarkChanged();
}

void Transform::SetScale(Vec2 scale) {
    if (scale_ == scale) return;
    scale_ = scale;
    MarkChanged();
}

void Transform::SetRotation(float degrees) {
    if (rotation_ == degrees) return;
    rotation_ = degrees;
    MarkChanged();
}

Vec2 Transform::ParentSize() const {
    const Object* parent = object_.Parent();
    // A root counts as having a parent of size zero, so stretched anchors leave it just its
    // SizeDelta.
    return parent ? parent->GetTransform().Size() : Vec2{};
}

Vec2 Transform::Size() const {
    if (anchorMin_ == anchorMax_) return sizeDelta_;
    return ParentSize() * (anchorMax_ - anchorMin_) + sizeDelta_;
}

void Transform::SetSize(Vec2 size) {
    // The anchored span drops out: with a span of 400 and a SizeDelta of -20, Size is 380; asking
    // for 300 gives -20 + 300 - 380 = -100, and 400 - 100 is 300.
    SetSizeDelta(sizeDelta_ + size - Size());
}

Placement Transform::GetPlacement() const {
    return {anchorMin_, anchorMax_, pivot_, position_, sizeDelta_, scale_, rotation_};
}

void Transform::SetPlacement(const Placement& place) {
    SetAnchors(place.anchorMin, place.anchorMax);
    SetPivot(place.pivot);
    SetPosition(place.position);
    SetSizeDelta(place.size);
    SetScale(place.scale);
    SetRotation(place.rotation);
}

Rect Transform::LocalRect() const {
    return Rect::Around(Size(), pivot_);
}

// Where Position counts from, in the parent's units: the anchored span's point that belongs to the pivot.
Vec2 Transform::AnchorPoint() const {
    const Object* parent = object_.Parent();
    if (!parent) return {};
    const Vec2 share = anchorMin_ + (anchorMax_ - anchorMin_) * pivot_;
    const Vec2 parentPivot = parent->GetTransform().pivot_;
    // A pivot of 0 between anchors 0 and 1 gives share 0; in a parent 200 wide with its pivot at
    // 0.5 that is 200 * (0 - 0.5) = -100, its left edge.
    return share == parentPivot ? Vec2{} : ParentSize() * (share - parentPivot);
}

Affine Transform::LocalMatrix() const {
    const Vec2 place = AnchorPoint() + position_;
    if (rotation_ == 0) return {{scale_.x, 0}, {0, scale_.y}, place};  // exact, so that it counts as upright
    return Affine::From(place, rotation_ * Degree, scale_);
}

const Affine& Transform::LocalToWorld() const {
    if (worldStale_) {
        const Object* parent = object_.Parent();
        world_ = parent ? parent->GetTransform().LocalToWorld() * LocalMatrix() : LocalMatrix();
        worldStale_ = false;
    }
    return world_;
}

Vec2 Transform::WorldPosition() const {
    return LocalToWorld().origin;
}

void Transform::SetWorldPosition(Vec2 position) {
    const Object* parent = object_.Parent();
    const Vec2 place = parent ? parent->GetTransform().WorldToLocal(position) : position;
    SetPosition(place - AnchorPoint());
}

Vec2 Transform::WorldToLocal(Vec2 world) const {
    return LocalToWorld().Inverse() * world;
}
Rect Transform::WorldRect() const {
    return LocalToWorld().Bounds(LocalRect());
}
Vec2 Transform::WorldScale() const {
    return LocalToWorld().Scale();
}

void Transform::MarkChanged() {
    // Whoever reads a world matrix reads its parents' first; so below a stale one all are stale already.
    if (worldStale_) return;
    worldStale_ = true;
    for (size_t i = 0; i < object_.ChildCount(); ++i) object_.Child(i).GetTransform().MarkChanged();
}

void Transform::MoveInto(const Affine& world, Vec2 size) {
    const Object* parent = object_.Parent();
    const Affine local = parent ? parent->GetTransform().LocalToWorld().Inverse() * world : world;
    SetSize(size);
    Vec2 scale = local.Scale();
    // A mirrored matrix reads equally as a flip in x or in y. A flip in x that is there already is
    // kept: with right at (-2, 0) it turns to (2, 0), and the rotation becomes 0 rather than 180.
    const bool mirrored = local.Determinant() < 0;
    const bool mirroredInX = mirrored && scale_.x < 0;
    const Vec2 right = mirroredInX ? -local.right : local.right;
    if (mirroredInX) scale.x = -scale.x;
    if (mirrored && !mirroredInX) scale.y = -scale.y;
    // A width scaled to nothing has no direction, so the old rotation stays.
    if (scale.x != 0) SetRotation(right.y == 0 && right.x > 0 ? 0 : std::atan2(right.y, right.x) / Degree);
    SetScale(scale);
    SetPosition(local.origin - AnchorPoint());
}

}  // namespace engine
