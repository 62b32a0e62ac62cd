#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <tuple>
#include <utility>
#include <vector>

#include "base/date_time.h"

namespace QX {

// Weeks, months and periods on the calendar, and how far a time lies from the game clock.
namespace GameUtils {

// Weeks start on Sunday at 00:00, months on their first day at 00:00.
base::DateTime GetFlooredTime_Week(const base::DateTime& time);
base::DateTime GetFlooredTime_Month(const base::DateTime& time);
base::DateTime GetFlooredGameTime_Week();
base::DateTime GetFlooredGameTime_Month();
// Today at 00:00 plus the device's offset from UTC.
base::DateTime GetFlooredGameTime_Day_LocalTime();
int GetGameTimeOfWeek();  // the week of the year, 1 to 54; week 1 holds January 1

// The day of a text such as "20260301"; throws std::out_of_range when there is no such day.
base::DateTime GetDateParse(std::string_view date);
// Dates are numbers such as 260301. The last day counts only at its first instant. Throws std::out_of_range
// for a number that is no date.
bool CheckIsOnPeriod(const base::DateTime& date, int date0, int date1);
bool CheckIsOnPeriod(int date0, int date1);           // the game clock now
bool CheckIsOnPeriod(const std::vector<int>& dates);  // its first two; false when there are fewer

// What remains until a time. Hours, minutes and seconds are those of a clock face, 0 once it has passed.
std::tuple<int, int, int> GetCompareTimeTuple(std::int64_t timeValueTicks);  // days, hours, minutes
std::pair<int, int> GetCompareTime(const base::DateTime& timeValue);         // days, hours
std::pair<int, int> GetCompareTimeMinutes(const base::DateTime& timeValue);  // all hours, minutes
std::int64_t GetCompareTimeSeconds(const base::DateTime& timeValue);
double GetCompareTimeTotalSeconds(const base::DateTime& timeValue);
bool IsBiggerThanGameTime(const base::DateTime& timeValue);  // still to come

// What has passed since a time.
std::pair<int, int> GetCompareBeforeTime(const base::DateTime& timeValue);         // days, hours
std::pair<int, int> GetCompareBeforeTimeMinutes(const base::DateTime& timeValue);  // all hours, minutes
std::int64_t GetCompareBeforeTimeSeconds(const base::DateTime& timeValue);
std::int64_t GetCompareBeforeTimeTotalSeconds(const base::DateTime& timeValue);  // negative if still to come

base::DateTime GetGameTimeAddedSecond(float secValue);
base::DateTime GetGameTimeAddedHourMinute(std::pair<int, int> hoursAndMinutes);
base::DateTime GetGameTimeAddedDayHour(std::pair<int, int> daysAndHours);

// The game clock as a number: whole units since year 1. The seconds no longer fit and keep their low 32 bits.
std::int32_t GetServerTimeMin();
std::int32_t GetServerTimeSec();
std::int64_t GetServerTimeMs();
constexpr int SecToMin(int sec) {
    return sec / 60;
}

// "05:04", from an hour on "03:05:04"; whole days are not shown.
std::string GetTimeString(std::int64_t ticks);
std::string GetTimeStringFromSecond(std::int64_t sec);

}  // namespace GameUtils

namespace TimeUtil {

base::DateTime Midnight(const base::DateTime& date, double addDays);  // that day at 00:00, so many days later
base::DateTime MidnightFromToday(double addDays);                     // by the device's clock

}  // namespace TimeUtil

}  // namespace QX
