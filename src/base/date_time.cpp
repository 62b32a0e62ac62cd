/*
 * Converts between ticks since 0001-01-01, calendar parts, local time and ISO text. Calendar work
 * is done in days counted from 1970, the standard library's origin. Local time rests on the
 * system's offset for a moment, in whole minutes: ToLocalTime stores it with its result, and other
 * local values look it up when needed. Text is consumed from left to right by a scanner, and a
 * mismatch yields an empty optional, while the constructor throws for impossible dates.
 */
#include "base/date_time.h"

#include <algorithm>
#include <charconv>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <ctime>
#include <stdexcept>

namespace base {

namespace {

constexpr std::int64_t DaysToUnixEpoch = 719'162;  // from 0001-01-01 to 1970-01-01

std::chrono::year_month_day CalendarDay(std::int64_t ticks) {
    // Day 719162 becomes 0, which the library reads as 1970-01-01; earlier days become negative.
    const std::int64_t days = ticks / TimeSpan::TicksPerDay - DaysToUnixEpoch;
    return std::chrono::sys_days(std::chrono::days(days));
}

// The device's distance from UTC at a moment given in UTC ticks.
std::int64_t OffsetAtUtc(std::int64_t utcTicks) {
    const std::int64_t seconds = utcTicks / TimeSpan::TicksPerSecond - DaysToUnixEpoch * 86'400;
    const std::time_t moment = static_cast<std::time_t>(seconds);
    std::tm local{};
    // When the system cannot convert the moment, local time is taken to equal UTC.
    if (localtime_r(&moment, &local) == nullptr) return 0;
    // Old local mean times have odd seconds, which no written offset can show.
    return local.tm_gmtoff / 60 * TimeSpan::TicksPerMinute;
}

// The same for a moment on the local clock: the first guess may lie on the other side of a clock change.
std::int64_t OffsetAtLocal(std::int64_t localTicks) {
    // Take a zone that goes from +1 to +2 at 01:00 UTC. Local 01:30 that day, read as UTC, first
    // gives +2; taking that off leads to 23:30 the day before, where the right offset, +1, is
    // found.
    return OffsetAtUtc(localTicks - OffsetAtUtc(localTicks));
}

// Walks along a text of digits and marks.
class Scanner {
  public:
    explicit Scanner(std::string_view text) : rest_(text) {}

    bool Done() const { return rest_.empty(); }
    // The zero character stands for the end, so Take and the digit loop need no length check of
    // their own.
    char Peek() const { return rest_.empty() ? '\0' : rest_.front(); }
    bool Take(char expected) {
        if (Peek() != expected) return false;
        rest_.remove_prefix(1);
        return true;
    }
    bool Number(std::size_t digits, int& value) {
        if (rest_.size() < digits) return false;
        const char* end = rest_.data() + digits;
        const auto [stop, error] = std::from_chars(rest_.data(), end, value);
        // Exactly the asked number of digits must be there: "12:4" stops early, and "-123" is
        // turned down because from_chars accepts a minus sign. Nothing is consumed on failure.
        if (error != std::errc() || stop != end || value < 0) return false;
        rest_.remove_prefix(digits);
        return true;
    }
    // Digits after the point, as ticks; more than seven are read and dropped.
    bool Fraction(std::int64_t& ticks) {
        std::int64_t unit = TimeSpan::TicksPerSecond;
        std::size_t count = 0;
        for (; Peek() >= '0' && Peek() <= '9'; ++count) {
            // For "25" this adds 2 x 1,000,000 and 5 x 100,000, together 2,500,000 ticks. From the
            // eighth digit on the unit is 0 and adds nothing.
            unit /= 10;
            ticks += (Peek() - '0') * unit;
            rest_.remove_prefix(1);
        }
        return count > 0;
    }

