/*
 * Checks when subscriptions end and in which order, alone and in a bag. An end appends its mark to
 * a text, so what is read there is the sequence of ends.
 */
#include "base/subscription.h"

#include <gtest/gtest.h>

#include <string>

namespace base {
namespace {

Subscription Writes(std::string& text, const char* mark) {
    return Subscription([&text, mark] { text += mark; });
}

TEST(SubscriptionBag, ClearKeepsItOpenAndDisposeClosesItForGood) {
    std::string ended;
    SubscriptionBag bag;
    bag += Writes(ended, "a");
    bag += Writes(ended, "b");
    bag.Clear();
    EXPECT_EQ(ended, "ab");
    bag += Writes(ended, "c");
    EXPECT_EQ(ended, "ab");
    bag.Dispose();
    EXPECT_EQ(ended, "abc");
    // A disposed bag keeps nothing: what is added ends at once.
    bag += Writes(ended, "d");
    EXPECT_EQ(ended, "abcd");
    EXPECT_EQ(bag.Count(), 0);
}

TEST(SubscriptionBag, AnEndMayUseTheBag) {
    std::string ended;
    SubscriptionBag bag;
    // While Clear runs, its first entry closes the bag and adds to it. The late one ends
    // immediately, and " next" comes after it, still ended by the outer Clear and only once.
    bag += Subscription([&] {
        bag.Dispose();
        bag += Writes(ended, "late");
    });
    bag += Writes(ended, " next");
    bag.Clear();
    EXPECT_EQ(ended, "late next");
}

TEST(SubscriptionBag, KeepsItsOrderWhenEndedOnesMakeRoom) {
    std::string ended;
    SubscriptionBag bag;
    std::vector<std::shared_ptr<SubscriptionBag>> parts;
    for (int i = 0; i < 200; ++i) {
        parts.push_back(std::make_shared<SubscriptionBag>());
        *parts.back() += Subscription([&ended, i] { ended += std::to_string(i) + " "; });
        bag += EndingOf(parts.back());
        // Four of the 200 stay alive: 0, 50, 100 and 150. The bag must let go of the ended ones
        // without changing the order of the rest.
        if (i % 50 != 0) parts.back()->Dispose();
    }
    // Forgets the marks of the parts disposed in the loop, so that only the ends caused by the bag
    // remain.
    ended.clear();
    EXPECT_EQ(bag.Count(), 4);
    bag.Dispose();
    EXPECT_EQ(ended, "0 50 100 150 ");
}

TEST(Subscription, AssignmentEndsTheOldOne) {
    std::string ended;
    Subscription subscription = Writes(ended, "old");
    subscription = Writes(ended, "new");
    EXPECT_EQ(ended, "old");
    subscription.End();
    // A second end does nothing.
    subscription.End();
    EXPECT_EQ(ended, "oldnew");
}

}  // namespace
}  // namespace base
