#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "engine/core/object.h"
#include "engine/ui/camera.h"
#include "engine/ui/shape_collider.h"

namespace QX {

// Small operations on objects of a scene and on shapes of the map.
namespace GameUtils {

// The object and everything below it, inactive objects included.
void SetLayerRecursively(engine::Object& object, int layer);
void SetSpriteOrderinLayer(engine::Object& root, int order);

// The first object below the parent whose name contains the text, depth first; null when there is none.
engine::Object* FindSceneObjectNameIndex(const engine::Object& parent, std::string_view text);
// The nearest one within the range, the target itself left out; the earlier of two that are equally near.
engine::Object* FindNearestObject(const std::vector<engine::Object*>& objects, const engine::Object& target,
                                  float range);
template <class T>
engine::Object* FindNearestObject(const std::vector<T*>& components, const T& target, float range) {
    std::vector<engine::Object*> objects;
    for (const T* component : components) objects.push_back(&component->GetObject());
    return FindNearestObject(objects, target.GetObject(), range);
}

// Move one edge of a rectangle so far inwards from its parent's anchors; the opposite edge stays.
void SetRectLeft(engine::Transform& rect, float left);
void SetRectRight(engine::Transform& rect, float right);
void SetRectTop(engine::Transform& rect, float top);
void SetRectBottom(engine::Transform& rect, float bottom);

// Points drawn anywhere in the bounds of a shape. One that is switched off has none, so it is switched on.
engine::Vec2 RandomPointInBox(engine::ShapeCollider& box);
engine::Vec2 RandomPointInBox2DFromCenter(engine::ShapeCollider* box);  // from its centre; (0, 0) without one

// Whether any of the shapes belongs to an object that carries a T, itself or a parent of it.
template <class T>
bool ComponentHitCheck(const std::vector<engine::ShapeCollider*>& shapes,
                       const std::function<bool(const T&)>& accepts = {}) {
    for (const engine::ShapeCollider* shape : shapes)
        if (const T* found = shape->GetObject().GetInParents<T>(); found && (!accepts || accepts(*found)))
            return true;
    return false;
}
template <class T>
bool SphereOverlapedOther(engine::Vec2 point, float radius) {
    return ComponentHitCheck<T>(engine::ShapeCollider::InCircle(point, radius));
}
template <class T>
bool AheadOther2D(engine::Vec2 point, engine::Vec2 direction, float distance) {
    return ComponentHitCheck<T>(
        engine::ShapeCollider::OnWay(point, point + direction.Normalized() * distance));
}

// A point of the box with no T but the box itself within the radius. After 31 attempts it takes what comes.
template <class T>
engine::Vec2 RandomPositionInBoxExceptCollision(engine::ShapeCollider& box, float radius) {
    const std::function<bool(const T&)> isOther = [&box](const T& found) {
        return static_cast<const engine::Component*>(&found) != &box;
    };
    engine::Vec2 point = RandomPointInBox(box);
    for (int tests = 0;
         tests < 31 && ComponentHitCheck<T>(engine::ShapeCollider::InCircle(point, radius), isOther); ++tests)
        point = RandomPointInBox(box);
    return point;
}

}  // namespace GameUtils

namespace GameStaticUtils {

// Whether any of the shape's bounds is in the camera's view. One that is switched off is not.
bool CheckVisible(const engine::Camera2D& camera, const engine::ShapeCollider& shape);

}  // namespace GameStaticUtils

namespace SceneObjectExtensions {

template <class T>
T& GetComponentOrAdd(engine::Object& object) {
    T* const found = object.Get<T>();
    return found ? *found : object.Add<T>();
}

}  // namespace SceneObjectExtensions

namespace SceneObjectUtil {

// Into the parent's middle; turn and size in the world stay.
void SetParentWithZeroPos(engine::Object& object, engine::Object& parent);
// A short refusing shake, at the end of which the object stands upright.
void DoShakeRotationZ(engine::Object& object, std::function<void()> onComplete = {});

}  // namespace SceneObjectUtil

}  // namespace QX
