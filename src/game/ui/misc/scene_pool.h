#pragma once

#include <string_view>

#include "base/container.h"
#include "engine/ui/object_pool.h"

namespace QX {

// The one pool of the game scene for everything that comes and goes often.
class ScenePool final {
  public:
    explicit ScenePool(engine::Scene& scene);
    ~ScenePool();
    ScenePool(const ScenePool&) = delete;
    ScenePool& operator=(const ScenePool&) = delete;

    // Null, with a line in the log, when there is no such template; also without a game scene.
    static engine::Object* Spawn(std::string_view path, engine::Object& parent);
    static void Despawn(engine::Object& object);
    static bool Owns(const engine::Object& object) { return instance_ && instance_->pool_.Owns(object); }
    engine::ObjectPool& Pool() { return pool_; }

  private:
    static inline ScenePool* instance_ = nullptr;
    engine::ObjectPool pool_;
};

}  // namespace QX
