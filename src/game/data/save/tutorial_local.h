#pragma once

#include <map>

#include "base/members.h"
#include "base/reactive.h"
#include "game/data/enums/item_type.h"
#include "game/data/enums/tutorial_step.h"

namespace QX {

// How far the first days are taught. The first producers and chests give fixed items: taken from the front
// of these lists, and by chance once a list is empty.
struct TutorialLocal {
    base::ReactiveCollection<ItemType> FixedGardenToolbox;
    base::ReactiveCollection<ItemType> FixedBlueChest01;
    base::ReactiveCollection<ItemType> FixedBrwonChest01;
    base::ReactiveProperty<int> CreateFixedProductCnt;  // items taken from FixedGardenToolbox
    std::map<QX::TutorialStep, base::ReactiveProperty<bool>> TutorialStep;
    base::UnknownMembers Unknown;

    TutorialLocal();
    // Whether the step is done; the same value on every call.
    base::ReactiveProperty<bool>& GetStep(QX::TutorialStep step) { return TutorialStep[step]; }

    static void Members(base::MembersOf<TutorialLocal>& list);
};

}  // namespace QX
