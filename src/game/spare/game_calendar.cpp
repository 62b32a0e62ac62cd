/*
 * Works out floored dates, periods, and the time left until a moment or passed since it, mostly
 * measured against GetGameTime. The GetCompare functions build on Until, and those with Before in
 * their name flip its sign. Malformed date numbers and texts throw std::out_of_range instead of
 * giving a default.
 */
#include "game/spare/game_calendar.h"

#include <algorithm>
#include <charconv>
#include <stdexcept>

#include "base/format.h"
#include "game/util/game_time.h"
#include "game/util/time_util.h"

namespace QX {

using base::DateTime;
using base::DateTimeKind;
using base::TimeSpan;

namespace {

// Positive for a moment still to come, negative for one gone by.
TimeSpan Until(const DateTime& time) {
    return time - GameUtils::GetGameTime();
}
TimeSpan NotNegative(TimeSpan span) {
    return std::max(span, TimeSpan());
}
// Only the hours are clamped at zero; the days of a moment long past stay negative.
std::pair<int, int> DaysAndHours(TimeSpan span) {
    return {span.Days(), NotNegative(span).Hours()};
}
// The hours are those of the whole span, with no days split off: 26 hours and 30 minutes give 26
// and 30.
std::pair<int, int> HoursAndMinutes(TimeSpan span) {
    return {static_cast<int>(span.Ticks() / TimeSpan::TicksPerHour), NotNegative(span).Minutes()};
}

// 260301: years from 30 on belong to the last century.
DateTime ShortDate(int date) {
    // Its text must have six digits, so there is no year below 2010.
    if (date < 100000 || date > 999999) throw std::out_of_range("not a date: " + std::to_string(date));
    // 260301 gives year 26, then 2603 % 100 = 3 for the month and 1 for the day.
    const int year = date / 10000;
    return DateTime((year < 30 ? 2000 : 1900) + year, date / 100 % 100, date % 100);
}

}  // namespace

// Goes back to the day whose DayOfWeek is 0, so from a day with the value 3 it is three days.
DateTime GameUtils::GetFlooredTime_Week(const DateTime& time) {
    return (time.Date() - TimeSpan::FromDays(static_cast<int>(time.DayOfWeek())))
        .WithKind(DateTimeKind::Unspecified);
}
DateTime GameUtils::GetFlooredTime_Month(const DateTime& time) {
    // From the 17th it goes back 16 days, to the 1st.
    return time.Date() - TimeSpan::FromDays(time.Day() - 1);
}
DateTime GameUtils::GetFlooredGameTime_Week() {
    return GetFlooredTime_Week(GetGameTime());
}
DateTime GameUtils::GetFlooredGameTime_Month() {
    return GetFlooredTime_Month(GetGameTime());
}
// Shifts the start of the game day by the local clock's distance from UTC: nine hours ahead, 0:00
// becomes 9:00.
DateTime GameUtils::GetFlooredGameTime_Day_LocalTime() {
    const DateTime now = TimeUtil::Now();
    return (GetFlooredGameTime_Day() + (now - now.ToUniversalTime())).WithKind(DateTimeKind::Unspecified);
}

// Number of the week within the year, from 1; a new one begins when DayOfWeek is 0. If January 1
// has the value 4, January 3 gives (2 + 4) / 7 + 1 = 1 and January 4 gives (3 + 4) / 7 + 1 = 2.
int GameUtils::GetGameTimeOfWeek() {
    const DateTime now = GetGameTime();
    const int firstDay = static_cast<int>(DateTime(now.Year(), 1, 1).DayOfWeek());
    return (now.DayOfYear() - 1 + firstDay) / 7 + 1;
}

DateTime GameUtils::GetDateParse(std::string_view date) {
    int number = 0;
    const char* const end = date.data() + date.size();
    const auto [stop, error] = std::from_chars(date.data(), end, number);
    // from_chars stops quietly at the first character that is no digit, and it accepts a minus
    // sign. So the end is compared, and "-1234567", which also has eight characters, is refused by
    // its sign.
    if (date.size() != 8 || error != std::errc() || stop != end || number < 0)
        throw std::out_of_range("not a date: \"" + std::string(date) + "\"");
    return GetDateParse(number);
}

// Both bounds are midnights and belong to the period: 260301 to 260303 ends at 0:00 on March 3.
bool GameUtils::CheckIsOnPeriod(const DateTime& date, int date0, int date1) {
    return ShortDate(date0) <= date && date <= ShortDate(date1);
}
bool GameUtils::CheckIsOnPeriod(int date0, int date1) {
    return CheckIsOnPeriod(GetGameTime(), date0, date1);
}
bool GameUtils::CheckIsOnPeriod(const std::vector<int>& dates) {
    // Fewer than two dates make no period, and those after the second are ignored.
    return dates.size() >= 2 && CheckIsOnPeriod(dates[0], dates[1]);
}

std::tuple<int, int, int> GameUtils::GetCompareTimeTuple(std::int64_t timeValueTicks) {
    // Zero ticks count as no time set; taken as a date they would give a hugely negative number of
    // days.
    if (timeValueTicks == 0) return {0, 0, 0};
    const TimeSpan left = Until(DateTime(timeValueTicks));
    return {left.Days(), NotNegative(left).Hours(), NotNegative(left).Minutes()};
}
std::pair<int, int> GameUtils::GetCompareTime(const DateTime& timeValue) {
    return DaysAndHours(Until(timeValue));
}
std::pair<int, int> GameUtils::GetCompareTimeMinutes(const DateTime& timeValue) {
    return HoursAndMinutes(Until(timeValue));
}
// Gives the seconds part alone: with 65 seconds left it is 5, while GetCompareTimeTotalSeconds
// gives 65.
std::int64_t GameUtils::GetCompareTimeSeconds(const DateTime& timeValue) {
    return NotNegative(Until(timeValue)).Seconds();
}
double GameUtils::GetCompareTimeTotalSeconds(const DateTime& timeValue) {
    return NotNegative(Until(timeValue)).TotalSeconds();
}
bool GameUtils::IsBiggerThanGameTime(const DateTime& timeValue) {
    return GetGameTime() < timeValue;
}

std::pair<int, int> GameUtils::GetCompareBeforeTime(const DateTime& timeValue) {
    return DaysAndHours(-Until(timeValue));
}
std::pair<int, int> GameUtils::GetCompareBeforeTimeMinutes(const DateTime& timeValue) {
    return HoursAndMinutes(-Until(timeValue));
}
std::int64_t GameUtils::GetCompareBeforeTimeSeconds(const DateTime& timeValue) {
    return NotNegative(-Until(timeValue)).Seconds();
}
// Not clamped, so a moment still to come gives a negative number. Fractions of a second are cut
// off.
std::int64_t GameUtils::GetCompareBeforeTimeTotalSeconds(const DateTime& timeValue) {
    return -Until(timeValue).Ticks() / TimeSpan::TicksPerSecond;
}

DateTime GameUtils::GetGameTimeAddedSecond(float secValue) {
    return GetGameTime().AddSeconds(secValue);
}
DateTime GameUtils::GetGameTimeAddedHourMinute(std::pair<int, int> hoursAndMinutes) {
    return GetGameTime().AddHours(hoursAndMinutes.first).AddMinutes(hoursAndMinutes.second);
}
DateTime GameUtils::GetGameTimeAddedDayHour(std::pair<int, int> daysAndHours) {
    return GetGameTime().AddDays(daysAndHours.first).AddHours(daysAndHours.second);
}

std::int32_t GameUtils::GetServerTimeMin() {
    return static_cast<std::int32_t>(GetGameTime().Ticks() / TimeSpan::TicksPerMinute);
}
std::int32_t GameUtils::GetServerTimeSec() {
    return static_cast<std::int32_t>(GetGameTime().Ticks() / TimeSpan::TicksPerSecond);
}
std::int64_t GameUtils::GetServerTimeMs() {
    return GetGameTime().Ticks() / TimeSpan::TicksPerMillisecond;
}

// 3599 seconds read 59:59, and 3600 read 01:00:00.
std::string GameUtils::GetTimeString(std::int64_t ticks) {
    const TimeSpan time(ticks);
    return base::Format(ticks >= TimeSpan::TicksPerHour ? "{0:hh':'mm':'ss}" : "{0:mm':'ss}", {time});
}
std::string GameUtils::GetTimeStringFromSecond(std::int64_t sec) {
    return GetTimeString(sec * TimeSpan::TicksPerSecond);
}

// addDays may have a fraction: 1.5 gives noon of the following day.
DateTime TimeUtil::Midnight(const DateTime& date, double addDays) {
    return date.Date().WithKind(DateTimeKind::Unspecified).AddDays(addDays);
}
DateTime TimeUtil::MidnightFromToday(double addDays) {
    return Midnight(Now(), addDays);
}

}  // namespace QX
