#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <utility>

#include "base/coroutine_frame.h"
#include "base/observable.h"
#include "base/scheduler.h"

namespace base {

// Ends waits early without ending the tasks: a cancelled wait returns false and the code goes on. Copies
// share one state; pass them by value.
class CancelSource {
  public:
    void Cancel() const;
    bool IsCancelled() const { return state_->cancelled; }

  private:
    friend class FrameWait;
    struct State {
        bool cancelled = false;
        WaitList waiting;
    };
    std::shared_ptr<State> state_ = std::make_shared<State>();
};

// One wait of a task on the scheduler. True when it went to its end, false when it was cancelled.
class FrameWait : public Waiter {
  public:
    using Cancel = std::optional<CancelSource>;

    FrameWait(FramePhase phase, Cancel cancel);
    FrameWait(double seconds, TimeKind kind, Cancel cancel);
    FrameWait(std::function<bool()> condition, Cancel cancel);

    bool IsReady() const { return cancel_ && cancel_->IsCancelled(); }
    void Suspend(FrameState& task);
    bool Take();
    void Run() override;

  private:
    struct CancelWaiter : Waiter {
        explicit CancelWaiter(FrameWait& owner) : wait(owner) {}
        void Run() override;
        FrameWait& wait;
    };
    bool IsFulfilled();

    FramePhase phase_ = FramePhase::NextFrame;
    std::optional<std::pair<double, TimeKind>> time_;
    std::function<bool()> condition_;
    std::exception_ptr conditionFailure_;
    Cancel cancel_;
    CancelWaiter cancelWaiter_{*this};
    FrameState* task_ = nullptr;
};

FrameWait NextFrame(FrameWait::Cancel cancel = {});
FrameWait NextFixedStep(FrameWait::Cancel cancel = {});
FrameWait EndOfFrame(FrameWait::Cancel cancel = {});
FrameWait Delay(double seconds, FrameWait::Cancel cancel = {});
FrameWait DelayUnscaled(double seconds, FrameWait::Cancel cancel = {});
// Asks once a frame, first in the next one.
FrameWait Until(std::function<bool()> condition, FrameWait::Cancel cancel = {});

// A result that arrives once, awaited by any number of tasks: `co_await completion`. They go on within Set,
// in the order in which they came. Copies share one state; pass them by value.
template <class T = Unit>
class Completion {
    struct State {
        std::optional<T> value;
        WaitList waiting;
    };

  public:
    class Waiting : public Waiter {
      public:
        explicit Waiting(std::shared_ptr<State> state) : state_(std::move(state)) {}
        bool IsReady() const { return state_->value.has_value(); }
        void Suspend(FrameState& task) {
            task_ = &task;
            state_->waiting.Append(*this);
        }
        T Take() { return *state_->value; }
        void Run() override { Resume(*task_); }

      private:
        std::shared_ptr<State> state_;
        FrameState* task_ = nullptr;
    };

    bool Set(T value = {}) const {  // false: it was set before, and the first value stays
        if (state_->value) return false;
        const auto keepAlive = state_;
        keepAlive->value.emplace(std::move(value));
        keepAlive->waiting.RunAll();
        return true;
    }
    bool IsSet() const { return state_->value.has_value(); }
    Waiting Wait() const { return Waiting(state_); }

  private:
    std::shared_ptr<State> state_ = std::make_shared<State>();
};

}  // namespace base
