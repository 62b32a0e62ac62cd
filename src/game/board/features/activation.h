#pragma once

#include "game/board/item/item_container.h"
#include "game/data/save/event_data_local.h"
#include "game/data/tables/item_rows.h"

namespace QX {

struct EventAppEventData;

// A tap grants what the item is worth, which uses it up. Only a time booster stays, and starts to work.
class ItemActivation final : public ItemFeature, public IItemTap {
  public:
    ItemActivation(ItemContainer& item, const ItemTapRow& row);
    const base::ReactiveProperty<bool>& PossibleTap() const override { return possible_; }
    void Tap() override;

  private:
    bool Active(Coord coord);  // whether the item is used up
    void GrantFunds();
    void GrantExperience();
    void GrantEventExperience();
    void CountEventExperience(int EventAppEventData::* counter, int amount);
    void Play(const char* sound);

    const ItemTapRow& row_;
    base::ReactiveProperty<bool> possible_;
};

}  // namespace QX
