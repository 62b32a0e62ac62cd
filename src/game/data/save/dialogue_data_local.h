#pragma once

#include "base/date_time.h"
#include "base/members.h"
#include "base/reactive.h"

namespace QX {

// The groups of dialogues that the player has seen.
struct DialogueDataLocal {
    base::ReactiveCollection<int> CompletedOneTime;
    base::ReactiveDictionary<int, base::DateTime> DialogueCompleteTime;  // those that come back after a while
    base::UnknownMembers Unknown;

    void AddCompletedOneTime(int group);
    bool IsCompletedOneTime(int group) const { return CompletedOneTime.Contains(group); }
    void AddCompletedCoolTime(int group);  // completed now
    // Whether the group still rests.
    bool IsCompletedCoolTime(int group, int coolTimeHours) const;

    static const base::MemberTable& Members();
};

}  // namespace QX
