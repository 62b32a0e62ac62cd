/*
 * Counts watched advertisements for a single day and starts over when a saved count belongs to
 * another day.
 */
#include "game/data/save/time_skip_reward_ad_local.h"

#include "game/util/time_util.h"

namespace QX {

TimeSkipRewardAdLocal::TimeSkipRewardAdLocal() : DayOfYear(TimeUtil::Now().DayOfYear()) {}

void TimeSkipRewardAdLocal::Reset() {
    DayOfYear.SetValue(TimeUtil::Now().DayOfYear());
    LastWatchTime.SetValue(base::DateTime::MinValue());
    WatchCnt.SetValue(0);
}

void TimeSkipRewardAdLocal::OnAfterRead() {
    // Runs once the members are read. A count of 3 saved on day 40 and read on day 41 becomes 0,
    // and day 41 is stored.
    if (DayOfYear.Value() != TimeUtil::Now().DayOfYear()) Reset();
}

void TimeSkipRewardAdLocal::Members(base::MembersOf<TimeSkipRewardAdLocal>& list) {
    list.Add("1", &TimeSkipRewardAdLocal::DayOfYear)
        .Add("2", &TimeSkipRewardAdLocal::LastWatchTime)
        .Add("3", &TimeSkipRewardAdLocal::WatchCnt)
        .AfterRead(&TimeSkipRewardAdLocal::OnAfterRead)
        .KeepUnknown(&TimeSkipRewardAdLocal::Unknown);
}

}  // namespace QX
