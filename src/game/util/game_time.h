#pragma once

#include <cstdint>
#include <string>

#include "base/date_time.h"
#include "base/observable.h"

namespace QX {

// Moves the game clock for developers. Whoever holds it (the home map) has the offset; when it goes, so does
// the offset.
struct GameTimeOffset {
    bool test_dateTime_enabled = false;
    double test_deltaTimeHour = 0;
    double test_deltaTimeMinute = 0;

    GameTimeOffset() { current = this; }
    ~GameTimeOffset() {
        if (current == this) current = nullptr;
    }
    GameTimeOffset(const GameTimeOffset&) = delete;
    GameTimeOffset& operator=(const GameTimeOffset&) = delete;

    static inline GameTimeOffset* current = nullptr;
};

// The game clock: the device's clock plus the developers' offset. Shop, events, friends, mail and daily
// counters go by it.
namespace GameUtils {

base::DateTime GetGameTime();
base::DateTime GetFlooredTime_Day(const base::DateTime& time);  // the same day at 00:00
base::DateTime GetFlooredGameTime_Day();
// Whole days from the date's calendar day to today: 1 for yesterday, negative for days to come.
double GetFlooredDiffDays(const base::DateTime& targetDate);
// Whether so many days have begun since then. What happened days from now was dated by a clock that has been
// put right since, and counts as long ago.
bool HaveDaysPassed(const base::DateTime& since, double days = 1);
// The day of a number such as 20260301; throws std::out_of_range when there is no such day.
base::DateTime GetDateParse(int date);

// Durations in words of the current language. Whole units; a unit of zero is left out, but never the only
// one.
std::string GetDuration_Min(float _min);      // days, hours and minutes
std::string GetTwoDuration_Min(float _min);   // the two largest units
std::string GetOneDuration_Min(double _min);  // the largest unit
std::string GetTwoDuration_Sec(float _sec);   // the two largest units down to seconds; empty below one
std::string GetDuration_Sec(float _sec);      // the seconds within the minute

// time, time - 1, ... 0, then the end: the first in the next frame, the others a second apart.
base::Observable<float> createCountDownObservable(int time);
base::Observable<float> createCountDownObservable_Unscaled(int time);
// 0, 1, ... as often as `time` seconds fit into the duration, so far apart. The first comes after what is
// left of the duration when a second is taken off for each.
base::Observable<std::int64_t> createCountDownObservable(float time, float duration);

}  // namespace GameUtils

}  // namespace QX
