/*
 * Gives one handle to different ways of ending something, and a bag that ends many at once. A
 * subscription passes End on to its ending object, which either calls a function or disposes a
 * shared bag. Handles and bags empty their members before they run foreign code, so an end may
 * come back to them.
 */
#include "base/subscription.h"

#include <algorithm>
#include <utility>

namespace base {

namespace {

class EndAction : public Ending {
  public:
    explicit EndAction(std::function<void()> end) : end_(std::move(end)) {}
    void End() override {
        // Emptied before the call, so the function runs once at most, even if it calls End again.
        if (auto end = std::exchange(end_, nullptr)) end();
    }
    bool IsActive() const override { return end_ != nullptr; }

  private:
    std::function<void()> end_;
};

class BagEnding : public Ending {
  public:
    explicit BagEnding(std::shared_ptr<SubscriptionBag> bag) : bag_(std::move(bag)) {}
    void End() override { bag_->Dispose(); }
    bool IsActive() const override { return !bag_->IsDisposed(); }

  private:
    std::shared_ptr<SubscriptionBag> bag_;
};

}  // namespace

Subscription::Subscription(std::function<void()> end)
    : ending_(std::make_shared<EndAction>(std::move(end))) {}

Subscription& Subscription::operator=(Subscription&& other) noexcept {
    // Otherwise the ending would move into the old one below and be ended.
    if (this == &other) return *this;
    // The new one is in place before the old one ends: the end may run code that looks here.
    Subscription old(std::exchange(ending_, std::move(other.ending_)));
    return *this;
}

void Subscription::End() {
    // The local pointer keeps the ending alive while it runs, even if this subscription is
    // destroyed by it.
    if (auto ending = std::exchange(ending_, nullptr)) ending->End();
}

void SubscriptionBag::Add(Subscription subscription) {
    if (disposed_ || !subscription) return;
    if (subscriptions_.size() >= dropEndedAt_) DropEnded();
    subscriptions_.push_back(std::move(subscription));
}

SubscriptionBag& SubscriptionBag::operator+=(Subscription subscription) {
    Add(std::move(subscription));
    return *this;
}

void SubscriptionBag::Clear() {
    // Taken out first: an end may add to this bag or clear it again.
    auto ending = std::exchange(subscriptions_, {});
    for (auto& subscription : ending) subscription.End();
}

void SubscriptionBag::Dispose() {
    // Set before clearing, so that what an end adds meanwhile is refused.
    disposed_ = true;
    Clear();
}

int SubscriptionBag::Count() const {
    // Ended ones stay in the vector until they are dropped, so its size may be larger.
    return static_cast<int>(std::count_if(subscriptions_.begin(), subscriptions_.end(),
                                          [](const Subscription& each) { return static_cast<bool>(each); }));
}

void SubscriptionBag::DropEnded() {
    std::vector<Subscription> active;
    // One more for the subscription that Add is about to append.
    active.reserve(subscriptions_.size() + 1);
    for (auto& subscription : subscriptions_)
        if (subscription) active.push_back(std::move(subscription));
    std::swap(subscriptions_, active);
    // Doubling keeps the sweeps rare: with 100 left the next comes at 200, with 10 left at 64.
    dropEndedAt_ = std::max<size_t>(64, subscriptions_.size() * 2);
}

// The subscription shares ownership of the bag; ending it disposes the bag for good, not just its
// present content.
Subscription EndingOf(std::shared_ptr<SubscriptionBag> bag) {
    return Subscription(std::make_shared<BagEnding>(std::move(bag)));
}

}  // namespace base
