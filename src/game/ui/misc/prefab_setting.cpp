#include "game/ui/misc/prefab_setting.h"

#include <algorithm>
#include <string>

#include "engine/core/object.h"

namespace QX {

engine::Object* PrefabSetting::SpawnPool(PrefabType prefabType, engine::Object& parent) {
    std::string path(base::NameOf(prefabType));
    std::ranges::replace(path, '_', '/');
    return ScenePool::Spawn(path, parent);
}

engine::Object* PrefabSetting::SpawnPool(PrefabType prefabType, engine::Vec2 worldPosition, float rotation,
                                         engine::Object& parent) {
    engine::Object* const object = SpawnPool(prefabType, parent);
    if (!object) return nullptr;
    object->GetTransform().SetWorldPosition(worldPosition);
    object->GetTransform().SetRotation(rotation);
    return object;
}

}  // namespace QX
