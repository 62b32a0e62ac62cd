#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace base {

// A signed length of time in ticks of 100 nanoseconds.
class TimeSpan {
  public:
    static constexpr std::int64_t TicksPerMillisecond = 10'000;
    static constexpr std::int64_t TicksPerSecond = 10'000'000;
    static constexpr std::int64_t TicksPerMinute = 60 * TicksPerSecond;
    static constexpr std::int64_t TicksPerHour = 60 * TicksPerMinute;
    static constexpr std::int64_t TicksPerDay = 24 * TicksPerHour;

    constexpr TimeSpan() = default;
    constexpr explicit TimeSpan(std::int64_t ticks) : ticks_(ticks) {}
    // Fractions count; the result is rounded to the nearest millisecond.
    static TimeSpan FromDays(double days) { return FromUnits(days, TicksPerDay); }
    static TimeSpan FromHours(double hours) { return FromUnits(hours, TicksPerHour); }
    static TimeSpan FromMinutes(double minutes) { return FromUnits(minutes, TicksPerMinute); }
    static TimeSpan FromSeconds(double seconds) { return FromUnits(seconds, TicksPerSecond); }

    constexpr std::int64_t Ticks() const { return ticks_; }
    // The parts of a clock face, each below the next larger unit; all negative for a negative span.
    constexpr int Days() const { return static_cast<int>(ticks_ / TicksPerDay); }
    constexpr int Hours() const { return static_cast<int>(ticks_ / TicksPerHour % 24); }
    constexpr int Minutes() const { return static_cast<int>(ticks_ / TicksPerMinute % 60); }
    constexpr int Seconds() const { return static_cast<int>(ticks_ / TicksPerSecond % 60); }
    // The whole span in one unit, with fraction.
    constexpr double TotalDays() const { return Total(TicksPerDay); }
    constexpr double TotalHours() const { return Total(TicksPerHour); }
    constexpr double TotalMinutes() const { return Total(TicksPerMinute); }
    constexpr double TotalSeconds() const { return Total(TicksPerSecond); }
    constexpr double TotalMilliseconds() const { return Total(TicksPerMillisecond); }

    constexpr auto operator<=>(const TimeSpan&) const = default;
    constexpr TimeSpan operator-() const { return TimeSpan(-ticks_); }
    constexpr TimeSpan operator+(TimeSpan other) const { return TimeSpan(ticks_ + other.ticks_); }
    constexpr TimeSpan operator-(TimeSpan other) const { return TimeSpan(ticks_ - other.ticks_); }

  private:
    static TimeSpan FromUnits(double count, std::int64_t ticksPerUnit);
    constexpr double Total(std::int64_t ticksPerUnit) const {
        return static_cast<double>(ticks_) / static_cast<double>(ticksPerUnit);
    }

    std::int64_t ticks_ = 0;
};

enum class DateTimeKind { Unspecified, Utc, Local };
enum class DayOfWeek { Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday };

// A moment on the calendar: ticks of 100 nanoseconds since the start of year 1, and whose clock showed them.
// Comparing looks at the ticks alone: compare only times of the same kind. Sums stop at the first and the
// last moment that a date can name. A local time that came from an instant remembers which one: when clocks
// are set back in autumn, one hour shows the same faces twice.
class DateTime {
  public:
    constexpr DateTime() = default;  // the minimum, which the game reads as "never"
    constexpr explicit DateTime(std::int64_t ticks, DateTimeKind kind = DateTimeKind::Unspecified)
        : ticks_(ticks), kind_(kind) {}
    // Throws std::out_of_range for a day or time that no calendar has.
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0,
             DateTimeKind kind = DateTimeKind::Unspecified);
    static DateTime MinValue() { return DateTime(); }
    static DateTime MaxValue() { return DateTime(MaxTicks); }

    std::int64_t Ticks() const { return ticks_; }
    DateTimeKind Kind() const { return kind_; }
    DateTime WithKind(DateTimeKind kind) const { return DateTime(ticks_, kind); }

    int Year() const;
    int Month() const;
    int Day() const;
    int Hour() const { return TimeOfDay().Hours(); }
    int Minute() const { return TimeOfDay().Minutes(); }
    int Second() const { return TimeOfDay().Seconds(); }
    int DayOfYear() const;
    base::DayOfWeek DayOfWeek() const;
    DateTime Date() const { return DateTime(ticks_ - ticks_ % TimeSpan::TicksPerDay, kind_); }
    TimeSpan TimeOfDay() const { return TimeSpan(ticks_ % TimeSpan::TicksPerDay); }

    DateTime AddDays(double days) const { return *this + TimeSpan::FromDays(days); }
    DateTime AddHours(double hours) const { return *this + TimeSpan::FromHours(hours); }
    DateTime AddMinutes(double minutes) const { return *this + TimeSpan::FromMinutes(minutes); }
    DateTime AddSeconds(double seconds) const { return *this + TimeSpan::FromSeconds(seconds); }

    // The same instant on the other clock. A time of unspecified kind is taken as the clock's opposite:
    // as local by ToUniversalTime, as UTC by ToLocalTime.
    DateTime ToUniversalTime() const;
    DateTime ToLocalTime() const;

    // 2026-03-01T09:30:00.5+09:00: offset for local times, Z for UTC, nothing for unspecified ones.
    std::string ToIsoText() const;
    // Reads that form. An offset yields the same instant as a local time; nothing when the text is no date.
    static std::optional<DateTime> FromIsoText(std::string_view text);

    friend constexpr bool operator==(const DateTime& a, const DateTime& b) { return a.ticks_ == b.ticks_; }
    friend constexpr auto operator<=>(const DateTime& a, const DateTime& b) { return a.ticks_ <=> b.ticks_; }
    friend DateTime operator+(const DateTime& time, TimeSpan span);
    friend DateTime operator-(const DateTime& time, TimeSpan span) { return time + -span; }
    friend constexpr TimeSpan operator-(const DateTime& a, const DateTime& b) {
        return TimeSpan(a.ticks_ - b.ticks_);
    }

  private:
    static constexpr std::int64_t MaxTicks = 3'155'378'975'999'999'999;  // the last tick of year 9999

    static constexpr std::int16_t UnknownOffset = INT16_MIN;
    std::int64_t Offset() const;  // of a local time from UTC, in ticks

    std::int64_t ticks_ = 0;
    DateTimeKind kind_ = DateTimeKind::Unspecified;
    std::int16_t offsetMinutes_ = UnknownOffset;
};

}  // namespace base
