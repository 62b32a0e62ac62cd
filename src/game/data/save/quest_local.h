#pragma once

#include "base/members.h"
#include "base/reactive.h"

namespace QX {

// The quests of one board, by id. How many are completed tells which of two saved states is further.
struct QuestLocal {
    base::ReactiveCollection<int> Opened;
    base::ReactiveCollection<int> Completed;
    base::UnknownMembers Unknown;

    static void Members(base::MembersOf<QuestLocal>& list);
};

}  // namespace QX