  private:
    std::string_view rest_;
};

// Reads a date with an optional time and fraction, and leaves what follows, such as the zone, to
// the caller.
std::optional<std::int64_t> ScanTicks(Scanner& scan) {
    int year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0;
    const bool dated = scan.Number(4, year) && scan.Take('-') && scan.Number(2, month) && scan.Take('-') &&
                       scan.Number(2, day);
    if (!dated) return std::nullopt;
    if (scan.Take('T')) {
        const bool timed = scan.Number(2, hour) && scan.Take(':') && scan.Number(2, minute) &&
                           scan.Take(':') && scan.Number(2, second);
        if (!timed) return std::nullopt;
    }
    std::int64_t fraction = 0;
    if (scan.Take('.') && !scan.Fraction(fraction)) return std::nullopt;
    // The scanner checks only the shape; a date such as 2023-02-30 is found out by the
    // constructor, whose exception becomes an empty result here.
    try {
        return DateTime(year, month, day, hour, minute, second).Ticks() + fraction;
    } catch (const std::out_of_range&) {
        return std::nullopt;
    }
}

std::string OffsetText(std::int64_t offset) {
    // The sign is written apart from the amount, so that minus 30 minutes gives "-00:30" although
    // its hour is 0.
    const std::int64_t minutes = std::abs(offset) / TimeSpan::TicksPerMinute;
    char text[16];
    std::snprintf(text, sizeof text, "%c%02d:%02d", offset < 0 ? '-' : '+',
                  static_cast<int>(minutes / 60 % 100), static_cast<int>(minutes % 60));
    return text;
}

}  // namespace

TimeSpan TimeSpan::FromUnits(double count, std::int64_t ticksPerUnit) {
    // Rounds to whole milliseconds: 1.0006 seconds become 1001. The unit must be a multiple of a
    // millisecond, since the division drops the rest.
    const double milliseconds = std::round(count * static_cast<double>(ticksPerUnit / TicksPerMillisecond));
    // Twice the calendar's length: enough for every sum, and far from overflow.
    constexpr double Most = 6.4e14;
    // Tested first because clamp lets NaN through, and converting that to an integer is undefined.
    if (std::isnan(milliseconds)) return TimeSpan();
    return TimeSpan(static_cast<std::int64_t>(std::clamp(milliseconds, -Most, Most)) * TicksPerMillisecond);
}

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, DateTimeKind kind)
    : kind_(kind) {
    const std::chrono::year_month_day date{std::chrono::year(year), std::chrono::month(month),
                                           std::chrono::day(day)};
    const bool timed = hour >= 0 && hour < 24 && minute >= 0 && minute < 60 && second >= 0 && second < 60;
    // The year is checked separately, as the library's own calendar reaches beyond 1 to 9999; ok()
    // compares the day with the length of its month. A leap second, 60, is refused.
    if (year < 1 || year > 9999 || !date.ok() || !timed) throw std::out_of_range("no such date or time");
    const std::int64_t days = std::chrono::sys_days(date).time_since_epoch().count() + DaysToUnixEpoch;
    ticks_ = days * TimeSpan::TicksPerDay + hour * TimeSpan::TicksPerHour +
             minute * TimeSpan::TicksPerMinute + second * TimeSpan::TicksPerSecond;
}

int DateTime::Year() const {
    return static_cast<int>(CalendarDay(ticks_).year());
}
int DateTime::Month() const {
    return static_cast<int>(static_cast<unsigned>(CalendarDay(ticks_).month()));
}
int DateTime::Day() const {
    return static_cast<int>(static_cast<unsigned>(CalendarDay(ticks_).day()));
}

int DateTime::DayOfYear() const {
    return (Date() - DateTime(Year(), 1, 1)).Days() + 1;
}

base::DayOfWeek DateTime::DayOfWeek() const {
    // Sunday is 0, hence the shift by one: for 1970-01-01, 719163 % 7 is 4, a Thursday.
    return static_cast<base::DayOfWeek>((ticks_ / TimeSpan::TicksPerDay + 1) % 7);  // day 0 was a Monday
}

