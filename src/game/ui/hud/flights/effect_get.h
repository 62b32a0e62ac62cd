#pragma once

#include <functional>

#include "base/task.h"
#include "engine/core/object.h"
#include "engine/tween/tween.h"
#include "engine/ui/image.h"
#include "game/data/economy/counter_messages.h"
#include "game/data/enums/item_type.h"

namespace QX {

// A picture on its way, from the pool and back to it.
class EffectGet final : public engine::Component {
  public:
    void SetItem(ItemType type);
    void SetItem(const engine::Sprite* sprite);  // null: an invisible one flies

    // To the target; the counter holds its number until the picture lands.
    base::Task<> SetEffect(engine::Vec2 fromPos, engine::Ref<engine::Object> target,
                           Invalidate::TargetType counter, bool targetScale);
    // A coin of several: jumps out of the purse first, and the counter gets what it is worth when it lands.
    base::Task<> SetPayEffect(engine::Ref<engine::Object> purse, engine::Vec2 jump,
                              engine::Ref<engine::Object> target, base::Subscription worth, float delay);
    base::Task<> SetHandOverEffect(engine::Vec2 fromPos, engine::Ref<engine::Object> taker);  // who may move
    base::Task<> SetScaledEffect(engine::Vec2 fromPos);
    base::Task<> SetScaleMergeOutEffect(engine::Vec2 fromPos, engine::Vec2 toPos);
    base::Task<> SetEffectPopFlowerInventory(engine::Vec2 fromPos);

    static void Members(base::MembersOf<EffectGet>& list);

  private:
    void Place(engine::Vec2 fromPos);
    void Release();

    engine::Ref<engine::Image> image_;
};

}  // namespace QX
