#pragma once

#include <functional>
#include <memory>
#include <vector>

namespace base {

// What a subscription ends: a receiver in a list, a timer, any action.
class Ending {
  public:
    virtual ~Ending() = default;
    virtual void End() = 0;  // called at most once by each holder; a second call does nothing
    virtual bool IsActive() const = 0;
};

// The right to be called back, held by whoever is called. Its destructor ends it; from then on the callback
// never runs again, also when the end comes in the middle of a notification. It may outlive what it
// subscribed to.
class [[nodiscard]] Subscription {
  public:
    Subscription() = default;
    explicit Subscription(std::shared_ptr<Ending> ending) : ending_(std::move(ending)) {}
    explicit Subscription(std::function<void()> end);
    Subscription(Subscription&&) noexcept = default;
    Subscription& operator=(Subscription&& other) noexcept;
    ~Subscription() { End(); }

    void End();
    explicit operator bool() const { return ending_ && ending_->IsActive(); }

  private:
    std::shared_ptr<Ending> ending_;
};

// Ends many subscriptions together, in the order in which they came. Main thread only.
class SubscriptionBag {
  public:
    SubscriptionBag() = default;
    SubscriptionBag(const SubscriptionBag&) = delete;
    SubscriptionBag& operator=(const SubscriptionBag&) = delete;
    ~SubscriptionBag() { Dispose(); }

    void Add(Subscription subscription);
    SubscriptionBag& operator+=(Subscription subscription);
    void Clear();    // ends what it holds and stays usable
    void Dispose();  // ends what it holds; whatever is added later ends at once
    bool IsDisposed() const { return disposed_; }
    int Count() const;

  private:
    void DropEnded();

    std::vector<Subscription> subscriptions_;
    size_t dropEndedAt_ = 64;
    bool disposed_ = false;
};

// One subscription that stands for everything in the bag.
Subscription EndingOf(std::shared_ptr<SubscriptionBag> bag);

}  // namespace base
