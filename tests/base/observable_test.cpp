/*
 * Feeds streams by hand and compares, as text, what comes out of the operators. Many tests send
 * ints through one Subject, subscribe by way of Record and read the result from seen, where a
 * value, a pair or the end of a stream leaves one entry. Nothing runs by itself: a value travels
 * during Send, and time passes only while the scheduler runs a frame, so a test can also check
 * what has not arrived yet.
 */
#include "base/observable.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "base/reactive.h"

namespace base {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class Streams : public testing::Test {
  protected:
    template <class T>
    void Record(const Observable<T>& stream) {
        // The type of the value picks the Write overload at compile time, so a stream of a type
        // that none of them takes needs a new one.
        bag += stream.Subscribe([this](const T& value) { Write(value); }, [this] { seen.push_back("end"); });
    }
    void Write(int value) { seen.push_back(std::to_string(value)); }
    void Write(Unit) { seen.push_back("!"); }
    template <class A, class B>
    void Write(const std::pair<A, B>& pair) {
        seen.push_back(std::to_string(pair.first) + "," + std::to_string(pair.second));
    }
    template <class A, class B>
    void Write(const std::tuple<A, B>& pair) {
        Write(std::pair(std::get<0>(pair), std::get<1>(pair)));
    }
    void Send(std::initializer_list<int> values) {
        for (const int value : values) source.Emit(value);
    }

