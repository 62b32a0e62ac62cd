/*
 * Helpers for object trees, rectangles and shapes, and a short shake. The four SetRect functions
 * work out how far one corner has to move and leave position and size to MoveCorners. Apart from
 * the shake, which runs on as a tween, the work is done when the call returns.
 */
#include "game/util/scene_objects.h"

#include "engine/tween/tween.h"
#include "engine/ui/image.h"
#include "game/util/random.h"

namespace QX {

using engine::Object;
using engine::Transform;
using engine::Vec2;

void GameUtils::SetLayerRecursively(Object& object, int layer) {
    object.SetLayer(layer);
    for (size_t i = 0; i < object.ChildCount(); ++i) SetLayerRecursively(object.Child(i), layer);
}

void GameUtils::SetSpriteOrderinLayer(Object& root, int order) {
    root.EachInChildren<engine::SpriteRenderer>(
        [order](engine::SpriteRenderer& sprite) { sprite.SetSortingOrder(order); });
}

Object* GameUtils::FindSceneObjectNameIndex(const Object& parent, std::string_view text) {
    for (size_t i = 0; i < parent.ChildCount(); ++i) {
        Object& child = parent.Child(i);
        // The child is tested before what lies below it; an empty text matches the first child.
        if (child.Name().find(text) != std::string::npos) return &child;
        if (Object* found = FindSceneObjectNameIndex(child, text)) return found;
    }
    return nullptr;
}

Object* GameUtils::FindNearestObject(const std::vector<Object*>& objects, const Object& target, float range) {
    const Vec2 place = target.GetTransform().WorldPosition();
    Object* nearest = nullptr;
    for (Object* object : objects) {
        const float distance = engine::Distance(place, object->GetTransform().WorldPosition());
        // The range shrinks to the best distance so far. With range 5 and distances 4, 4, 3 the
        // first is taken, the second skipped, the third taken. One exactly at the range is left
        // out.
        if (object == &target || distance >= range) continue;
        nearest = object;
        range = distance;
    }
    return nearest;
}

namespace {

// Moves the lower left and the upper right corner by so much.
void MoveCorners(Transform& rect, Vec2 lower, Vec2 upper) {
    // The position is that of the pivot, so it takes a share of each corner's move. Width 100,
    // pivot 0.5, position 0 spans -50 to 50; moving the lower corner by 60 gives position 30 and
    // width 40, which spans 10 to 50.
    rect.SetPosition(rect.Position() + lower * (Vec2{1, 1} - rect.Pivot()) + upper * rect.Pivot());
    rect.SetSizeDelta(rect.SizeDelta() + upper - lower);
}
// The corners' distances from the anchors.
Vec2 LowerCorner(const Transform& rect) {
    return rect.Position() - rect.SizeDelta() * rect.Pivot();
}
Vec2 UpperCorner(const Transform& rect) {
    return LowerCorner(rect) + rect.SizeDelta();
}

}  // namespace

void GameUtils::SetRectLeft(Transform& rect, float left) {
    MoveCorners(rect, {left - LowerCorner(rect).x, 0}, {});
}
void GameUtils::SetRectRight(Transform& rect, float right) {
    // Insets count inwards, so right = 10 puts the upper corner at -10.
    MoveCorners(rect, {}, {-right - UpperCorner(rect).x, 0});
}
void GameUtils::SetRectTop(Transform& rect, float top) {
    MoveCorners(rect, {}, {0, -top - UpperCorner(rect).y});
}
void GameUtils::SetRectBottom(Transform& rect, float bottom) {
    MoveCorners(rect, {0, bottom - LowerCorner(rect).y}, {});
}

Vec2 GameUtils::RandomPointInBox(engine::ShapeCollider& box) {
    // The shape stays switched on after the call.
    box.SetEnabled(true);
    const engine::Rect bounds = box.Bounds();
    const float x = RandomRange(bounds.Min().x, bounds.Max().x);
    return {x, RandomRange(bounds.Min().y, bounds.Max().y)};
}

Vec2 GameUtils::RandomPointInBox2DFromCenter(engine::ShapeCollider* box) {
    return box ? RandomPointInBox(*box) - box->Bounds().Center() : Vec2{};
}

bool GameStaticUtils::CheckVisible(const engine::Camera2D& camera, const engine::ShapeCollider& shape) {
    const engine::Rect bounds = shape.Bounds();
    return !bounds.Empty() && camera.Sees(bounds);
}

void SceneObjectUtil::SetParentWithZeroPos(Object& object, Object& parent) {
    object.SetParent(parent, engine::Keep::WorldPlace);
    // Must follow SetParent, which keeps the place in the world and would otherwise undo the zero.
    object.GetTransform().SetPosition({});
}

void SceneObjectUtil::DoShakeRotationZ(Object& object, std::function<void()> onComplete) {
    // Read before the shrinking, because the end of the shake restores it.
    const Vec2 scale = object.GetTransform().Scale();
    object.GetTransform().SetScale(scale * 0.9f);
    engine::Tween shake = engine::Tween::Sequence();
    // Five turns of 0.1 each, 0.5 in all; the last one returns to 0.
    for (const float degrees : {-28.65f, 28.65f, -14.32f, 14.32f, 0.0f})
        shake.Append(engine::RotateTo(object, degrees, 0.1f));
    shake.SetTarget(object).OnComplete([&object, scale, onComplete = std::move(onComplete)] {
        object.GetTransform().SetScale(scale);
        if (onComplete) onComplete();
    });
}

}  // namespace QX
