#include "game/data/save/flower_garden_local.h"

#include "game/data/tables/flower_rows.h"

namespace QX {

const FlowerGardenShopItemQuestRow* FlowerGardenShopQuestItemLocal::Data() const {
    return GameTables::Get<FlowerGardenShopItemQuestRow>(TableId);
}

// A document may hold fewer places than the garden shows.
void FlowerGardenInventoryLocal::OnAfterRead() {
    if (Slots.size() < SlotCount) Slots.resize(SlotCount);
}

FlowerGardenFactoryLocal FlowerGardenFactoryLocal::Create(bool isOpen) {
    FlowerGardenFactoryLocal factory;
    factory.IsOpen.SetValue(isOpen);
    return factory;
}

FlowerGardenLocal::FlowerGardenLocal() {
    for (std::size_t i = 0; i < FactoryCount; ++i)
        Factories.push_back(FlowerGardenFactoryLocal::Create(i == 0));
}

void FlowerGardenLocal::OnAfterRead() {
    if (Factories.size() < FactoryCount) Factories.resize(FactoryCount);
}

const base::MemberTable& FlowerGardenInventorySlotLocal::Pair::Members() {
    using Self = FlowerGardenInventorySlotLocal::Pair;
    static const base::MemberTable table =
        base::MembersOf<Self>().Add("Item1", &Self::Item1).Add("Item2", &Self::Item2).Table();
    return table;
}

const base::MemberTable& FlowerGardenInventorySlotLocal::Members() {
    using Self = FlowerGardenInventorySlotLocal;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("1", &Self::Type)
                                               .Add("2", &Self::Count)
                                               .AddComputed<&Self::IsFull>("IsFull")
                                               .AddComputed<&Self::ValueTuple>("ValueTuple")
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

const base::MemberTable& FlowerGardenInventoryLocal::Members() {
    using Self = FlowerGardenInventoryLocal;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .AddArray("1", &Self::Slots)
                                               .AfterRead(&Self::OnAfterRead)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

const base::MemberTable& FlowerGardenFactoryLocal::Members() {
    using Self = FlowerGardenFactoryLocal;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("8", &Self::Duration)
                                               .Add("9", &Self::NumberProgress)
                                               .Add("1", &Self::IsOpen)
                                               .Add("2", &Self::Start)
                                               .Add("3", &Self::End)
                                               .Add("4", &Self::QuestItems)
                                               .Add("5", &Self::TimeSkipJewel)
                                               .Add("6", &Self::ProductAmount)
                                               .Add("7", &Self::ReservAmount)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

const base::MemberTable& FlowerGardenShopQuestItemLocal::Members() {
    using Self = FlowerGardenShopQuestItemLocal;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("1", &Self::TableId)
                                               .Add("2", &Self::RefreshStart)
                                               .Add("3", &Self::Slot)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

const base::MemberTable& FlowerGardenShopQuestLocal::Members() {
    using Self = FlowerGardenShopQuestLocal;
    static const base::MemberTable table =
        base::MembersOf<Self>().Add("1", &Self::Items).KeepUnknown(&Self::Unknown).Table();
    return table;
}

const base::MemberTable& FlowerGardenLocal::Members() {
    using Self = FlowerGardenLocal;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("1", &Self::Inventory)
                                               .AddArray("2", &Self::Factories)
                                               .Add("3", &Self::Quest)
                                               .AfterRead(&Self::OnAfterRead)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

}  // namespace QX