    Scheduler scheduler;
    Subject<int> source;
    std::vector<std::string> seen;
    // Declared last and so destroyed first: the subscriptions end while seen, source and
    // scheduler, which they use, still exist.
    SubscriptionBag bag;
};

TEST_F(Streams, OperatorsOnSingleValues) {
    const auto stream = source.AsObservable();
    struct Case {
        const char* name;
        Observable<int> observed;
        std::vector<std::string> expected;
    };
    // The cases hear the same 1, 1, 2, 3 and end. First ends its own stream after the 1, without
    // waiting for the source. With two StartWith the outer one speaks first, so 9 and 8 arrive
    // within the call of Subscribe, and First must let only the 9 out.
    const Case cases[] = {
        {"map", stream.Map([](int value) { return value * 10; }), {"10", "10", "20", "30", "end"}},
        {"where", stream.Where([](int value) { return value % 2 == 1; }), {"1", "1", "3", "end"}},
        {"start with", stream.StartWith(9), {"9", "1", "1", "2", "3", "end"}},
        {"skip", stream.Skip(2), {"2", "3", "end"}},
        {"first", stream.First(), {"1", "end"}},
        {"first of several at once", stream.StartWith(8).StartWith(9).First(), {"9", "end"}},
        {"distinct", stream.DistinctUntilChanged(), {"1", "2", "3", "end"}},
    };
    std::vector<std::vector<std::string>> results(std::size(cases));
    // The index is copied, since the loop variable changes before the callbacks run. The results
    // have their full size beforehand, so nothing moves them later.
    for (size_t i = 0; i < std::size(cases); ++i)
        bag += cases[i].observed.Subscribe([&, i](int value) { results[i].push_back(std::to_string(value)); },
                                           [&, i] { results[i].push_back("end"); });
    Send({1, 1, 2, 3});
    source.Complete();
    for (size_t i = 0; i < std::size(cases); ++i) EXPECT_EQ(results[i], cases[i].expected) << cases[i].name;
}

TEST_F(Streams, PairwiseNeedsTwo) {
    Record(source.AsObservable().Pairwise());
    // The 1 is only kept as the first half. The 2 then completes "1,2" and starts the next pair,
    // so a value in the middle is used twice.
    Send({1});
    EXPECT_THAT(seen, IsEmpty());
    Send({2, 3});
    EXPECT_THAT(seen, ElementsAre("1,2", "2,3"));
}

TEST_F(Streams, CombineLatestWaitsForEverySource) {
    ReactiveProperty<int> value(5);
    Record(CombineLatest(value.AsObservable(), source.AsObservable()));
    // The source has sent nothing yet, so the 6 just replaces the 5 and the 5 is never seen.
    value.SetValue(6);
    EXPECT_THAT(seen, IsEmpty());
    Send({1});
    value.SetValue(7);
    EXPECT_THAT(seen, ElementsAre("6,1", "7,1"));
}

TEST_F(Streams, MergeSubscribesFromLeftToRightAndEndsWithTheLast) {
    ReactiveProperty<int> left(1), right(2);
    Record(Merge(left.AsObservable(), right.AsObservable()));
    // Ends one half only. The merged stream stays open for the 3 and ends once the right one is
    // disposed too.
    left.Dispose();
    right.SetValue(3);
    right.Dispose();
    EXPECT_THAT(seen, ElementsAre("1", "2", "3", "end"));
}

TEST_F(Streams, OperatorsBehindAMergeRememberWhatEverySourceSent) {
    ReactiveProperty<int> left(1), right(1);
    // One memory stands behind both sources: the 1 of the right follows the 1 of the left and is
    // dropped, and so is its 2. A memory for each source would give 1, 1, 2, 2.
    Record(Merge(left.AsObservable(), right.AsObservable()).DistinctUntilChanged());
    left.SetValue(2);
    right.SetValue(2);
    EXPECT_THAT(seen, ElementsAre("1", "2"));
}

TEST_F(Streams, ShareConnectsOnceAndAgainAfterTheLastLeft) {
    int connections = 0;
    // The function runs once for each connection, so the counter tells connections from
    // subscribers.
    const auto shared = Observable<int>([&](auto next, auto done) {
                            ++connections;
                            return source.AsObservable().StartWith(0).Subscribe(next, done);
                        }).Share();
    std::vector<int> first, second;
    auto one = shared.Subscribe([&](int value) { first.push_back(value); });
    // Joins the running connection and therefore misses the 0, which went out while the first
    // subscriber connected.
    auto two = shared.Subscribe([&](int value) { second.push_back(value); });
    Send({1});
    EXPECT_THAT(first, ElementsAre(0, 1));
    EXPECT_THAT(second, ElementsAre(1));
    one.End();
    Send({2});
    EXPECT_THAT(second, ElementsAre(1, 2));
    two.End();
    EXPECT_EQ(connections, 1);
    // Both have left, so this connects anew and hears the 0 of StartWith a second time.
    one = shared.Subscribe([&](int value) { first.push_back(value); });
    EXPECT_EQ(connections, 2);
    EXPECT_THAT(first, ElementsAre(0, 1, 0));
}

TEST_F(Streams, BatchSendsOnceAtTheEndOfAFrame) {
    Record(source.AsObservable().BatchFrame());
    // Subscribed after Record, so seen already holds the "!" of the same frame. In the first frame
    // its size is 1 and a 9 goes out, in the second it is 2 and the exchange stops; without the
    // check each batch would cause another.
    const auto answer = source.AsObservable().BatchFrame().Subscribe([&](Unit) {
        if (seen.size() < 2) Send({9});  // sent while the batches go out: the next frame's
    });
    Send({1, 2, 3});
    EXPECT_THAT(seen, IsEmpty());
    scheduler.RunFrame(0.1);
    EXPECT_THAT(seen, ElementsAre("!"));
    scheduler.RunFrame(0.1);
    EXPECT_THAT(seen, ElementsAre("!", "!"));
    scheduler.RunFrame(0.1);
    EXPECT_EQ(seen.size(), 2);
    // The value already waits for the end of the frame when the bag is cleared, so the waiting
    // batch must go with its subscription.
    Send({1});
    bag.Clear();
    scheduler.RunFrame(0.1);
    EXPECT_EQ(seen.size(), 2);
}

TEST_F(Streams, ThrottlesByTime) {
    std::vector<int> quiet, first, perFrame;
    bag += source.AsObservable().Throttle(0.25).Subscribe([&](int value) { quiet.push_back(value); });
    bag += source.AsObservable().ThrottleFirst(0.5).Subscribe([&](int value) { first.push_back(value); });
    bag +=
        source.AsObservable().ThrottleFirstFrame().Subscribe([&](int value) { perFrame.push_back(value); });
    // Steps of an eighth of a second are exact in binary, so the limits are hit exactly.
    // ThrottleFirst passes the 0, is closed until 0.5 and opens for the 4. Throttle starts its
    // quarter second again with each value: the 15 sent at 0.625 comes out at 0.875, one frame
    // after the loop.
    for (int i = 0; i < 6; ++i) {  // at 0, 0.125 ... 0.625
        Send({i, 10 + i});
        scheduler.RunFrame(0.125);
    }
    EXPECT_THAT(quiet, IsEmpty());
    EXPECT_THAT(first, ElementsAre(0, 4));
    EXPECT_THAT(perFrame, ElementsAre(0, 1, 2, 3, 4, 5));
    scheduler.RunFrame(0.125);
    EXPECT_THAT(quiet, ElementsAre(15));
}

TEST_F(Streams, DelaysKeepOrderAndEndWithTheSubscription) {
    Record(source.AsObservable().Delay(1));
    Send({1, 2});
    scheduler.RunFrame(0.5);
    Send({3});
    scheduler.RunFrame(0.5);
    EXPECT_THAT(seen, ElementsAre("1", "2"));
    // The 3 was sent at 0.5 and would be due at 1.5; ending the subscription drops it.
    bag.Clear();
    scheduler.RunFrame(5);
    EXPECT_THAT(seen, ElementsAre("1", "2"));
}

TEST_F(Streams, TimerCountsAndMayBeEndedByItsReceiver) {
    // A delay of 0 still waits for a frame, so the first tick comes at 0.5. The period counts from
    // there: 1.5, 2.5 and 3.5 follow within the 4 seconds, and nothing stops the timer at zero.
    Record(Timer(0, 1).Map([](int value) { return 2 - value; }));
    Subscription stopping;
    int ticks = 0;
    stopping = Interval(1).Subscribe([&](int) {
        if (++ticks == 2) stopping.End();
    });
    EXPECT_THAT(seen, IsEmpty());
    scheduler.RunFrame(0.5);
    EXPECT_THAT(seen, ElementsAre("2"));
    for (int i = 0; i < 7; ++i) scheduler.RunFrame(0.5);
    EXPECT_THAT(seen, ElementsAre("2", "1", "0", "-1"));
    EXPECT_EQ(ticks, 2);
}

}  // namespace
}  // namespace base
