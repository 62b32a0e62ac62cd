#include "game/events/garden/flower_garden_inventory_manager.h"

namespace QX {

FlowerGardenInventoryManager::FlowerGardenInventoryManager(UserData& userData)
    : bag_(userData.FlowerGardenLocal.Inventory) {
    Instance = this;
}

FlowerGardenInventoryManager::~FlowerGardenInventoryManager() {
    if (Instance == this) Instance = nullptr;
}

int FlowerGardenInventoryManager::GetCount(ItemType type) const {
    int count = 0;
    for (const auto& slot : bag_.Slots)
        if (slot && slot->Type == type) count += slot->Count.Value();
    return count;
}

int FlowerGardenInventoryManager::RemoveItem(ItemType type) {
    for (auto& slot : bag_.Slots) {
        if (!slot || slot->Type != type) continue;
        slot->Count.SetValue(slot->Count.Value() - 1);
        if (slot->Count.Value() < 1) slot.reset();
        return 1;
    }
    return 0;
}

}  // namespace QX
