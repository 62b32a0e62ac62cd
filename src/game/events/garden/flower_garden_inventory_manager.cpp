#include "game/events/garden/flower_garden_inventory_manager.h"

#include "game/data/tables/data_item.h"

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

std::optional<std::size_t> FlowerGardenInventoryManager::SlotFor(ItemType type) const {
    std::optional<std::size_t> empty;
    for (std::size_t i = 0; i < bag_.Slots.size(); ++i) {
        const auto& slot = bag_.Slots[i];
        if (slot && slot->Type == type && !slot->IsFull()) return i;
        if (!slot && !empty) empty = i;
    }
    return empty;
}

bool FlowerGardenInventoryManager::PossibleAddItem(ItemType type) const {
    return DataItem::IsFlowerGardenItem(type) && DataItem::IsMaxLevel(type) && SlotFor(type);
}

bool FlowerGardenInventoryManager::AddItem(ItemType type) {
    if (!PossibleAddItem(type)) return false;
    auto& slot = bag_.Slots[*SlotFor(type)];
    if (!slot) {
        slot = std::make_unique<FlowerGardenInventorySlotLocal>();
        slot->Type = type;
    }
    slot->Count.SetValue(slot->Count.Value() + 1);
    return true;
}

}  // namespace QX
