/*
 * Counts the heap allocations of a running game loop and expects none. Subscriptions, timers and
 * two waiting tasks are set up first and one frame runs uncounted; then both counters are reset
 * and ten rounds are measured.
 */
#include <gtest/gtest.h>

#include "base/message_broker.h"
#include "base/reactive.h"
#include "base/task.h"
#include "tests/support/count_allocations.h"

namespace base {
namespace {

Task<> RunsEveryFrame(const bool* stop) {
    while (!*stop) co_await NextFrame();
}

Task<> WaitsForStop(const bool* stop) {
    co_await Until([stop] { return *stop; });
}

TEST(Allocation, FramesAndNotificationsNeedNone) {
    if (!CountAllocations()) GTEST_SKIP() << "only counted by the address sanitizer";
    Scheduler scheduler;
    Life life;
    bool stop = false;
    int calls = 0;
    ReactiveProperty<int> property(0);
    SubscriptionBag bag;
    bag += property.Subscribe([&](int) { ++calls; });
    bag += property.AsObservable().BatchFrame().Subscribe([&](Unit) { ++calls; });
    bag += Receive<int>().Where([](int value) { return value > 0; }).Subscribe([&](int) { ++calls; });
    bag += scheduler.Every(0.1, TimeKind::Scaled, [&] { ++calls; });
    bag += scheduler.EveryFixedStep([&] { ++calls; });
    bag += scheduler.After(1000, TimeKind::Scaled, [] {});
    Start(life, RunsEveryFrame(&stop));
    Start(life, WaitsForStop(&stop));
    scheduler.RunFrame(0.1);
    calls = 0;

    ASSERT_GT(allocations, 0);  // the hook works
    allocations = 0;
    for (int i = 1; i <= 10; ++i) {
        // Starting from 1, each value differs from the property's former one and passes the filter
        // above zero.
        property.SetValue(i);
        Publish(i);
        scheduler.RunFixedStep();
        scheduler.RunFrame(0.125);
    }
    EXPECT_EQ(allocations, 0);
    // Five counting callbacks in ten rounds: the timer fires once a frame, though 0.125 is longer
    // than its 0.1.
    EXPECT_EQ(calls, 50);
}

}  // namespace
}  // namespace base
