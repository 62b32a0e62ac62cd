#include "game/ui/board_effect_manager.h"

#include "engine/core/object.h"
#include "game/ui/hud/effect_get.h"
#include "game/ui/misc/scene_pool.h"
#include "game/util/zen_id.h"

namespace QX {

static engine::Object* Spawn(base::Container& scene, std::string_view path) {
    auto* const parent = scene.TryResolve<engine::Object>(ZenId::BoardEffectParent);
    return parent ? ScenePool::Spawn(path, *parent) : nullptr;
}

void BoardEffectManager::SpawnDestroyMergeItem(Coord coord) {
    const auto* const cells = scene_.TryResolve<IBoardSlotManager>();
    engine::Object* const effect = cells ? Spawn(scene_, "Effect/DestroyMergeItem") : nullptr;
    if (effect) effect->GetTransform().SetWorldPosition(cells->Position(coord));
}

void BoardEffectManager::MergeOutEffect(ItemType type, engine::Vec2 fromPos, engine::Vec2 toPos) {
    engine::Object* const object = Spawn(scene_, "Effect/EffectGet");
    if (!object) return;
    auto& effect = object->Need<EffectGet>();
    effect.SetItem(type);
    base::Start(effect.GetLife(), effect.SetScaleMergeOutEffect(fromPos, toPos));
}

}  // namespace QX
