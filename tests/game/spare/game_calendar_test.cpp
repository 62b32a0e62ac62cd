/*
 * Pins the game's clock to one Wednesday afternoon and checks the calendar arithmetic that reads
 * it: starts of weeks and months, week numbers, event periods, remaining and passed time, and
 * clock faces. Functions called without a time ask the pinned clock, so a case can set it anew
 * first. The fixture returns the clock to the device after each test.
 */
#include "game/spare/game_calendar.h"

#include <gtest/gtest.h>

#include "base/clock.h"

namespace QX {
namespace {

using base::DateTime;

class GameCalendarTest : public testing::Test {
  protected:
    GameCalendarTest() { base::Clock::Set(Now); }
    ~GameCalendarTest() override { base::Clock::UseDevice(); }

    // The clock's later reads are a tick apart: what is compared keeps a distance from whole units.
    const DateTime Now{2026, 3, 4, 15, 30};  // a Wednesday
};

TEST_F(GameCalendarTest, FloorsToWeeksAndMonths) {
    EXPECT_EQ(GameUtils::GetFlooredTime_Week(DateTime(2026, 3, 1, 15)), DateTime(2026, 3, 1));
    // Weeks begin on Sunday, so Saturday 7 March still belongs to 1 March.
    EXPECT_EQ(GameUtils::GetFlooredTime_Week(DateTime(2026, 3, 7, 15)), DateTime(2026, 3, 1));
    EXPECT_EQ(GameUtils::GetFlooredGameTime_Week(), DateTime(2026, 3, 1));
    EXPECT_EQ(GameUtils::GetFlooredGameTime_Month(), DateTime(2026, 3, 1));
    EXPECT_EQ(GameUtils::GetFlooredTime_Month(DateTime(2024, 2, 29, 1)), DateTime(2024, 2, 1));
    EXPECT_EQ(TimeUtil::MidnightFromToday(-4), DateTime(2026, 2, 28));
}

TEST_F(GameCalendarTest, CountsWeeksFromTheOneWithNewYear) {
    // 1 January 2026 is a Thursday: week 1 has three days and Sunday 4 January opens week 2. The
    // 362 days after 3 January fill 51 weeks and begin another, hence 53.
    const std::pair<DateTime, int> cases[] = {{{2026, 1, 3}, 1}, {{2026, 1, 4}, 2}, {{2026, 12, 31}, 53}};
    for (const auto& [day, week] : cases) {
        base::Clock::Set(day);
        EXPECT_EQ(GameUtils::GetGameTimeOfWeek(), week) << day.ToIsoText();
    }
}

TEST_F(GameCalendarTest, APeriodEndsWithTheFirstInstantOfItsLastDay) {
    EXPECT_TRUE(GameUtils::CheckIsOnPeriod(DateTime(2026, 1, 4, 23), 260101, 260105));
    EXPECT_TRUE(GameUtils::CheckIsOnPeriod(DateTime(2026, 1, 5), 260101, 260105));
    EXPECT_FALSE(GameUtils::CheckIsOnPeriod(DateTime(2026, 1, 5, 0, 1), 260101, 260105));
    EXPECT_FALSE(GameUtils::CheckIsOnPeriod(DateTime(2025, 12, 31, 23), 260101, 260105));
    EXPECT_TRUE(GameUtils::CheckIsOnPeriod({300101, 260305}));  // 30 is 1930
    EXPECT_FALSE(GameUtils::CheckIsOnPeriod({260301}));
    for (const int wrong : {90101, 260230, -260101, 20260101})
        EXPECT_THROW(GameUtils::CheckIsOnPeriod(wrong, 260105), std::out_of_range) << wrong;
    EXPECT_EQ(GameUtils::GetDateParse("20260301"), DateTime(2026, 3, 1));
    // Length alone does not decide: the last three have eight characters, but contain dashes, 30
    // February or a sign.
    for (const char* wrong : {"", "2026031", "2026-3-1", "20260230", "-2026030"})
        EXPECT_THROW(GameUtils::GetDateParse(wrong), std::out_of_range) << wrong;
}

TEST_F(GameCalendarTest, TellsWhatRemainsAndWhatHasPassed) {
    // The distance is 2 days, 3 hours, 2 minutes and 5.5 seconds either way.
    const DateTime later = Now.AddHours(51).AddSeconds(125.5), earlier = Now.AddHours(-51).AddSeconds(-125.5);
    EXPECT_EQ(GameUtils::GetCompareTimeTuple(later.Ticks()), std::tuple(2, 3, 2));
    // Once the moment has passed, the leading part keeps its minus sign and the smaller parts
    // become 0.
    EXPECT_EQ(GameUtils::GetCompareTimeTuple(earlier.Ticks()), std::tuple(-2, 0, 0));
    EXPECT_EQ(GameUtils::GetCompareTimeTuple(0), std::tuple(0, 0, 0));
    EXPECT_EQ(GameUtils::GetCompareTimeMinutes(later), std::pair(51, 2));
    EXPECT_EQ(GameUtils::GetCompareTimeMinutes(earlier), std::pair(-51, 0));
    EXPECT_EQ(GameUtils::GetCompareTimeSeconds(later), 5);
    EXPECT_EQ(GameUtils::GetCompareTimeTotalSeconds(earlier), 0);
    EXPECT_EQ(GameUtils::GetCompareBeforeTime(earlier), std::pair(2, 3));
    EXPECT_EQ(GameUtils::GetCompareBeforeTimeMinutes(later), std::pair(-51, 0));
    EXPECT_EQ(GameUtils::GetCompareBeforeTimeSeconds(earlier), 5);
    // Not held at 0 like the remaining total above; the half second is cut towards zero.
    EXPECT_EQ(GameUtils::GetCompareBeforeTimeTotalSeconds(later), -51 * 3600 - 125);
    EXPECT_TRUE(GameUtils::IsBiggerThanGameTime(later));
    EXPECT_FALSE(GameUtils::IsBiggerThanGameTime(earlier));
}

TEST_F(GameCalendarTest, WritesClockFaces) {
    EXPECT_EQ(GameUtils::GetTimeStringFromSecond(65), "01:05");
    EXPECT_EQ(GameUtils::GetTimeStringFromSecond(3600), "01:00:00");
    // Whole days drop out, so 25 hours read as 1.
    EXPECT_EQ(GameUtils::GetTimeStringFromSecond(25 * 3600), "01:00:00");
}

}  // namespace
}  // namespace QX
