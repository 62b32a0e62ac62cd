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
    if (DayOfYear.Value() != TimeUtil::Now().DayOfYear()) Reset();
}

const base::MemberTable& TimeSkipRewardAdLocal::Members() {
    using Self = TimeSkipRewardAdLocal;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("1", &Self::DayOfYear)
                                               .Add("2", &Self::LastWatchTime)
                                               .Add("3", &Self::WatchCnt)
                                               .AfterRead(&Self::OnAfterRead)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

}  // namespace QX
