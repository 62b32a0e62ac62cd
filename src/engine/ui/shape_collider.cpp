/*
 * Finds the enabled outlines under a point, near a circle or along a segment. Shapes join a list
 * shared by the whole process when enabled and leave it when disabled, and the static queries go
 * through that list one by one. Points are carried into local space and tested there by Contains,
 * while distances and crossings are measured on the world corners that Outline builds. The offset
 * is taken off in Contains but added in LocalBounds and Outline, so the three must change
 * together.
 */
#include "engine/ui/shape_collider.h"

#include <algorithm>
#include <numbers>

#include "engine/ui/members.h"

namespace engine {

namespace {

// Not owned. A shape has to leave through OnDisabled before it is destroyed, because the queries
// dereference each entry.
std::vector<ShapeCollider*> enabledShapes;

// Counts the edges to the right of the point: an odd number means inside.
bool InPolygon(const std::vector<Vec2>& corners, Vec2 point) {
    bool inside = false;
    for (size_t i = 0, last = corners.size() - 1; i < corners.size(); last = i++) {
        const Vec2 a = corners[i], b = corners[last];
        // Skips edges with both ends on the same side of the point's height, which also keeps
        // level edges out of the division below. An end at exactly that height counts as not
        // above, so a corner shared by a rising pair of edges is counted once.
        if ((a.y > point.y) == (b.y > point.y)) continue;
        if (point.x < a.x + (b.x - a.x) * (point.y - a.y) / (b.y - a.y)) inside = !inside;
    }
    return inside;
}

float DistanceToLine(Vec2 point, Vec2 from, Vec2 to) {
    const Vec2 way = to - from, there = point - from;
    // Position of the nearest point along the line, 0 at `from` and 1 at `to`. From (0,0) to
    // (10,0) with the point (13,4) it is 130/100 = 1.3, clamped to 1, so the distance is 5. A line
    // without length would divide by zero and uses its start.
    const float share = way == Vec2{} ? 0 : (there.x * way.x + there.y * way.y) / way.SquaredLength();
    return Distance(point, Lerp(from, to, std::clamp(share, 0.0f, 1.0f)));
}

bool LinesCross(Vec2 a, Vec2 b, Vec2 c, Vec2 d) {
    const auto areApart = [](Vec2 from, Vec2 to, Vec2 one, Vec2 other) {
        return Cross(to - from, one - from) * Cross(to - from, other - from) <= 0;
    };
    return areApart(a, b, c, d) && areApart(c, d, a, b);
}

// Whether any edge of a closed outline is so.
template <class Test>
bool AnyEdge(const std::vector<Vec2>& corners, Test test) {
    for (size_t i = 0; i < corners.size(); ++i)
        if (test(corners[i], corners[(i + 1) % corners.size()])) return true;
    return false;
}

// Where an object stands in the order of drawing: its place among the siblings at every level.
std::vector<size_t> TreePlace(const Object& object) {
    // The root adds no index. With the topmost level first, vectors compare in drawing order:
    // {0,2} < {0,2,1} < {1}, so a child comes after its parent.
    std::vector<size_t> place;
    for (const Object* one = &object; one->Parent(); one = one->Parent())
        place.push_back(one->SiblingIndex());
    std::reverse(place.begin(), place.end());
    return place;
}

}  // namespace

bool ShapeCollider::Contains(Vec2 world) const {
    const Affine& place = GetTransform().LocalToWorld();
    // A transform squashed to nothing has no inverse, so this must come before WorldToLocal.
    if (place.Determinant() == 0) return false;
    const Vec2 local = GetTransform().WorldToLocal(world) - offset_;
    switch (kind_) {
        case ShapeKind::Box:
            return Rect::Around(size_).Contains(local);
        case ShapeKind::Circle:
            return local.SquaredLength() <= radius_ * radius_;
        case ShapeKind::Polygon:
            return !points_.empty() && InPolygon(points_, local);
    }
    return false;
}

Rect ShapeCollider::LocalBounds() const {
    Vec2 min = size_ / -2, max = size_ / 2;
    if (kind_ == ShapeKind::Circle) min = {-radius_, -radius_}, max = {radius_, radius_};
    if (kind_ == ShapeKind::Polygon && !points_.empty()) {
        // Starts from a real corner: starting from zero would pull the origin into the bounds of a
        // polygon that lies away from it.
        min = max = points_.front();
        for (Vec2 point : points_) {
            min = {std::min(min.x, point.x), std::min(min.y, point.y)};
            max = {std::max(max.x, point.x), std::max(max.y, point.y)};
        }
    }
    return Rect::FromCorners(min + offset_, max + offset_);
}

Rect ShapeCollider::Bounds() const {
    return IsActiveAndEnabled() ? GetTransform().LocalToWorld().Bounds(LocalBounds()) : Rect{};
}

void ShapeCollider::SetBox(Vec2 size, Vec2 offset) {
    kind_ = ShapeKind::Box, size_ = size, offset_ = offset;
}
void ShapeCollider::SetCircle(float radius, Vec2 offset) {
    kind_ = ShapeKind::Circle, radius_ = radius, offset_ = offset;
}
void ShapeCollider::SetPolygon(std::vector<Vec2> points) {
    // The offset is reset, otherwise one left by an earlier box or circle would shift the new
    // corners.
    kind_ = ShapeKind::Polygon, points_ = std::move(points), offset_ = {};
}

std::vector<ShapeCollider*> ShapeCollider::At(Vec2 world) {
    std::vector<ShapeCollider*> found;
    for (ShapeCollider* shape : enabledShapes)
        if (shape->Contains(world)) found.push_back(shape);
    // Greater comes first in both comparisons. The tree places are built anew for each comparison,
    // but only when depths are equal.
    std::sort(found.begin(), found.end(), [](const ShapeCollider* a, const ShapeCollider* b) {
        if (a->depth_ != b->depth_) return a->depth_ > b->depth_;
        return TreePlace(a->GetObject()) > TreePlace(b->GetObject());
    });
    return found;
}

std::vector<Vec2> ShapeCollider::Outline() const {
    std::vector<Vec2> corners = points_;
    if (kind_ == ShapeKind::Box) {
        const Vec2 half = size_ / 2;
        corners = {-half, {half.x, -half.y}, half, {-half.x, half.y}};
    } else if (kind_ == ShapeKind::Circle) {
        // The circle becomes 32 straight edges whose middles lie slightly inside it: about 0.24 at
        // radius 50.
        constexpr int Corners = 32;
        corners.clear();
        for (int i = 0; i < Corners; ++i)
            corners.push_back(
                Affine::Rotation(2 * std::numbers::pi_v<float> * static_cast<float>(i) / Corners) *
                Vec2{radius_, 0});
    }
    // The offset is added before the transform, so it turns and scales with the object.
    for (Vec2& corner : corners) corner = GetTransform().LocalToWorld() * (corner + offset_);
    return corners;
}

std::vector<ShapeCollider*> ShapeCollider::InCircle(Vec2 center, float radius) {
    std::vector<ShapeCollider*> found;
    const auto isNear = [&](Vec2 from, Vec2 to) { return DistanceToLine(center, from, to) <= radius; };
    // Contains finds a shape so large that its edges are all farther from the center than the
    // radius; the edge test finds those that the circle only reaches from outside.
    for (ShapeCollider* shape : enabledShapes)
        if (shape->Contains(center) || AnyEdge(shape->Outline(), isNear)) found.push_back(shape);
    return found;
}

std::vector<ShapeCollider*> ShapeCollider::OnWay(Vec2 from, Vec2 to) {
    std::vector<ShapeCollider*> found;
    const auto isCrossed = [&](Vec2 a, Vec2 b) { return LinesCross(from, to, a, b); };
    // A way that starts and ends inside a shape may cross no edge, hence the test of its start.
    for (ShapeCollider* shape : enabledShapes)
        if (shape->Contains(from) || AnyEdge(shape->Outline(), isCrossed)) found.push_back(shape);
    return found;
}

void ShapeCollider::OnEnabled() {
    enabledShapes.push_back(this);
}
void ShapeCollider::OnDisabled() {
    std::erase(enabledShapes, this);
}

void ShapeCollider::Members(base::MembersOf<ShapeCollider>& list) {
    list.Add("Kind", &ShapeCollider::kind_)
        .Add("Offset", &ShapeCollider::offset_)
        .Add("Size", &ShapeCollider::size_)
        .Add("Radius", &ShapeCollider::radius_)
        .Add("Points", &ShapeCollider::points_)
        .Add("Depth", &ShapeCollider::depth_);
}
ENGINE_COMPONENT(ShapeCollider)

}  // namespace engine
