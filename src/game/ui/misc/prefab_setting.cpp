/*
 * Turns a prefab kind into a template path, then finds the template or spawns it from the scene's
 * pool. The enum's names are therefore data: renaming an entry changes which template is asked
 * for.
 */
#include "game/ui/misc/prefab_setting.h"

#include <algorithm>
#include <string>

#include "engine/core/app.h"

namespace QX {

static std::string PathOf(PrefabType prefabType) {
    std::string path(base::NameOf(prefabType));
    // Every underscore becomes a slash, so a folder or template name containing one can't be
    // expressed here.
    std::ranges::replace(path, '_', '/');
    return path;
}

const engine::Template* PrefabSetting::GetPrefab(PrefabType prefabType) {
    return engine::App::Instance()->Templates().Find(PathOf(prefabType));
}

engine::Object* PrefabSetting::SpawnPool(PrefabType prefabType, engine::Object& parent) {
    return ScenePool::Spawn(PathOf(prefabType), parent);
}

engine::Object* PrefabSetting::SpawnPool(PrefabType prefabType, engine::Vec2 worldPosition, float rotation,
                                         engine::Object& parent) {
    engine::Object* const object = SpawnPool(prefabType, parent);
    // Without a template or a game scene there is nothing to place, and the caller gets the null.
    if (!object) return nullptr;
    object->GetTransform().SetWorldPosition(worldPosition);
    object->GetTransform().SetRotation(rotation);
    return object;
}

}  // namespace QX
