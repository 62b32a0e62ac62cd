/*
 * Stores finished flowers in the slots of the saved garden data, where an empty slot is a null
 * pointer. Calls by kind look for a fitting slot and then hand over to the calls by slot, which do
 * the counting. Those announce each change through changed_, while an exchange of two slots is
 * also sent through swapped_ so that views can follow their stack. There is no copy of the slots
 * here: bag_ refers directly to the save.
 */
#include "game/events/garden/flower_garden_inventory_manager.h"

#include <algorithm>
#include <stdexcept>

#include "base/format.h"
#include "game/data/save/flower_garden_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_item.h"

namespace QX {

FlowerGardenInventoryManager::FlowerGardenInventoryManager(UserData& userData)
    : bag_(userData.FlowerGardenLocal->Inventory) {
    Instance = this;
}
FlowerGardenInventoryManager::~FlowerGardenInventoryManager() {
    // Clears the pointer only if it is still this object's, so a successor that has already
    // registered itself stays reachable.
    if (Instance == this) Instance = nullptr;
}

// --- By kind --------------------------------------------------------------------------------------------

int FlowerGardenInventoryManager::GetCount(ItemType type) const {
    // Adds up all slots, since one kind may fill several stacks.
    int count = 0;
    for (const Slot& slot : bag_.Slots)
        if (slot && slot->Type == type) count += slot->Count.Value();
    return count;
}

int FlowerGardenInventoryManager::RemoveItem(ItemType type) {
    const auto holds = [type](const Slot& slot) { return slot && slot->Type == type; };
    const auto found = std::ranges::find_if(bag_.Slots, holds);
    // The condition binds before the question mark: the result is the number of flowers taken, 1
    // or 0, not a slot.
    return found != bag_.Slots.end() && RemoveItem(static_cast<int>(found - bag_.Slots.begin()), 1) ? 1 : 0;
}

std::optional<int> FlowerGardenInventoryManager::SlotFor(ItemType type) const {
    std::optional<int> empty;
    for (int i = 0; i < static_cast<int>(bag_.Slots.size()); ++i) {
        const Slot& slot = At(i);
        // A stack with room wins over an empty slot, even one further ahead. With slot 0 empty and
        // an unfilled stack of this type in slot 2, the answer is 2; slot 0 is only used once the
        // whole bag has been searched.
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
    const int place = *SlotFor(type);
    Slot& slot = At(place);
    if (!slot) {
        slot = std::make_unique<FlowerGardenInventorySlotLocal>();
        slot->Type = type;
    }
    // The new stack has to exist by now, because adding by slot refuses an empty one. This call
    // also sends the change.
    return AddItem(place, 1);
}

// --- By slot --------------------------------------------------------------------------------------------

const FlowerGardenInventoryManager::Slot& FlowerGardenInventoryManager::At(int slot) const {
    // Both overloads of At come through this check, so no slot number reaches the vector
    // unchecked.
    if (slot < 0 || slot >= static_cast<int>(bag_.Slots.size()))
        throw std::out_of_range(base::Format("FlowerGarden inven slot index error {0}", {slot}));
    return bag_.Slots[static_cast<std::size_t>(slot)];
}

IFlowerBag::Content FlowerGardenInventoryManager::GetSlot(int slot) const {
    const Slot& content = At(slot);
    return content ? Content{content->Type, content->Count.Value()} : Content{};
}

std::vector<int> FlowerGardenInventoryManager::GetAllExistSlot() const {
    std::vector<int> slots;
    for (int i = 0; i < static_cast<int>(bag_.Slots.size()); ++i)
        if (At(i)) slots.push_back(i);
    return slots;
}

bool FlowerGardenInventoryManager::AddItem(int slot, int count) {
    const Slot& content = At(slot);
    if (!content) return false;
    content->Count.SetValue(content->Count.Value() + count);
    changed_.Emit();
    return true;
}

bool FlowerGardenInventoryManager::RemoveItem(int slot, int count) {
    Slot& content = At(slot);
    if (!content) return false;
    content->Count.SetValue(content->Count.Value() - count);
    // A stack that runs out becomes a null slot. GetAllExistSlot and SlotFor rely on this to tell
    // free slots from filled ones.
    if (content->Count.Value() < 1) content.reset();
    changed_.Emit();
    return true;
}

bool FlowerGardenInventoryManager::IsSameType(int from, int to) const {
    return At(from) && At(to) && At(from)->Type == At(to)->Type;
}

std::optional<int> FlowerGardenInventoryManager::Merge(int from, int to) {
    if (!At(from) || !At(to)) return {};
    // Expects two different slots of one kind, which DropTo makes sure of. If the target has room
    // for 2 and the source holds 5, then 2 go over and the result is 3; a full target moves
    // nothing and returns the source's whole count.
    const int room = FlowerGardenInventorySlotLocal::FullCount - At(to)->Count.Value();
    const int moved = std::min(room, At(from)->Count.Value());
    if (moved > 0) {
        RemoveItem(from, moved);
        AddItem(to, moved);
    }
    return At(from) ? std::optional(At(from)->Count.Value()) : std::nullopt;
}

void FlowerGardenInventoryManager::Swap(int from, int to) {
    // Exchanges the pointers only, so either side may be empty; moving a stack to a free slot is a
    // swap as well.
    std::swap(At(from), At(to));
    changed_.Emit();
    swapped_.Emit({from, to});
}

base::Observable<IFlowerBag::Content> FlowerGardenInventoryManager::ObservableSlot(int slot) const {
    // The added first element gives a new subscriber the current content without waiting for a
    // change. The slot is read after batching, so several changes in one frame yield the final
    // state.
    return ObservableChanged().StartWith({}).BatchFrame().Map(
        [this, slot](base::Unit) { return GetSlot(slot); });
}

}  // namespace QX
