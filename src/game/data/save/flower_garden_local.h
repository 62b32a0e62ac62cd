#pragma once

#include <memory>
#include <vector>

#include "base/date_time.h"
#include "base/members.h"
#include "base/reactive.h"
#include "game/data/enums/item_type.h"
#include "game/util/reactive_numbers.h"

namespace QX {

struct FlowerGardenShopItemQuestRow;

struct FlowerGardenInventorySlotLocal {
    struct Pair {
        ItemType Item1{};
        int Item2 = 0;
        static void Members(base::MembersOf<Pair>& list);
    };
    static constexpr int FullCount = 10;

    ItemType Type{};
    ObscuredIntReactiveProperty Count;
    base::UnknownMembers Unknown;

    bool IsFull() const { return Count.Value() >= FullCount; }
    Pair ValueTuple() const { return {Type, Count.Value()}; }
    static void Members(base::MembersOf<FlowerGardenInventorySlotLocal>& list);
};

// The garden's own bag, for flowers.
struct FlowerGardenInventoryLocal {
    static constexpr std::size_t SlotCount = 24;

    std::vector<std::unique_ptr<FlowerGardenInventorySlotLocal>> Slots;  // null is an empty slot
    base::UnknownMembers Unknown;

    FlowerGardenInventoryLocal() : Slots(SlotCount) {}
    static void Members(base::MembersOf<FlowerGardenInventoryLocal>& list);

  private:
    void OnAfterRead();
};

// Makes products for the items that it asks for.
struct FlowerGardenFactoryLocal {
    base::ReactiveProperty<bool> IsOpen;
    base::ReactiveProperty<base::DateTime> Start;  // of the work in hand; the minimum when there is none
    base::ReactiveProperty<base::DateTime> End;
    base::ReactiveCollection<ItemType> QuestItems;
    ObscuredIntReactiveProperty TimeSkipJewel;
    ObscuredIntReactiveProperty ProductAmount;  // ready
    ObscuredIntReactiveProperty ReservAmount;   // to come from the present order
    int Duration = 0;                           // in seconds
    int NumberProgress = 0;                     // orders so far
    base::UnknownMembers Unknown;

    static FlowerGardenFactoryLocal Create(bool isOpen);
    static void Members(base::MembersOf<FlowerGardenFactoryLocal>& list);
};

// An order of the flower shop.
struct FlowerGardenShopQuestItemLocal {
    int TableId = 0;
    base::DateTime RefreshStart;
    int Slot = 0;
    base::UnknownMembers Unknown;

    const FlowerGardenShopItemQuestRow* Data() const;
    static void Members(base::MembersOf<FlowerGardenShopQuestItemLocal>& list);
};

struct FlowerGardenShopQuestLocal {
    base::ReactiveCollection<std::shared_ptr<FlowerGardenShopQuestItemLocal>> Items;
    base::UnknownMembers Unknown;

    static void Members(base::MembersOf<FlowerGardenShopQuestLocal>& list);
};

struct FlowerGardenLocal {
    static constexpr std::size_t FactoryCount = 3;

    FlowerGardenInventoryLocal Inventory;
    std::vector<FlowerGardenFactoryLocal> Factories;
    FlowerGardenShopQuestLocal Quest;
    base::UnknownMembers Unknown;

    FlowerGardenLocal();  // the first factory is open
    static void Members(base::MembersOf<FlowerGardenLocal>& list);

  private:
    void OnAfterRead();
};

}  // namespace QX
