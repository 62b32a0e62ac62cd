/*
 * Checks values and containers that tell their receivers about changes, and the messages sent
 * through the broker. Notifications are synchronous: when a setter or Publish returns, the
 * receivers have run, so the tests compare lists and texts right after the call. Several tests
 * change, end or destroy things from within a receiver, because the order of delivery in such
 * nested calls is part of what callers rely on. The texts built up in told fix the order between
 * different streams too.
 */
#include "base/reactive.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cmath>
#include <optional>
#include <string>
#include <vector>

#include "base/message_broker.h"

namespace base {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using Seen = std::vector<int>;

// Keeps a reference only, so the vector has to outlive the subscription; the tests declare it
// first for that reason.
auto Into(Seen& seen) {
    return [&seen](int value) { seen.push_back(value); };
}

TEST(ReactiveProperty, SendsTheCurrentValueThenChangesOnly) {
    ReactiveProperty<int> property(1);
    Seen all, changes;
    const auto first = property.Subscribe(Into(all));
    const auto second = property.Changes().Subscribe(Into(changes));
    // An equal value is not sent. SetValueAndForceNotify skips that comparison, which is why the 2
    // arrives twice.
    property.SetValue(1);
    property.SetValue(2);
    property.SetValueAndForceNotify(2);
    EXPECT_THAT(all, ElementsAre(1, 2, 2));
    EXPECT_THAT(changes, ElementsAre(2, 2));
}

TEST(ReactiveProperty, ComparesFloatsAsNumbers) {
    ReactiveProperty<float> property(0.0F);
    int changes = 0;
    const auto subscription = property.Changes().Subscribe([&](float) { ++changes; });
    // The two zeros differ in their bits but compare as equal, so nothing is sent. NaN is unequal
    // even to itself, so setting it twice counts as two changes.
    property.SetValue(-0.0F);
    EXPECT_EQ(changes, 0);
    property.SetValue(NAN);
    property.SetValue(NAN);
    EXPECT_EQ(changes, 2);
}

TEST(ReactiveProperty, AnEndedSubscriptionNeverFiresAgain) {
    ReactiveProperty<int> property(0);
    Seen second, third;
    Subscription own, ofSecond, ofThird;
    // Ends itself and the next receiver in the middle of a notification. The second must be passed
    // over although its turn was still to come in this round, and the third must not lose its turn
    // because of the two that left.
    own = property.Changes().Subscribe([&](int) {
        own.End();
        ofSecond.End();
    });
    ofSecond = property.Changes().Subscribe(Into(second));
    ofThird = property.Changes().Subscribe(Into(third));
    property.SetValue(1);
    property.SetValue(2);
    EXPECT_THAT(second, IsEmpty());
    EXPECT_THAT(third, ElementsAre(1, 2));
}

TEST(ReactiveProperty, AValueSetByAReceiverReachesAllBeforeTheOlderOneGoesOn) {
    ReactiveProperty<int> property(0);
    Seen before, after;
    const auto first = property.Changes().Subscribe(Into(before));
    // The -1 reaches the first receiver, then this one sets 0, and that inner round runs through
    // all three before the outer one goes on. The last receiver thus hears 0 and then -1, while
    // the property holds 0: the last value heard need not be the current one.
    const auto correcting = property.Subscribe([&](int value) {
        if (value < 0) property.SetValue(0);
    });
    const auto last = property.Changes().Subscribe(Into(after));
    property.SetValue(5);
    property.SetValue(-1);
    EXPECT_THAT(before, ElementsAre(5, -1, 0));
    EXPECT_THAT(after, ElementsAre(5, 0, -1));
}

TEST(ReactiveProperty, AFailingReceiverIsLoggedAndTheOthersGoOn) {
    std::string logged;
    // Logs from within the log. If that came back here, it would call itself without end; the
    // exact comparison below shows that only the message about the receiver arrived.
    const auto log = ObserveLog([&](LogLevel, std::string_view text) {
        logged += text;
        LogError("from within the log");  // must not come back here
    });
    ReactiveProperty<int> property(0);
    Seen seen;
    // Subscribing already calls it once with the 0, so it throws only for the 1.
    const auto failing = property.Subscribe([](int value) {
        if (value == 1) throw std::runtime_error("broken");
    });
    const auto good = property.Changes().Subscribe(Into(seen));
    property.SetValue(1);
    property.SetValue(2);
    EXPECT_THAT(seen, ElementsAre(1, 2));
    EXPECT_EQ(logged, "A receiver failed: broken");
}

TEST(ReactiveProperty, MayDieBeforeItsSubscriptionsAndWithinANotification) {
    std::optional<ReactiveProperty<int>> property(0);
    Seen seen;
    // Destroys the property while it is still notifying; the receiver after this one gets its
    // value all the same.
    const auto killer = property->Changes().Subscribe([&](int) { property.reset(); });
    const auto other = property->Changes().Subscribe(Into(seen));
    const auto stream = property->AsObservable();
    property->SetValue(1);
    EXPECT_THAT(seen, ElementsAre(1));
    // The stream was taken before the property died and still hands the last value, 1, to a new
    // subscriber.
    const auto late = stream.Subscribe(Into(seen));
    EXPECT_THAT(seen, ElementsAre(1, 1));
}

TEST(ReactiveProperty, DisposedItCompletesAndStoresSilently) {
    ReactiveProperty<int> property(3);
    Seen seen;
    int done = 0;
    const auto early = property.Subscribe(Into(seen), [&] { ++done; });
    property.Dispose();
    // Disposing twice completes once. The later value 4 is stored but not sent, and a subscriber
    // who comes afterwards gets the end at once and no value, which makes two ends in all.
    property.Dispose();
    property.SetValue(4);
    const auto late = property.Subscribe(Into(seen), [&] { ++done; });
    EXPECT_EQ(property.Value(), 4);
    EXPECT_THAT(seen, ElementsAre(3));
    EXPECT_EQ(done, 2);
}

TEST(ReactiveProperty, SubscribersMoveWithItButAreNotCopied) {
    ReactiveProperty<int> original(1);
    Seen seen;
    const auto subscription = original.Changes().Subscribe(Into(seen));
    // A copy takes the value and leaves the subscribers, so its 7 is not heard here.
    ReactiveProperty<int> copy = original;
    copy.SetValue(7);
    ReactiveProperty<int> moved = std::move(original);
    moved.SetValue(2);
    // Assigning counts as a change of value for the subscribers that moved along, so they hear the
    // 7 now.
    moved = copy;
    EXPECT_THAT(seen, ElementsAre(2, 7));
}

TEST(ReactiveCollection, TellsWhatHappenedThenTheCount) {
    ReactiveCollection<std::string> list;
    std::string told;
    SubscriptionBag bag;
    bag += list.ObserveAdd().Subscribe([&](auto& e) { told += "+" + e.Value + std::to_string(e.Index); });
    bag += list.ObserveRemove().Subscribe([&](auto& e) { told += "-" + e.Value + std::to_string(e.Index); });
    bag += list.ObserveReplace().Subscribe([&](auto& e) { told += e.OldValue + ">" + e.NewValue; });
    bag += list.ObserveMove().Subscribe(
        [&](auto& e) { told += e.Value + std::to_string(e.OldIndex) + ">" + std::to_string(e.NewIndex); });
    bag += list.ObserveReset().Subscribe([&](Unit) { told += "reset"; });
    // With true the current count is sent on subscribing, which gives the leading "#0 ".
    bag += list.ObserveCountChanged(true).Subscribe(
        [&](int count) { told += "#" + std::to_string(count) + " "; });
    list.Clear();  // was empty: nothing to tell
    list.Add("a");
    // The list is now b, a. Move turns it into a, b and Replace into c, b, both without a word
    // about the count, so "b" is found and removed at index 1.
    list.Insert(0, "b");
    list.Move(0, 1);
    list.Replace(0, "c");
    EXPECT_TRUE(list.Remove("b"));
    EXPECT_FALSE(list.Remove("b"));
    list.Clear();
    EXPECT_EQ(told, "#0 +a0#1 +b0#2 b0>1a>c-b1#1 reset#0 ");
    EXPECT_THROW(list.RemoveAt(-1), std::out_of_range);
}

TEST(ReactiveDictionary, KeepsTheOrderOfItsKeysAndTellsRepeatedOnesAsReplaced) {
    ReactiveDictionary<std::string, int> map;
    std::string told;
    SubscriptionBag bag;
    bag += map.ObserveAdd().Subscribe([&](auto& e) { told += "+" + e.Key; });
    bag += map.ObserveReplace().Subscribe(
        [&](auto& e) { told += e.Key + std::to_string(e.OldValue) + ">" + std::to_string(e.NewValue); });
    bag += map.ObserveRemove().Subscribe([&](auto& e) { told += "-" + e.Key; });
    bag += map.ObserveCountChanged().Subscribe([&](int count) { told += "#" + std::to_string(count) + " "; });
    map.Set("z", 1);
    map.Set("a", 2);
    // The pointer must survive adding "m", setting "a" again and removing "z".
    int* const kept = map.Find("a");
    map.Set("m", 3);
    // The same value again is still told as a replacement, "a2>2", unlike in a ReactiveProperty,
    // and the count is not repeated.
    map.Set("a", 2);
    EXPECT_TRUE(map.Remove("z"));
    EXPECT_EQ(kept, map.Find("a"));
    const auto copy = map;
    map.Clear();
    EXPECT_EQ(told, "+z#1 +a#2 +m#3 a2>2-z#2 #0 ");
    std::string order;
    for (const auto& [key, value] : copy) order += key;
    EXPECT_EQ(order, "am");
    EXPECT_THROW(copy.At("z"), std::out_of_range);
}

// Receivers are found by the type of the message alone, so the test has a type of its own.
struct Merged {
    int Level;
};

TEST(MessageBroker, DeliversAtOnceInOrderWhileReceiversPublishAndJoin) {
    std::string told;
    SubscriptionBag bag;
    bag += Receive<Merged>().Subscribe([&](const Merged& message) {
        told += "a" + std::to_string(message.Level);
        // Stops the recursion: without it each delivery would publish another message.
        if (message.Level > 1) return;
        bag += Receive<Merged>().Subscribe(
            [&](const Merged& late) { told += "c" + std::to_string(late.Level); });
        // Runs to its end within the delivery of the first message: a2, b2 and the newly joined c2
        // come before b1.
        Publish(Merged{2});
    });
    bag += Receive<Merged>().Subscribe(
        [&](const Merged& message) { told += "b" + std::to_string(message.Level); });
    Publish(Merged{1});
    EXPECT_EQ(told, "a1a2b2c2b1");  // who joins hears the messages published after that
    bag.Clear();
    Publish(Merged{3});
    EXPECT_EQ(told, "a1a2b2c2b1");
}

}  // namespace
}  // namespace base
