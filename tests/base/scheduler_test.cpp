/*
 * Drives the scheduler by hand and checks when, and in which order, waiting callbacks run. A frame
 * can be run in parts, with BeginFrame to move the clocks, RunUpdate for frames and timers and
 * RunEndOfFrame for its end, or in one go with RunFrame. Callbacks leave a mark in told, so one
 * text shows both what ran and in what order.
 */
#include "base/scheduler.h"

#include <gtest/gtest.h>

#include <string>

namespace base {
namespace {

class Frames : public testing::Test {
  protected:
    std::function<void()> Writes(const char* mark) {
        // Keeps the bare pointer, so a mark has to be a literal or something else that lives as
        // long as the callback.
        return [this, mark] { told += mark; };
    }

    Scheduler scheduler;
    std::string told;
    SubscriptionBag bag;
};

TEST_F(Frames, EveryWaitCostsAFrame) {
    scheduler.BeginFrame(1, 1);
    bag += scheduler.NextFrame(Writes("next "));  // started by the input of this frame
    bag += scheduler.After(0, TimeKind::Scaled, Writes("timer "));
    // Even a delay of 0 or below does not run in the frame that started it, so no callback runs
    // before its caller has stored the subscription.
    bag += scheduler.After(-3, TimeKind::Unscaled, Writes("past "));
    scheduler.RunUpdate();
    EXPECT_EQ(told, "");
    bag += scheduler.EndOfFrame([this] {
        told += "end ";
        // Asked for while the end of the frame runs, so it belongs to the end of the next one;
        // otherwise a callback that renews itself would never let the frame finish.
        bag += scheduler.EndOfFrame(Writes("later end "));
    });
    scheduler.RunEndOfFrame();
    EXPECT_EQ(told, "end ");
    scheduler.RunFrame(0.1);
    EXPECT_EQ(told, "end next timer past later end ");
}

TEST_F(Frames, EqualDelaysEndInOneFrameInTheOrderOfTheirStart) {
    // Leaves the clock at a sum of rounded tenths, so equal delays are tried from a start that is
    // not a round number.
    for (int i = 0; i < 7; ++i) scheduler.RunFrame(0.1);
    bag += scheduler.After(0.3, TimeKind::Scaled, Writes("a"));
    bag += scheduler.After(0.2, TimeKind::Scaled, Writes("first "));
    bag += scheduler.After(0.3, TimeKind::Scaled, Writes("b"));
    Subscription dropped = scheduler.After(0.3, TimeKind::Scaled, Writes("never"));
    bag += scheduler.After(0.3, TimeKind::Scaled, [&] {
        told += "c";
        dropped.End();
    });
    Subscription ended = scheduler.After(0.31, TimeKind::Scaled, Writes("never"));
    // Both are due within the one long frame, but 0.305 comes before 0.31, so the later one must
    // be looked at again before it is called.
    bag += scheduler.After(0.305, TimeKind::Scaled, [&] { ended.End(); });
    dropped.End();
    scheduler.RunFrame(1);
    EXPECT_EQ(told, "first abc");
}

TEST_F(Frames, ScaledTimeStandsStillWhileUnscaledRuns) {
    bag += scheduler.After(1, TimeKind::Scaled, Writes("scaled"));
    bag += scheduler.After(1, TimeKind::Unscaled, Writes("unscaled "));
    // The first number moves the scaled clock, the second the unscaled one.
    scheduler.BeginFrame(0, 2);
    scheduler.RunUpdate();
    EXPECT_EQ(told, "unscaled ");
    // A wait of many days is not cut by a small counter.
    bag += scheduler.After(60.0 * 86400, TimeKind::Unscaled, Writes("too early"));
    // In milliseconds 60 days are 5,184,000,000, more than 32 bits hold. Cut to 32 bits they would
    // be 889,032,704, about ten days, and the wait would end here.
    scheduler.BeginFrame(2, 59.0 * 86400);
    scheduler.RunUpdate();
    EXPECT_EQ(told, "unscaled scaled");
}

TEST_F(Frames, RepeatingCatchesUpOncePerFrameAndStopsWithinItsOwnCall) {
    int calls = 0;
    Subscription repeating = scheduler.Every(1, TimeKind::Scaled, [&] {
        if (++calls == 4) repeating.End();
    });
    // Calls are due at 1, 2 and 3 by now, but a frame makes one of them. The others follow in the
    // next two frames, and the fourth waits for its own time.
    scheduler.RunFrame(3.5);
    EXPECT_EQ(calls, 1);
    for (int i = 0; i < 5; ++i) scheduler.RunFrame(0.1);
    EXPECT_EQ(calls, 4);  // 3 late ones, and the one due at 4
}

TEST_F(Frames, FixedStepsRunTickersBeforeThoseWhoWaitedForOne) {
    // Started first and still called last in the step, since the tickers have precedence.
    bag += scheduler.NextFixedStep(Writes("once "));
    bag += scheduler.EveryFixedStep(Writes("a "));
    bag += scheduler.EveryFixedStep([] { throw std::runtime_error("a broken tick"); });
    bag += scheduler.EveryFixedStep(Writes("b "));
    scheduler.RunFixedStep();
    scheduler.RunFixedStep();
    EXPECT_EQ(told, "a b once a b ");
}

TEST_F(Frames, MayEndBeforeWhatWaitsOnIt) {
    Subscription left;
    {
        Scheduler inner;
        EXPECT_EQ(&Scheduler::Current(), &inner);
        // Outlives its scheduler on purpose: it must then turn empty instead of reaching for what
        // is gone.
        left = inner.NextFrame(Writes("never"));
    }
    EXPECT_EQ(&Scheduler::Current(), &scheduler);
    EXPECT_FALSE(left);
}

}  // namespace
}  // namespace base
