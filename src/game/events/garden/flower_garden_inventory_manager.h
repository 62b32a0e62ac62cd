#pragma once

#include <optional>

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
    bool PossibleAddItem(ItemType type) const override;
    bool AddItem(ItemType type) override;

  private:
    std::optional<std::size_t> SlotFor(ItemType type) const;  // with room for one more

    FlowerGardenInventoryLocal& bag_;
};

}  // namespace QX
