/*
 * Checks dates across device time zones, at the ends of the calendar and under a clock that tests
 * can set. Texts are written in one zone and read in another, so an instant must survive while its
 * wall time changes. Wrong texts must give no value rather than a near one.
 */
#include "base/date_time.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <ctime>

#include "base/clock.h"

namespace {

using namespace base;

// tzset makes the C library take up the changed TZ. The destructor removes the variable, so that a
// zone does not reach later tests.
class DeviceZone {
  public:
    explicit DeviceZone(const char* zone) { Use(zone); }
    ~DeviceZone() {
        unsetenv("TZ");
        tzset();
    }
    void Use(const char* zone) {
        setenv("TZ", zone, 1);
        tzset();
    }
};

TEST(DateTime, KeepsTheInstantFromOneDeviceToAnother) {
    // POSIX zones count westward: KST-9 lies nine hours east of UTC.
    DeviceZone zone("KST-9");
    // 1,200,000 ticks of 100 ns are 0.12 s.
    const DateTime seoul = DateTime(2026, 3, 1, 9, 30, 5, DateTimeKind::Local) + TimeSpan(1'200'000);
    EXPECT_EQ(seoul.ToIsoText(), "2026-03-01T09:30:05.12+09:00");
    zone.Use("CET-1CEST,M3.5.0,M10.5.0/3");
    const DateTime berlin = DateTime::FromIsoText("2026-03-01T09:30:05.12+09:00").value();
    // 09:30 at +09:00 is 00:30 UTC, hence 01:30 here and 19:30 of the day before in EST5.
    EXPECT_EQ(berlin.ToIsoText(), "2026-03-01T01:30:05.12+01:00");
    EXPECT_EQ(DateTime(2026, 7, 1, 0, 0, 0, DateTimeKind::Local).ToIsoText(), "2026-07-01T00:00:00+02:00");
    EXPECT_EQ(DateTime(2026, 7, 1, 0, 0, 0, DateTimeKind::Local).ToUniversalTime(),
              DateTime(2026, 6, 30, 22));
    zone.Use("EST5");
    const DateTime newYork = DateTime::FromIsoText("2026-03-01T01:30:05.12+01:00").value();
    EXPECT_EQ(newYork.ToIsoText(), "2026-02-28T19:30:05.12-05:00");
    EXPECT_EQ(DateTime::FromIsoText("2026-02-28T19:30:05.12-05:00"), newYork);
}

TEST(DateTime, NeverSurvivesEastAndWestOfUtc) {
    // The first moment has no room for an offset: at +09:00 its UTC time would lie before year 1.
    for (const char* name : {"KST-9", "EST5", "UTC0"}) {
        DeviceZone zone(name);
        for (const DateTimeKind kind : {DateTimeKind::Unspecified, DateTimeKind::Local, DateTimeKind::Utc})
            EXPECT_EQ(DateTime::FromIsoText(DateTime::MinValue().WithKind(kind).ToIsoText()), DateTime());
    }
}

TEST(DateTime, RefusesWhatIsNoDate) {
    for (const char* text : {"", "2026-13-01T00:00:00", "2026-02-29T00:00:00", "2026-01-01T24:00:00",
                             "2026-01-01T00:00:00+9", "2026-01-01 00:00:00", "2026-01-01T00:00:00.", "12"})
        EXPECT_FALSE(DateTime::FromIsoText(text)) << text;
    EXPECT_EQ(DateTime::FromIsoText("2024-02-29T01:02:03.1234567Z")->Ticks() % 10'000'000, 1'234'567);
}

TEST(DateTime, KnowsTheCalendar) {
    const DateTime day(2024, 12, 31, 23, 59, 59);
    EXPECT_EQ(day.DayOfWeek(), DayOfWeek::Tuesday);
    EXPECT_EQ(day.DayOfYear(), 366);
    EXPECT_EQ(day.AddSeconds(1), DateTime(2025, 1, 1));
    EXPECT_EQ(DateTime::MinValue().AddDays(-1), DateTime::MinValue());
    // Far beyond the range of ticks, so it must be limited, not converted.
    EXPECT_EQ(DateTime(9999, 12, 31).AddDays(1e300), DateTime::MaxValue());
}

TEST(Clock, NeverGivesOneMomentTwiceAndFollowsADeviceSetBack) {
    Clock::Set(DateTime(2026, 1, 1));
    const DateTime first = Clock::Now();
    EXPECT_EQ(first, DateTime(2026, 1, 1));
    EXPECT_LT(first, Clock::Now());
    // Setting the clock back outweighs the rule that readings rise.
    Clock::Advance(TimeSpan::FromHours(-2));
    EXPECT_LT(Clock::Now(), first);
    Clock::UseDevice();
    EXPECT_LT(Clock::UtcNow(), Clock::UtcNow());
}

}  // namespace
