#pragma once

#include "base/date_time.h"
#include "base/members.h"
#include "base/reactive.h"
#include "game/data/enums/item_type.h"

namespace QX {

// One order of the flower order board.
struct DataFlowerBoard {
    int Index = 0;  // its slot
    int QuestID = 0;
    bool IsComplete = false;
    base::DateTime OpenTime;
    base::DateTime NextQuestTime;  // from then on the slot takes a new order
    float Rate = 0;                // places every ranged value of the order between its two bounds
    ItemType RewardItemType{};
    base::UnknownMembers Unknown;

    static const base::MemberTable& Members();
};

// Orders are found by their Index, not by their place.
struct DataFlowerBoardList {
    base::ReactiveCollection<DataFlowerBoard> _data;
    base::UnknownMembers Unknown;

    static const base::MemberTable& Members();
};

struct FlowerBoardQuestLocal {
    base::ReactiveProperty<int> Level{1};
    base::ReactiveProperty<int> SendCount;  // items delivered at this level
    base::ReactiveProperty<bool> IsNew;
    base::ReactiveProperty<int> OpenType;
    base::DateTime CompleteTime;
    DataFlowerBoardList Opened;
    int PlayCount = 0;
    base::UnknownMembers Unknown;

    static const base::MemberTable& Members();
};

}  // namespace QX
