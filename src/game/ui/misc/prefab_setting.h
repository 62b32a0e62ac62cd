#pragma once

#include "base/enum_names.h"
#include "game/ui/misc/scene_pool.h"

namespace QX {

#define PREFAB_TYPES(X)      \
    X(Effect_MergeAble, 101) \
    X(Effect_DestroyMergeItem, 102)
// Templates that code asks for by kind: Effect_MergeAble is "Effect/MergeAble".
BASE_ENUM(PrefabType, PREFAB_TYPES)

// Objects of these kinds from the game scene's pool, which takes them back. Null, with a line in the log,
// when there is no such template.
namespace PrefabSetting {

const engine::Template* GetPrefab(PrefabType prefabType);
engine::Object* SpawnPool(PrefabType prefabType, engine::Object& parent);
engine::Object* SpawnPool(PrefabType prefabType, engine::Vec2 worldPosition, float rotation,
                          engine::Object& parent);
template <class T>
T* SpawnPool(PrefabType prefabType, engine::Object& parent) {
    engine::Object* const object = SpawnPool(prefabType, parent);
    return object ? object->Get<T>() : nullptr;
}

}  // namespace PrefabSetting

}  // namespace QX