DateTime operator+(const DateTime& time, TimeSpan span) {
    // Comparing with the room left avoids a sum that overflows. Results stop at either end of the
    // calendar, and they take over the kind but not a stored offset.
    const std::int64_t room = DateTime::MaxTicks - time.ticks_;
    if (span.Ticks() > room) return DateTime(DateTime::MaxTicks, time.kind_);
    return DateTime(std::max<std::int64_t>(0, time.ticks_ + span.Ticks()), time.kind_);
}

DateTime DateTime::ToUniversalTime() const {
    // Any kind but Utc is read as local time here, whereas ToLocalTime reads any kind but Local as
    // UTC.
    if (kind_ == DateTimeKind::Utc) return *this;
    return (*this - TimeSpan(Offset())).WithKind(DateTimeKind::Utc);
}

DateTime DateTime::ToLocalTime() const {
    if (kind_ == DateTimeKind::Local) return *this;
    const std::int64_t offset = OffsetAtUtc(ticks_);
    DateTime local = (*this + TimeSpan(offset)).WithKind(DateTimeKind::Local);
    // Keeping the offset makes the way back exact: in the hour that a clock change repeats, the
    // local time alone fits two moments.
    local.offsetMinutes_ = static_cast<std::int16_t>(offset / TimeSpan::TicksPerMinute);
    return local;
}

std::int64_t DateTime::Offset() const {
    return offsetMinutes_ == UnknownOffset ? OffsetAtLocal(ticks_)
                                           : offsetMinutes_ * TimeSpan::TicksPerMinute;
}

std::string DateTime::ToIsoText() const {
    const std::chrono::year_month_day date = CalendarDay(ticks_);
    char buffer[48];
    std::snprintf(buffer, sizeof buffer, "%04d-%02u-%02uT%02d:%02d:%02d", static_cast<int>(date.year()),
                  static_cast<unsigned>(date.month()), static_cast<unsigned>(date.day()), Hour(), Minute(),
                  Second());
    std::string text = buffer;
    if (const int fraction = static_cast<int>(ticks_ % TimeSpan::TicksPerSecond); fraction != 0) {
        std::snprintf(buffer, sizeof buffer, ".%07d", fraction);
        text += buffer;
        // Trailing zeros go, so 2,500,000 ticks are written as ".25". The fraction is not 0 here,
        // so a digit always remains after the point.
        text.erase(text.find_last_not_of('0') + 1);
    }
    if (kind_ == DateTimeKind::Utc) text += 'Z';
    // The minimum stands for "never": with an offset it would be another moment on a device further east.
    if (kind_ == DateTimeKind::Local && ticks_ != 0) text += OffsetText(Offset());
    return text;
}

std::optional<DateTime> DateTime::FromIsoText(std::string_view text) {
    Scanner scan(text);
    const std::optional<std::int64_t> ticks = ScanTicks(scan);
    if (!ticks) return std::nullopt;
    // Text without a zone gets no kind. Tick 0 returns here whatever offset follows, to match
    // ToIsoText, which writes none for it.
    if (scan.Done() || *ticks == 0) return DateTime(*ticks);
    if (scan.Take('Z'))
        return scan.Done() ? std::optional(DateTime(*ticks, DateTimeKind::Utc)) : std::nullopt;

    const int sign = scan.Take('-') ? -1 : 1;
    if (sign == 1 && !scan.Take('+')) return std::nullopt;
    int hours = 0, minutes = 0;
    if (!scan.Number(2, hours) || !scan.Take(':') || !scan.Number(2, minutes) || !scan.Done())
        return std::nullopt;
    const TimeSpan offset(sign * (hours * TimeSpan::TicksPerHour + minutes * TimeSpan::TicksPerMinute));
    // The offset is taken off to reach UTC, so 12:00+02:00 is 10:00 UTC. The result is then in the
    // device's zone, not in the one that was written.
    return (DateTime(*ticks, DateTimeKind::Utc) - offset).ToLocalTime();
}

}  // namespace base
