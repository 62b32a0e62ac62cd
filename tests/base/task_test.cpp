/*
 * Checks coroutine tasks: when they run, who gets their failures and what happens when their Life
 * ends. A task runs from its call to its first real wait, then goes on when the scheduler runs a
 * frame or something else it awaits is ready. Start hands it to a Life, whose end destroys waiting
 * tasks together with their local variables. The tasks write into told, and Lock adds the moment
 * at which their locals are released.
 */
#include "base/task.h"

#include <gtest/gtest.h>

#include <memory>
#include <optional>
#include <string>

#include "base/log.h"
#include "base/reactive.h"

namespace base {
namespace {

std::string told;

struct Lock {
    explicit Lock(std::string mark) : name(std::move(mark)) {}
    ~Lock() { told += "~" + name + " "; }
    std::string name;
};

class Tasks : public testing::Test {
  protected:
    // The text is shared by the tests, so each one has to start with it empty.
    void SetUp() override { told.clear(); }
    void RunFrames(int count) {
        for (int i = 0; i < count; ++i) scheduler.RunFrame(0.25);
    }

    Scheduler scheduler;
    // Optional, so that a test, or a task through a pointer, can end it early. It stands after the
    // scheduler and is therefore destroyed before it.
    std::optional<Life> life{std::in_place};
};

Task<int> Number(int value, bool waits) {
    if (waits) co_await NextFrame();
    co_return value;
}

// Takes the name by value: the copy lives in the task, while a reference to the caller's temporary
// would be dead after the first wait.
Task<> Steps(std::string name) {
    const Lock lock(name);
    told += name + "1 ";
    co_await NextFrame();
    told += name + "2 ";
    co_await Delay(0.5);
    told += name + "3 ";
}

TEST_F(Tasks, RunAtOnceToTheirFirstWaitAndThenFrameByFrame) {
    Start(*life, Steps("a"));
    EXPECT_EQ(told, "a1 ");
    RunFrames(1);
    EXPECT_EQ(told, "a1 a2 ");
    // The delay of 0.5 began in the first frame, so it takes two more frames of 0.25.
    RunFrames(2);
    EXPECT_EQ(told, "a1 a2 a3 ~a ");
    EXPECT_EQ(life->RunningTasks(), 0);
}

TEST_F(Tasks, TheEndOfALifeDestroysWhatWaitsAndReleasesItsLocks) {
    Start(*life, Steps("a"));
    Start(*life, Steps("b"));
    // Ends the tasks but leaves the Life usable, as the start of "c" shows. After End a new task
    // gets no further than its first wait: "d1 ~d".
    life->CancelAll();
    EXPECT_EQ(told, "a1 b1 ~a ~b ");
    Start(*life, Steps("c"));
    life->End();
    Start(*life, Steps("d"));
    RunFrames(5);
    EXPECT_EQ(told, "a1 b1 ~a ~b c1 ~c d1 ~d ");
}

Task<> EndsItsOwnLife(std::optional<Life>* life) {
    const Lock lock("inner");
    co_await NextFrame();
    // The task that calls this is running and cannot be destroyed yet. The outer one only waits
    // and goes at once; this one runs on to its next wait and is destroyed there, which gives
    // "~outer runs on ~inner".
    life->reset();
    told += "runs on ";
    co_await NextFrame();
    told += "never ";
}

Task<> AwaitsInner(std::optional<Life>* life) {
    const Lock lock("outer");
    co_await EndsItsOwnLife(life);
    told += "never ";
}

TEST_F(Tasks, ATaskMayEndItsOwnLife) {
    Start(*life, AwaitsInner(&life));
    RunFrames(3);
    EXPECT_EQ(told, "~outer runs on ~inner ");
}

Task<> EndsItsOwnLifeAtOnce(std::optional<Life>* life) {
    const Lock lock("outer");
    co_await NextFrame();
    life->reset();
    // The next co_await is where a doomed task stops, even if there is nothing to wait for.
    co_await Number(1, false);  // is done already, and still no reason to go on
    told += "never ";
}

TEST_F(Tasks, ADoomedTaskDoesNotGetPastAFinishedOne) {
    Start(*life, EndsItsOwnLifeAtOnce(&life));
    RunFrames(3);
    EXPECT_EQ(told, "~outer ");
}

struct Wakes {
    Completion<> other;
    // Runs while the task is being destroyed, and so wakes another task in the middle of the end
    // of their Life.
    ~Wakes() { other.Set(); }
};

Task<> WakesAtItsEnd(Completion<> other) {
    const Wakes wakes{other};
    co_await Delay(100);
}

Task<> Sleeps(Completion<> alarm) {
    const Lock lock("sleeper");
    co_await alarm;
    told += "never ";
}

Task<> AwaitsSleeper(Completion<> alarm) {
    co_await Sleeps(alarm);
}

TEST_F(Tasks, ATaskOfAnEndingLifeIsNotWokenByTheEndOfAnother) {
    const Completion<> alarm;
    // Started first because tasks are destroyed in the order of their start: the alarm goes off
    // while the sleeper still waits for it. The sleeper is awaited by a second task, so the inner
    // ones of a chain must be held back too.
    Start(*life, WakesAtItsEnd(alarm));
    Start(*life, AwaitsSleeper(alarm));
    life.reset();
    EXPECT_EQ(told, "~sleeper ");
}

Task<> Fails(bool waits) {
    if (waits) co_await NextFrame();
    throw std::runtime_error("broken");
}

Task<> Catches() {
    try {
        co_await Fails(true);
    } catch (const std::runtime_error& error) {
        told += error.what();
    }
}

TEST_F(Tasks, FailuresArriveWhereTheTaskIsAwaitedOrElseInTheLog) {
    std::string logged;
    const auto log = ObserveLog([&](LogLevel, std::string_view text) { logged += std::string(text) + ";"; });
    // A failure that somebody awaits goes to him and stays out of the log. The two started below
    // have nobody, so they are logged, whether they fail at once or after a frame.
    Start(*life, Catches());
    RunFrames(1);
    EXPECT_EQ(told, "broken");
    EXPECT_EQ(logged, "");
    Start(*life, Fails(false));
    EXPECT_EQ(logged, "A task failed: broken;");
    Start(*life, Fails(true));
    RunFrames(1);
    EXPECT_EQ(logged, "A task failed: broken;A task failed: broken;");
}

Task<> ManyRounds(bool waits, int* sum) {
    // Waits in rounds 0, 1000 and so on up to 99,000, which makes 100 waits for the 100 frames of
    // the test. The other awaits find a finished task, and must not deepen the stack each time.
    for (int i = 0; i < 100'000; ++i) *sum += co_await Number(1, waits && i % 1000 == 0);
}

Task<> Nested(int depth) {
    if (depth == 0)
        co_await NextFrame();
    else
        co_await Nested(depth - 1);
}

TEST_F(Tasks, LongLoopsAndDeepChainsNeedNoStack) {
    int sum = 0;
    Start(*life, ManyRounds(true, &sum));
    RunFrames(100);
    EXPECT_EQ(sum, 100'000);
    // All of these end one after the other in one frame.
    Task<> deep = Nested(1000);
    // Only the innermost of the 1001 tasks waits for this frame; the others end one through the
    // other.
    RunFrames(1);
    EXPECT_TRUE(deep.IsDone());
}

Task<> CancellableDelay(CancelSource cancel) {
    // The wait gives true if the time passed and false if it was cancelled.
    told += co_await Delay(1, cancel) ? "went " : "cancelled ";
}

TEST_F(Tasks, ACancelledWaitGoesOnAtOnceAndSaysSo) {
    const CancelSource cancel, unused;
    Start(*life, CancellableDelay(cancel));
    Start(*life, CancellableDelay(unused));
    RunFrames(1);
    // Wakes the task within this call. A later wait with the same source does not begin at all, so
    // the next start writes "cancelled " at once.
    cancel.Cancel();
    EXPECT_EQ(told, "cancelled ");
    Start(*life, CancellableDelay(cancel));
    EXPECT_EQ(told, "cancelled cancelled ");
    RunFrames(4);
    // The delay is over after 1.25 seconds, so there is nothing left to cancel.
    unused.Cancel();
    EXPECT_EQ(told, "cancelled cancelled went ");
}

Task<> WaitsFor(const int* value, int wanted) {
    co_await Until([=] {
        if (*value < 0) throw std::runtime_error("negative");
        return *value == wanted;
    });
    told += "reached ";
}

TEST_F(Tasks, UntilAsksOnceAFrameAndPassesOnItsFailure) {
    int value = 1;
    // The condition holds already, yet it is first asked in the next frame.
    Start(*life, WaitsFor(&value, 1));
    EXPECT_EQ(told, "");
    RunFrames(1);
    EXPECT_EQ(told, "reached ");
    Task<> failing = WaitsFor(&value, 2);
    RunFrames(3);
    EXPECT_FALSE(failing.IsDone());
    value = -1;
    RunFrames(1);
    // What the condition throws travels through the co_await into the task and comes out where its
    // result is taken.
    EXPECT_THROW(failing.Take(), std::runtime_error);
}

Task<> Both(Completion<int> arrival) {
    try {
        co_await WhenAll(Fails(false), Steps("a"), Steps("b"));
    } catch (const std::runtime_error&) {
        told += "failed ";
    }
    told += std::to_string(co_await arrival);
}

TEST_F(Tasks, WhenAllEndsWithTheLastAndThenFails) {
    const Completion<int> arrival;
    Start(*life, Both(arrival));
    EXPECT_EQ(told, "a1 b1 ");
    // The first task has failed before the others even wait, but WhenAll lets both finish in the
    // third frame and only then throws.
    RunFrames(3);
    EXPECT_EQ(told, "a1 b1 a2 b2 a3 ~a b3 ~b failed ");
    EXPECT_TRUE(arrival.Set(5));
    // The first result counts: the second is refused, and the task has already gone on with the 5.
    EXPECT_FALSE(arrival.Set(6));
    EXPECT_EQ(told, "a1 b1 a2 b2 a3 ~a b3 ~b failed 5");
}

TEST_F(Tasks, NextValueEndsItsSubscription) {
    Subject<int> source;
    auto next = NextValue(source.AsObservable());
    EXPECT_FALSE(next.IsDone());
    source.Emit(3);
    // Comes too late, as the task took the 3 and ended its subscription.
    source.Emit(4);
    ASSERT_TRUE(next.IsDone());
    EXPECT_EQ(next.Take(), 3);
    // A property sends its current value on subscribing, so the task is done without a frame.
    EXPECT_EQ(NextValue(ReactiveProperty<int>(8).AsObservable()).Take(), 8);
    auto broken = NextValue(source.AsObservable());
    // The stream ends without another value, which the waiting task reports as a failure.
    source.Complete();
    EXPECT_THROW(broken.Take(), std::runtime_error);
}

}  // namespace
}  // namespace base
