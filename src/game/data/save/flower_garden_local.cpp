/*
 * Sets up the flower garden and describes how it is saved: a bag of slots, the factories and the
 * shop's orders. The constructors make both arrays full size, and the OnAfterRead hooks bring them
 * back to that size when a document held fewer entries. Most members are saved under numbers,
 * which are their only identity in the document.
 */
#include "game/data/save/flower_garden_local.h"

#include "game/data/tables/flower_rows.h"

namespace QX {

const FlowerGardenShopItemQuestRow* FlowerGardenShopQuestItemLocal::Data() const {
    return GameTables::Get<FlowerGardenShopItemQuestRow>(TableId);
}

// A document may hold fewer places than the garden shows.
void FlowerGardenInventoryLocal::OnAfterRead() {
    // Added places are null, which means empty: a document with 20 slots gains 4. A longer list is
    // not cut, so no flowers are lost.
    if (Slots.size() < SlotCount) Slots.resize(SlotCount);
}

FlowerGardenFactoryLocal FlowerGardenFactoryLocal::Create(bool isOpen) {
    FlowerGardenFactoryLocal factory;
    factory.IsOpen.SetValue(isOpen);
    return factory;
}

FlowerGardenLocal::FlowerGardenLocal() {
    // Only the factory at 0 starts open; those at 1 and 2 start closed.
    for (std::size_t i = 0; i < FactoryCount; ++i)
        Factories.push_back(FlowerGardenFactoryLocal::Create(i == 0));
}

void FlowerGardenLocal::OnAfterRead() {
    // Factories added here are default ones, not made by Create: a document with one factory gains
    // two without any work in hand.
    if (Factories.size() < FactoryCount) Factories.resize(FactoryCount);
}

void FlowerGardenInventorySlotLocal::Pair::Members(base::MembersOf<Pair>& list) {
    // No unknown members are kept, because ValueTuple makes a new pair at each call and no slot
    // stores one.
    list.Add("Item1", &Pair::Item1).Add("Item2", &Pair::Item2);
}

void FlowerGardenInventorySlotLocal::Members(base::MembersOf<FlowerGardenInventorySlotLocal>& list) {
    // IsFull and ValueTuple are worked out from Type and Count and have no field of their own. A
    // Count of 10 makes IsFull true, 9 does not.
    list.Add("1", &FlowerGardenInventorySlotLocal::Type)
        .Add("2", &FlowerGardenInventorySlotLocal::Count)
        .AddComputed<&FlowerGardenInventorySlotLocal::IsFull>("IsFull")
        .AddComputed<&FlowerGardenInventorySlotLocal::ValueTuple>("ValueTuple")
        .KeepUnknown(&FlowerGardenInventorySlotLocal::Unknown);
}

void FlowerGardenInventoryLocal::Members(base::MembersOf<FlowerGardenInventoryLocal>& list) {
    // The hook belongs to the array above it: after reading, every index below SlotCount exists.
    list.AddArray("1", &FlowerGardenInventoryLocal::Slots)
        .AfterRead(&FlowerGardenInventoryLocal::OnAfterRead)
        .KeepUnknown(&FlowerGardenInventoryLocal::Unknown);
}

void FlowerGardenFactoryLocal::Members(base::MembersOf<FlowerGardenFactoryLocal>& list) {
    // Duration and NumberProgress stand first but are called 8 and 9. A name belongs to its field
    // and not to its place, so don't renumber them to match the order.
    list.Add("8", &FlowerGardenFactoryLocal::Duration)
        .Add("9", &FlowerGardenFactoryLocal::NumberProgress)
        .Add("1", &FlowerGardenFactoryLocal::IsOpen)
        .Add("2", &FlowerGardenFactoryLocal::Start)
        .Add("3", &FlowerGardenFactoryLocal::End)
        .Add("4", &FlowerGardenFactoryLocal::QuestItems)
        .Add("5", &FlowerGardenFactoryLocal::TimeSkipJewel)
        .Add("6", &FlowerGardenFactoryLocal::ProductAmount)
        .Add("7", &FlowerGardenFactoryLocal::ReservAmount)
        .KeepUnknown(&FlowerGardenFactoryLocal::Unknown);
}

void FlowerGardenShopQuestItemLocal::Members(base::MembersOf<FlowerGardenShopQuestItemLocal>& list) {
    list.Add("1", &FlowerGardenShopQuestItemLocal::TableId)
        .Add("2", &FlowerGardenShopQuestItemLocal::RefreshStart)
        .Add("3", &FlowerGardenShopQuestItemLocal::Slot)
        .KeepUnknown(&FlowerGardenShopQuestItemLocal::Unknown);
}

void FlowerGardenShopQuestLocal::Members(base::MembersOf<FlowerGardenShopQuestLocal>& list) {
    list.Add("1", &FlowerGardenShopQuestLocal::Items).KeepUnknown(&FlowerGardenShopQuestLocal::Unknown);
}

void FlowerGardenLocal::Members(base::MembersOf<FlowerGardenLocal>& list) {
    list.Add("1", &FlowerGardenLocal::Inventory)
        .AddArray("2", &FlowerGardenLocal::Factories)
        .Add("3", &FlowerGardenLocal::Quest)
        .AfterRead(&FlowerGardenLocal::OnAfterRead)
        .KeepUnknown(&FlowerGardenLocal::Unknown);
}

}  // namespace QX
