/*
 * Spawns pooled effects under one parent object, which is looked up in the scene container at each
 * call. When the parent, the slots or the pooled object cannot be had, the call ends quietly
 * without an effect.
 */
#include "game/ui/board_effect_manager.h"

#include "engine/core/object.h"
#include "game/ui/hud/flights/effect_get.h"
#include "game/ui/misc/prefab_setting.h"
#include "game/util/zen_id.h"

namespace QX {

static engine::Object* EffectParent(base::Container& scene) {
    return scene.TryResolve<engine::Object>(ZenId::BoardEffectParent);
}

void BoardEffectManager::SpawnDestroyMergeItem(Coord coord) {
    const auto* const cells = scene_.TryResolve<IBoardSlotManager>();
    engine::Object* const parent = EffectParent(scene_);
    if (cells && parent)
        PrefabSetting::SpawnPool(PrefabType::Effect_DestroyMergeItem, cells->Position(coord), 0, *parent);
}

void BoardEffectManager::MergeOutEffect(ItemType type, engine::Vec2 fromPos, engine::Vec2 toPos) {
    engine::Object* const parent = EffectParent(scene_);
    engine::Object* const object = parent ? ScenePool::Spawn("Effect/EffectGet", *parent) : nullptr;
    if (!object) return;
    auto& effect = object->Need<EffectGet>();
    effect.SetItem(type);
    // Nobody waits for the task here, so it is started on the life of the effect's own object; it
    // gives that object back to the pool at its end.
    base::Start(effect.GetLife(), effect.SetScaleMergeOutEffect(fromPos, toPos));
}

}  // namespace QX
