#include "game/progress/tutorial/tutorial_manager.h"

namespace QX {

using FixedItems = base::ReactiveCollection<ItemType>;

static bool HasAny(const FixedItems& items) { return items.Count() > 0; }

static ItemType Pop(FixedItems& items) {
    const ItemType first = items[0];
    items.RemoveAt(0);
    return first;
}

bool TutorialManager::HasFixedBlueChest01() const { return HasAny(userData_.Tutorial.FixedBlueChest01); }
ItemType TutorialManager::PopFixedBlueChest01() { return Pop(userData_.Tutorial.FixedBlueChest01); }
bool TutorialManager::HasFixedBrownChest01() const { return HasAny(userData_.Tutorial.FixedBrwonChest01); }
ItemType TutorialManager::PopFixedBrownChest01() { return Pop(userData_.Tutorial.FixedBrwonChest01); }
bool TutorialManager::HasFixedGardenToolbox() const { return HasAny(userData_.Tutorial.FixedGardenToolbox); }

ItemType TutorialManager::PopFixedGardenToolbox() {
    const ItemType first = Pop(userData_.Tutorial.FixedGardenToolbox);
    auto& created = userData_.Tutorial.CreateFixedProductCnt;
    created.SetValue(created.Value() + 1);
    return first;
}

base::Observable<bool> TutorialManager::ObservableInventory() const {
    return userData_.Quest.Completed.ObserveCountChanged(true)
        .Map([this](int) { return IsCompleted(1040) || IsCompleted(1050); })
        .DistinctUntilChanged();
}

}  // namespace QX
