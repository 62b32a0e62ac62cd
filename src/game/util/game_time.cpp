/*
 * Gives the game's clock, compares calendar days, writes durations as localised text and makes
 * countdown streams. Day checks go through GetGameTime, so a test offset shifts them too. The
 * duration texts split a number into parts by unit and leave the dropping of empty parts to
 * JoinParts.
 */
#include "game/util/game_time.h"

#include <algorithm>
#include <cmath>
#include <initializer_list>

#include "game/util/debug.h"
#include "game/util/loc_format.h"
#include "game/util/time_util.h"

namespace QX {

namespace {

constexpr double MinutesPerHour = 60;
constexpr double MinutesPerDay = 24 * MinutesPerHour;

struct Part {
    const char* term;
    double number;
    // Shows the part even at 0, so that a text made of this part alone isn't empty.
    bool always = false;
};

std::string JoinParts(std::initializer_list<Part> parts) {
    std::string text;
    for (const Part& part : parts) {
        // Fractions are cut, not rounded: 59.9 minutes reads as 59.
        const int number = static_cast<int>(part.number);
        if (number < 1 && !part.always) continue;
        if (!text.empty()) text += ' ';
        text += GameUtils::LocFormat(part.term, {number});
    }
    return text;
}

Part Days(double minutes) {
    return {"DurationInfo_Days", minutes / MinutesPerDay, true};
}
Part Hours(double minutes) {
    // Hours beyond whole days: 1500 minutes are 25 hours, which leaves 1 beside 1 day.
    return {"DurationInfo_Hours", std::fmod(minutes / MinutesPerHour, 24)};
}
Part Minutes(double minutes, bool always = false) {
    return {"DurationInfo_Minutes", std::fmod(minutes, MinutesPerHour), always};
}

}  // namespace

base::DateTime GameUtils::GetGameTime() {
    const base::DateTime now = TimeUtil::Now();
    const GameTimeOffset* offset = GameTimeOffset::current;
    if (offset == nullptr || !offset->test_dateTime_enabled) return now;
    return now.AddHours(offset->test_deltaTimeHour).AddMinutes(offset->test_deltaTimeMinute);
}

base::DateTime GameUtils::GetFlooredTime_Day(const base::DateTime& time) {
    return time.Date();
}
base::DateTime GameUtils::GetFlooredGameTime_Day() {
    return GetGameTime().Date();
}

double GameUtils::GetFlooredDiffDays(const base::DateTime& targetDate) {
    // Both sides are cut to midnight, so 23:00 yesterday to 01:00 today counts as 1 day.
    return (GetFlooredGameTime_Day() - targetDate.Date()).TotalDays();
}

bool GameUtils::HaveDaysPassed(const base::DateTime& since, double days) {
    const double passed = GetFlooredDiffDays(since);
    // A start more than one day in the future also counts as passed, so a clock that was set back
    // doesn't block the wait for long. With days = 1, a difference of -1 still answers false and
    // -2 true.
    return passed >= days || passed < -1;
}

base::DateTime GameUtils::GetDateParse(int date) {
    // Expects the digits as year, month, day: 20301205 gives 2030, 12 and 5.
    return base::DateTime(date / 10000, date / 100 % 100, date % 100);
}

std::string GameUtils::GetDuration_Min(float _min) {
    if (_min < MinutesPerHour) return JoinParts({Minutes(_min, true)});
    if (_min < MinutesPerDay) return JoinParts({Hours(_min), Minutes(_min)});
    // 1500 minutes give 1 day and 1 hour; the 0 minutes are left out.
    return JoinParts({Days(_min), Hours(_min), Minutes(_min)});
}

std::string GameUtils::GetTwoDuration_Min(float _min) {
    return _min < MinutesPerDay ? GetDuration_Min(_min) : JoinParts({Days(_min), Hours(_min)});
}

std::string GameUtils::GetOneDuration_Min(double _min) {
    if (_min < MinutesPerHour) return JoinParts({Minutes(_min, true)});
    return JoinParts({_min < MinutesPerDay ? Hours(_min) : Days(_min)});
}

std::string GameUtils::GetDuration_Sec(float _sec) {
    return JoinParts({{"DurationInfo_Seconds", std::fmod(_sec, 60.0), true}});
}

std::string GameUtils::GetTwoDuration_Sec(float _sec) {
    const double minutes = _sec / 60.0;
    // From one hour on seconds are no longer shown. Below that, 125 seconds give 2 minutes and 5
    // seconds, and 120 give the minutes alone.
    if (minutes >= MinutesPerHour) return GetTwoDuration_Min(static_cast<float>(minutes));
    return JoinParts({Minutes(minutes), {"DurationInfo_Seconds", std::fmod(_sec, 60.0)}});
}

namespace {

void ReportNoTimeLeft() {
    GameUtils::Error("A countdown was started with no time left");
}

base::Observable<float> CountDownFrom(int time, base::TimeKind kind) {
    if (time <= 0) ReportNoTimeLeft();
    const int first = std::max(time, 0);
    // One tick more than the seconds, so that both ends are sent: 3 gives 3, 2, 1, 0. A time of 0
    // or less is logged and counts from 0.
    return base::Count(first + 1, 0, 1, kind).Map([first](int passed) {
        return static_cast<float>(first - passed);
    });
}

}  // namespace

base::Observable<float> GameUtils::createCountDownObservable(int time) {
    return CountDownFrom(time, base::TimeKind::Scaled);
}
base::Observable<float> GameUtils::createCountDownObservable_Unscaled(int time) {
    return CountDownFrom(time, base::TimeKind::Unscaled);
}

base::Observable<std::int64_t> GameUtils::createCountDownObservable(float time, float duration) {
    if (time <= 0) ReportNoTimeLeft();
    // Here time is the length of one step and only whole steps count: a duration of 3.5 with steps
    // of 1 gives 3. The check also avoids dividing by 0.
    const int count = time > 0 ? static_cast<int>(duration / time) : 0;
    return base::Count(count, duration - static_cast<float>(count), time).Map([](int passed) {
        return std::int64_t{passed};
    });
}

}  // namespace QX
