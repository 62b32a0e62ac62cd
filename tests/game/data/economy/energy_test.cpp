/*
 * Checks how energy grows with time, is spent and is sold. The tests move the clock with
 * PassMinutes and then let the manager catch up, either by opening a session or by calling
 * FixedTick. They build on one point for every two minutes up to a limit of 100, starting from a
 * new player's full 100.
 */
#include "game/data/save/shop_local.h"
#include "game/data/save/user_data.h"
#include "tests/game/data/economy/economy_test.h"

namespace QX {
namespace {

using testing::Contains;
using testing::ElementsAre;

TEST_F(EconomyTest, TimeAwayGivesEnergyUpToItsLimit) {
    struct Case {
        int energy;
        double minutesAway;
        int expected;
    };
    // Only whole waits count: 5 minutes give 2 points and 1.9 give none. From 97, 11 minutes would
    // make 102 but stop at 100, while 150 is already above the limit and stays. A debt of 2 is
    // paid off in 4 minutes, and a clock set back changes nothing.
    for (const Case& c :
         {Case{10, 5, 12}, Case{10, 1.9, 10}, Case{97, 11, 100}, Case{0, 120, 60}, Case{-2, 4, 0},
          Case{0, 60.0 * 24 * 365, 100}, Case{150, 600, 150}, Case{10, -60, 10}}) {
        auto user = NewPlayer();
        user->Energy.SetValue(c.energy);
        user->LastEnergyChargeTime.SetValue(base::Clock::Now());
        PassMinutes(c.minutesAway);
        GameSession game(std::move(user));
        EXPECT_EQ(game.energy.Energy().Value(), c.expected) << c.energy << " after " << c.minutesAway;
        // Opening the session has already paid for the time away, so a tick at the same moment
        // must add nothing.
        game.energy.FixedTick();
        EXPECT_EQ(game.energy.Energy().Value(), c.expected) << "given twice";
    }
}

TEST_F(EconomyTest, TheFirstPointComesAWholeWaitAfterTheFirstUse) {
    GameSession game(NewPlayer());
    // Half an hour at full energy must not count towards the next point. The wait begins with the
    // use: after 1.5 minutes 30 seconds are left, and 0.5 more bring the point.
    PassMinutes(30);
    EXPECT_TRUE(game.energy.UseEnergy(1));
    PassMinutes(1.5);
    game.energy.FixedTick();
    EXPECT_EQ(game.energy.Energy().Value(), 99);
    EXPECT_NEAR(game.energy.LeftChargeTime().TotalSeconds(), 30, 0.01);
    PassMinutes(0.5);
    game.energy.FixedTick();
    EXPECT_EQ(game.energy.Energy().Value(), 100);
    // At the limit nothing is being waited for, so the time left is exactly zero.
    EXPECT_EQ(game.energy.LeftChargeTime(), base::TimeSpan());
}

TEST_F(EconomyTest, MoreThanTheLimitStaysWhileThePlayerIsThere) {
    GameSession game(NewPlayer());
    game.energy.AddEnergy(50);
    PassMinutes(10);
    game.energy.FixedTick();
    EXPECT_EQ(game.energy.Energy().Value(), 150);
}

TEST_F(EconomyTest, AClockSetBackNeitherGivesNorTakesEnergy) {
    GameSession game(NewPlayer());
    game.energy.UseEnergy(50);
    // An hour back and 61 minutes on make one minute since the use, so no point is due. Another
    // 1.1 minutes complete the wait of two, which shows that the tick in between did not start it
    // anew.
    PassMinutes(-60);
    game.energy.FixedTick();
    PassMinutes(61);
    game.energy.FixedTick();
    EXPECT_EQ(game.energy.Energy().Value(), 50);
    PassMinutes(1.1);
    game.energy.FixedTick();
    EXPECT_EQ(game.energy.Energy().Value(), 51);
}

TEST_F(EconomyTest, AClockThatStoodFarAheadKeepsNoEnergyAway) {
    GameSession game(NewPlayer());
    game.energy.UseEnergy(50);
    // About 347 days back. Such a jump starts the wait again from the new time, so a point comes
    // after 2.1 minutes and not after most of a year.
    PassMinutes(-500'000);
    game.energy.FixedTick();
    EXPECT_EQ(game.energy.Energy().Value(), 50);
    PassMinutes(2.1);
    game.energy.FixedTick();
    EXPECT_EQ(game.energy.Energy().Value(), 51);
}

TEST_F(EconomyTest, TheLastPointPaysAnyPriceAndThenEnergyIsOffered) {
    GameSession game(NewPlayer());
    game.energy.UseEnergy(99);
    // One point is left and the price is 3, which is accepted and leaves -2. Only a balance
    // without any point refuses and offers energy.
    EXPECT_TRUE(game.energy.UseEnergy(3));
    EXPECT_FALSE(game.energy.UseEnergy(1));
    EXPECT_EQ(game.energy.Energy().Value(), -2);
    EXPECT_THAT(game.screen.shown, ElementsAre("BuyEnergy"));
    // Four minutes bring the energy from -2 up to 0; reaching 0 this way must not log the event a
    // second time.
    PassMinutes(4);
    game.energy.FixedTick();
    EXPECT_THAT(game.events.logged, Contains("energy_0 1").Times(1));
}

TEST_F(EconomyTest, ABoosterHalvesTheWaitUntilItEnds) {
    auto user = NewPlayer();
    user->Shop->AddDailyPurchase("Energy", "EnergyBooster_0");
    user->Energy.SetValue(10);
    user->LastEnergyChargeTime.SetValue(base::Clock::Now());
    // With the booster a point takes one minute, so ten minutes lift 10 to 20, and the 80 points
    // still missing take 80 minutes.
    PassMinutes(10);
    EXPECT_TRUE(user->Shop->CheckEnergyBooster());
    GameSession game(std::move(user));
    EXPECT_EQ(game.energy.Energy().Value(), 20);
    EXPECT_NEAR((game.energy.FullChargeTime() - base::Clock::Now()).TotalMinutes(), 80, 0.01);
    // A day later the booster has run out, and the wait after the next use is two minutes again.
    PassMinutes(24 * 60);
    game.energy.FixedTick();
    game.energy.UseEnergy(1);
    EXPECT_NEAR(game.energy.LeftChargeTime().TotalMinutes(), 2, 0.01);
}

// An hour is an hour, also when the clock face jumps.
TEST_F(EconomyTest, SummerTimeGivesAndTakesNoEnergy) {
    setenv("TZ", "Europe/Berlin", 1);
    // The C library takes up a changed TZ only when tzset is called.
    tzset();
    // Berlin changes its clocks at 01:00 UTC on both days, so the hour from 00:30 crosses the
    // change. The third start lies within the local hour that comes twice.
    for (const char* start : {"2026-03-29T00:30:00Z", "2026-10-25T00:30:00Z", "2026-10-25T01:10:00Z"}) {
        SCOPED_TRACE(start);
        base::Clock::Set(*base::DateTime::FromIsoText(start));
        GameSession game(NewPlayer());
        game.energy.UseEnergy(90);
        PassMinutes(60);
        // Before the tick the wait is long overdue: 2 minutes less the 60 that passed gives -58.
        EXPECT_NEAR(game.energy.LeftChargeTime().TotalMinutes(), 2 - 60, 0.01);
        game.energy.FixedTick();
        EXPECT_EQ(game.energy.Energy().Value(), 10 + 30);
    }
    // The zone belongs to the whole process and must not reach the tests that follow.
    unsetenv("TZ");
    tzset();
}

}  // namespace
}  // namespace QX
