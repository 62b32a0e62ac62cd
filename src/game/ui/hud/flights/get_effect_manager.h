#pragma once

#include <string_view>

#include "base/container.h"
#include "base/task.h"
#include "engine/core/object.h"
#include "engine/draw/math.h"
#include "engine/draw/sprite.h"
#include "engine/ui/image.h"
#include "game/board/neighbours.h"
#include "game/data/economy/counter_messages.h"
#include "game/data/tables/item_rows.h"

namespace QX {

class EffectGet;
class MergeBoardManager;
struct Balance;

// Shows where something goes: its picture flies from where it was gained to where it now is, and the counter
// there changes when it lands. Nothing here grants anything. Positions are in the world, sprites are named
// "Atlas/Name". A place that the scene doesn't have gets no flight.
class GetEffectManager final : public IGetEffectManager {
  public:
    GetEffectManager(base::Container& scene, base::Lazy<MergeBoardManager> boards);
    ~GetEffectManager() override;
    static inline GetEffectManager* Instance = nullptr;

    void Get(ItemType type, engine::Vec2 fromPos) override { Get(type, fromPos, false); }
    void Get(ItemType type, engine::Vec2 fromPos, bool isEventItemForce);
    void Get(ItemType type, engine::Vec2 fromPos, engine::Object& target);
    void Get(const Balance& balance, int count, engine::Vec2 fromPos);
    void Get(std::string_view sprite, engine::Vec2 fromPos);  // to the board
    void Get(std::string_view sprite, engine::Vec2 fromPos, engine::Object& target,
             Invalidate::TargetType counter = Invalidate::TargetType::All);
    // Several like this coin, out of it and so long after now; the counter rises with each. Call it in the
    // frame of the payment.
    void Pay(const engine::Image& coin, Invalidate::TargetType counter, int amount, engine::Object& target,
             float delay);
    void HandOver(ItemType type, engine::Vec2 fromPos, engine::Object& taker);
    // Ends when the picture has landed.
    base::Task<> GetAsync(std::string sprite, engine::Vec2 fromPos, engine::Ref<engine::Object> target);

    void PopInventory(ItemType type, engine::Vec2 fromPos);        // to the bag
    void PopFlowerInventory(ItemType type, engine::Vec2 fromPos);  // rises and fades
    void ScaledOut(ItemType type, engine::Vec2 fromPos) override;  // vanishes in place
    // An empty name means the usual template of floating texts.
    void ShowText(std::string_view textPrefab, std::string_view text, engine::Vec2 fromPos);

    engine::Object* GetTarget(const ItemRow& itemData, bool isEventItemForce) const;
    engine::Object* GetTarget(Invalidate::TargetType counter) const;

  private:
    engine::Object* Place(const char* id) const;  // null: the scene has none
    const char* ItemPlace(const ItemRow& item, bool isEventItemForce) const;
    EffectGet* Spawn() const;

    base::Container& scene_;  // in which the places are found by name
    base::Lazy<MergeBoardManager> boards_;
};

}  // namespace QX
