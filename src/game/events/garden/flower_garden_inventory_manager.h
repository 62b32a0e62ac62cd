#pragma once

#include "game/board/neighbours.h"
#include "game/data/save/user_data.h"

namespace QX {

// The flower garden's own bag.
class FlowerGardenInventoryManager final : public IFlowerGardenInventoryManager {
  public:
    explicit FlowerGardenInventoryManager(UserData& userData);
    ~FlowerGardenInventoryManager() override;

    int GetCount(ItemType type) const override;
    int RemoveItem(ItemType type) override;

  private:
    FlowerGardenInventoryLocal& bag_;
};

}  // namespace QX
