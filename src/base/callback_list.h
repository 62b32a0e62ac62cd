#pragma once

#include <algorithm>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "base/log.h"
#include "base/subscription.h"

namespace base {

// The receivers of one source, called in the order of subscription. While it calls them they may subscribe,
// unsubscribe, emit again or destroy the source. Always held by a shared_ptr.
template <class T>
class CallbackList : public std::enable_shared_from_this<CallbackList<T>> {
  public:
    using Next = std::function<void(const T&)>;
    using Done = std::function<void()>;

    Subscription Subscribe(Next next, Done done = {}) {
        if (completed_) {
            if (done) RunGuarded("A receiver failed", done);
            return {};
        }
        auto receiver = std::make_shared<Receiver>();
        receiver->next = std::move(next);
        receiver->done = std::move(done);
        receiver->list = this->weak_from_this();
        receivers_.push_back(receiver);
        return Subscription(std::move(receiver));
    }

    // For events: reaches those who were subscribed when it happened.
    void Emit(const T& value) {
        Call([&, count = receivers_.size()](size_t index) {
            return index < count && receivers_[index]->Deliver(value);
        });
    }

    // For the new state of a value: reaches also those who join meanwhile.
    void EmitState(const T& value) {
        Call([&](size_t index) { return index < receivers_.size() && receivers_[index]->Deliver(value); });
    }

    // Tells everybody that nothing more will come.
    void Complete() {
        if (std::exchange(completed_, true)) return;
        const auto keepAlive = this->shared_from_this();
        // Running notifications still walk the list: it is emptied by the outermost one.
        const auto receivers = receivers_;
        for (const auto& receiver : receivers) {
            const bool wasActive = receiver->IsActive();
            receiver->End();
            if (wasActive && receiver->done) RunGuarded("A receiver failed", receiver->done);
        }
    }

    bool IsCompleted() const { return completed_; }

  private:
    struct Receiver : Ending {
        Next next;
        Done done;
        std::weak_ptr<CallbackList> list;
        bool active = true;

        bool Deliver(const T& value) {
            if (active) RunGuarded("A receiver failed", [&] { next(value); });
            return true;
        }
        void End() override {
            if (!std::exchange(active, false)) return;
            if (auto owner = list.lock()) owner->Remove(*this);
        }
        bool IsActive() const override { return active; }
    };

    // Calls step with 0, 1, 2... until it returns false. Nothing is removed from the list meanwhile.
    template <class Step>
    void Call(Step step) {
        if (receivers_.empty()) return;
        const auto keepAlive = this->shared_from_this();
        ++depth_;
        for (size_t index = 0; step(index); ++index) {
        }
        if (--depth_ == 0 && hasEnded_) DropEnded();
    }

    void Remove(const Receiver& receiver) {
        if (depth_ > 0) {
            hasEnded_ = true;
            return;
        }
        const auto found = std::find_if(receivers_.begin(), receivers_.end(),
                                        [&](const auto& each) { return each.get() == &receiver; });
        if (found == receivers_.end()) return;
        // Destroyed only after the list is whole again: what it captured may end further subscriptions.
        const auto removed = std::move(*found);
        receivers_.erase(found);
    }

    void DropEnded() {
        hasEnded_ = false;
        std::vector<std::shared_ptr<Receiver>> ended;
        std::erase_if(receivers_, [&](auto& each) {
            if (each->active) return false;
            ended.push_back(std::move(each));
            return true;
        });
    }

    std::vector<std::shared_ptr<Receiver>> receivers_;
    int depth_ = 0;
    bool hasEnded_ = false;
    bool completed_ = false;
};

}  // namespace base
