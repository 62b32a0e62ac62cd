#pragma once

#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "base/subscription.h"

namespace base {

// What callback lists of all types have in common, so that it is compiled once.
class ReceiverList : public std::enable_shared_from_this<ReceiverList> {
  public:
    class Receiver : public Ending {
      public:
        virtual void Call(const void* value) = 0;
        void End() final;
        bool IsActive() const final { return active_; }

      private:
        friend class ReceiverList;
        std::function<void()> done_;
        std::weak_ptr<ReceiverList> list_;
        bool active_ = true;
    };

    Subscription Subscribe(std::unique_ptr<Receiver> receiver, std::function<void()> done);
    void Emit(const void* value);
    void EmitState(const void* value);
    void Complete();
    bool IsCompleted() const { return completed_; }

  private:
    // The first so many, with those who join meanwhile. Nothing is removed from the list until then.
    void Call(size_t most, const void* value);
    void Remove(const Receiver& receiver);
    void DropEnded();

    std::vector<std::shared_ptr<Receiver>> receivers_;
    int depth_ = 0;
    bool hasEnded_ = false;
    bool completed_ = false;
};

// The receivers of one source, called in the order of subscription. While it calls them they may subscribe,
// unsubscribe, emit again or destroy the source. Copies share one list; it costs nothing before the first
// copy or receiver.
template <class T>
class CallbackList {
  public:
    using Next = std::function<void(const T&)>;
    using Done = std::function<void()>;

    Subscription Subscribe(Next next, Done done = {}) const {
        return List().Subscribe(std::unique_ptr<ReceiverList::Receiver>(new Typed(std::move(next))),
                                std::move(done));
    }
    // For events: reaches those who were subscribed when it happened.
    void Emit(const T& value) const {
        if (list_) list_->Emit(&value);
    }
    // For the new state of a value: reaches also those who join meanwhile.
    void EmitState(const T& value) const {
        if (list_) list_->EmitState(&value);
    }
    // Tells everybody that nothing more will come.
    void Complete() const { List().Complete(); }
    bool IsCompleted() const { return list_ && list_->IsCompleted(); }

    // One that shares this list, also when nobody has subscribed yet.
    CallbackList Share() const {
        List();
        return *this;
    }

  private:
    struct Typed final : ReceiverList::Receiver {
        explicit Typed(Next receiver) : next(std::move(receiver)) {}
        void Call(const void* value) override { next(*static_cast<const T*>(value)); }
        Next next;
    };

    ReceiverList& List() const {
        if (!list_) list_ = std::make_shared<ReceiverList>();
        return *list_;
    }

    mutable std::shared_ptr<ReceiverList> list_;
};

}  // namespace base
