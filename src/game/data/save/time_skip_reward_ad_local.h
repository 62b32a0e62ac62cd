#pragma once

#include "base/date_time.h"
#include "base/members.h"
#include "base/reactive.h"

namespace QX {

// How many advertisements the player watched today to skip a wait.
struct TimeSkipRewardAdLocal {
    base::ReactiveProperty<int> DayOfYear;  // the day that is counted
    base::ReactiveProperty<base::DateTime> LastWatchTime;
    base::ReactiveProperty<int> WatchCnt;
    base::UnknownMembers Unknown;

    TimeSkipRewardAdLocal();
    void Reset();

    static void Members(base::MembersOf<TimeSkipRewardAdLocal>& list);

  private:
    void OnAfterRead();
};

}  // namespace QX
