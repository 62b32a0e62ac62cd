/*
 * Checks the life of tweens: when they read their start, how they end, and who is told. To makes a
 * linear tween on the value of the one shared thing, and Run moves time on in small steps, so the
 * value at a given moment can be worked out by hand. Tests then kill the tween, destroy its target
 * or let it finish, and look at the value, the callbacks, the waiting coroutines and the number of
 * tweens left.
 */
#include "engine/tween/tween.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

struct Thing : Referable {
    float value = 0;
};

class TweenTest : public testing::Test {
  protected:
    Tween To(float end, float seconds) {
        return NumberTo(
                   *thing, [this] { return thing->value; }, [this](float v) { thing->value = v; }, end,
                   seconds)
            .SetEase(Ease::Linear);
    }
    void Run(double seconds, double step = 0.1) {
        // The 0.5 rounds to the nearest count: 0.3 / 0.1 is slightly less than 3 in floating point
        // and would otherwise give two steps.
        for (int i = 0; i < static_cast<int>(seconds / step + 0.5); ++i) tweens.Update(step, step);
    }
    Tweens tweens;
    std::unique_ptr<Thing> thing = std::make_unique<Thing>();
};

TEST_F(TweenTest, ReadsItsStartAfterTheDelay) {
    To(10, 1).SetDelay(1);
    Run(0.5);
    thing->value = 8;
    Run(1.0);
    // After 1.5 seconds the delay is over and half of the way from 8 to 10 is done. A start read
    // at creation would give 5.
    EXPECT_NEAR(thing->value, 9, 0.01);
    Run(1.0);
    EXPECT_FLOAT_EQ(thing->value, 10);
    EXPECT_EQ(tweens.Count(), 0u);
}

TEST_F(TweenTest, AKilledTweenStaysWhereItIsAndDoesNotComplete) {
    int completed = 0, killed = 0;
    To(10, 1).OnComplete([&] { ++completed; }).OnKill([&] { ++killed; });
    Run(0.5);
    KillTweens(*thing);
    Run(1);
    EXPECT_NEAR(thing->value, 5, 0.01);
    EXPECT_EQ(completed, 0);
    EXPECT_EQ(killed, 1);
}

TEST_F(TweenTest, KillingAtTheEndJumpsAndCompletes) {
    int completed = 0;
    To(10, 1).OnComplete([&] { ++completed; });
    // The empty tag matches a tween whatever its tag is. No time has passed, so the jump and the
    // callback both come from this call.
    KillTweens(*thing, {}, Stop::AtEnd);
    EXPECT_FLOAT_EQ(thing->value, 10);
    EXPECT_EQ(completed, 1);
}

TEST_F(TweenTest, ATagLeavesOtherTweensOfTheTargetAlone) {
    To(10, 1).SetTag("move");
    KillTweens(*thing, "scale");
    EXPECT_EQ(tweens.Count(), 1u);
    Run(1);
    EXPECT_FLOAT_EQ(thing->value, 10);
}

TEST_F(TweenTest, WhoeverWaitsForAKilledTweenGoesOn) {
    int result = -1;
    // Tween and pointer are parameters and not captures, because a coroutine keeps its parameters
    // in its own frame while captures stay in the lambda object.
    auto wait = [](Tween tween, int* result) -> base::Task<> { *result = co_await tween.End(); };
    auto waiting = wait(To(10, 1), &result);
    Run(0.5);
    EXPECT_EQ(result, -1);
    KillTweens(*thing);
    // The waiting coroutine resumes within KillTweens, without another update. 0 stands for a
    // tween that was ended early, 1 for one that completed.
    EXPECT_EQ(result, 0);
}

TEST_F(TweenTest, ATargetThatDiesEndsItsTweenAndReleasesWhoWaits) {
    int result = -1;
    auto wait = [](Tween tween, int* result) -> base::Task<> { *result = co_await tween.End(); };
    auto waiting = wait(To(10, 1), &result);
    Run(0.2);
    // The getter and setter go through this pointer, so the tween has to notice the loss before it
    // calls them again.
    thing.reset();
    Run(0.2);
    EXPECT_EQ(result, 0);
    EXPECT_EQ(tweens.Count(), 0u);
}

TEST_F(TweenTest, WhoWaitsGoesOnAlsoBehindAFailureOrAPause) {
    auto wait = [](Tween tween, int* result) -> base::Task<> { *result = co_await tween.End(); };
    int behindCallback = -1, behindSetter = -1, behindPause = -1;
    Tween failsAtEnd = To(10, 0.1f).OnComplete([] { throw std::runtime_error("callback"); });
    Tween fails = Tween::Value(1, [](float) { throw std::runtime_error("setter"); });
    Tween paused = To(10, 0.1f);
    paused.Pause();
    const auto first = wait(failsAtEnd, &behindCallback), second = wait(fails, &behindSetter),
               third = wait(paused, &behindPause);
    Run(0.2);
    // The tween had reached its end before its callback threw, so it counts as completed; one
    // whose setter throws does not. Neither exception leaves Update.
    EXPECT_EQ(behindCallback, 1);
    EXPECT_EQ(behindSetter, 0);
    EXPECT_EQ(behindPause, -1);
    // A paused tween, too, has to notice that its target is gone, or its waiter would hang
    // forever.
    thing.reset();
    Run(0.1);
    EXPECT_EQ(behindPause, 0);
    EXPECT_EQ(tweens.Count(), 0u);
}

TEST_F(TweenTest, ASequenceRunsItsPartsInOrderAndStartsOver) {
    std::string told;
    Tween::Sequence()
        .Append(To(4, 0.4f))
        .AppendCallback([&] { told += 'a'; })
        .AppendInterval(0.2f)
        .Append(To(0, 0.4f))
        .AppendCallback([&] { told += 'b'; })
        .SetLoops(2);
    // One round lasts 0.4 + 0.2 + 0.4 = 1 second, so 0.5 lies in the interval, after the first
    // callback. The next 1.6 seconds go just past the end of the second round.
    Run(0.5);
    EXPECT_EQ(told, "a");
    EXPECT_FLOAT_EQ(thing->value, 4);
    Run(1.6);
    EXPECT_EQ(told, "abab");
    EXPECT_NEAR(thing->value, 0, 0.001);
}

TEST_F(TweenTest, ThereAndBackEndsAtTheStart) {
    To(10, 1).SetLoops(2, Loop::Yoyo);
    Run(1);
    EXPECT_NEAR(thing->value, 10, 0.01);
    Run(1);
    EXPECT_NEAR(thing->value, 0, 0.01);
}

TEST_F(TweenTest, ACallbackMayEndEverythingAndStartNew) {
    To(1, 0.1f).OnComplete([this] {
        // This ends the five-second tween as well as the one whose callback is running, so the
        // update must cope with its tweens changing under it.
        KillTweens(*thing);
        To(7, 0.1f);
    });
    To(3, 5);
    Run(0.3);
    EXPECT_FLOAT_EQ(thing->value, 7);
    EXPECT_EQ(tweens.Count(), 0u);
}

TEST_F(TweenTest, UnscaledTimeGoesOnWhileTheGameStands) {
    To(10, 1).SetUnscaled();
    // The first argument is game time and the second real time: the game stands still for one
    // second.
    tweens.Update(0, 1);
    EXPECT_FLOAT_EQ(thing->value, 10);
}

}  // namespace
}  // namespace engine
