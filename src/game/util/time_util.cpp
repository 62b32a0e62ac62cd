/*
 * Reckons with moments in universal time, offers ticking streams and writes time spans as text.
 * The two shared streams are built on first use and kept in the optionals below until
 * DomainCleanup empties them.
 */
#include "game/util/time_util.h"

#include <optional>

#include "base/clock.h"
#include "base/format.h"

namespace QX {

namespace {

std::optional<base::Observable<base::Unit>> intervalRemainTime;
std::optional<base::Observable<base::Unit>> intervalDay;

const char* TimePattern(base::TimeSpan time) {
    if (time.Hours() > 0) {
        // Zero minutes stay when seconds follow: 5 h 4 s gives 05h 00m 04s, while 5 h alone gives
        // 05h.
        if (time.Seconds() != 0) return "{0:hh'h 'mm'm 'ss's'}";
        return time.Minutes() != 0 ? "{0:hh'h 'mm'm'}" : "{0:hh'h'}";
    }
    if (time.Minutes() > 0) return time.Seconds() != 0 ? "{0:mm'm 'ss's'}" : "{0:mm'm'}";
    return "{0:ss's'}";
}

}  // namespace

base::DateTime TimeUtil::Now() {
    return base::Clock::Now();
}

base::TimeSpan TimeUtil::Since(const base::DateTime& moment, const base::DateTime& now) {
    return now.ToUniversalTime() - moment.ToUniversalTime();
}
base::DateTime TimeUtil::After(base::TimeSpan span, const base::DateTime& moment) {
    return (moment.ToUniversalTime() + span).ToLocalTime();
}

bool TimeUtil::IsOver(base::TimeSpan left, base::TimeSpan longest) {
    // With a longest wait of 2 hours, 26 hours left still counts as waiting; anything above is
    // over.
    return left <= base::TimeSpan() || left > longest + base::TimeSpan::FromDays(1);
}

base::Observable<base::Unit> TimeUtil::IntervalRemainTime() {
    if (!intervalRemainTime)
        intervalRemainTime =
            base::Interval(1).Map([](int) { return base::Unit{}; }).StartWith(base::Unit{}).Share();
    return *intervalRemainTime;
}

base::Observable<base::Unit> TimeUtil::IntervalDay() {
    if (!intervalDay)
        intervalDay = base::Interval(1)
                          .Map([](int) { return Now().DayOfWeek(); })
                          .StartWith(Now().DayOfWeek())
                          .DistinctUntilChanged()
                          .Skip(1)
                          .Map([](base::DayOfWeek) { return base::Unit{}; })
                          .Share();
    return *intervalDay;
}

base::Observable<int> TimeUtil::CountDown(int CountTime, bool ignoreTimeScale) {
    return base::Count(CountTime, 0, 1, ignoreTimeScale ? base::TimeKind::Unscaled : base::TimeKind::Scaled)
        .Map([CountTime](int passed) { return CountTime - passed; });
}

void TimeUtil::DomainCleanup() {
    intervalRemainTime.reset();
    intervalDay.reset();
}

std::string TimeUtil::ToTimeString(base::TimeSpan time) {
    if (time <= base::TimeSpan()) return "00s";
    if (time.Days() > 0)
        return base::Format("{0:D2}h {1:mm}m {1:ss}s", {static_cast<int>(time.TotalHours()), time});
    return base::Format(TimePattern(time), {time});
}

}  // namespace QX
