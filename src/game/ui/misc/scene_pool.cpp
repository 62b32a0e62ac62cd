/*
 * Gives static access to the one pool that lives as long as its ScenePool. The constructor sets
 * the instance and the destructor clears it; outside that time Spawn returns null and Despawn
 * leaves the object as it is.
 */
#include "game/ui/misc/scene_pool.h"

#include "engine/core/app.h"

namespace QX {

ScenePool::ScenePool(engine::Scene& scene) : pool_(scene.Root().AddChild("Pool")) {
    instance_ = this;
}
ScenePool::~ScenePool() {
    instance_ = nullptr;
}

engine::Object* ScenePool::Spawn(std::string_view path, engine::Object& parent) {
    const engine::Template* const source = parent.GetScene().GetApp().Templates().Find(path);
    return source && instance_ ? &instance_->pool_.Spawn(*source, parent) : nullptr;
}

void ScenePool::Despawn(engine::Object& object) {
    if (instance_) instance_->pool_.Despawn(object);
}

}  // namespace QX
