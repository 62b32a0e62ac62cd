#pragma once

#include <coroutine>
#include <functional>
#include <optional>
#include <stdexcept>
#include <type_traits>
#include <utility>
#include <vector>

#include "base/coroutine_frame.h"
#include "base/life.h"
#include "base/observable.h"
#include "base/waits.h"

namespace base {

// How a task waits. Awaitables of this project have IsReady(), Suspend(FrameState&) and Take(); through the
// state they resume the task. A task whose owner ended while it ran is destroyed here, at its next wait.
template <class Awaitable>
struct Await {
    FrameState& state;
    Awaitable awaitable;

    bool await_ready() { return !state.isDoomed && awaitable.IsReady(); }
    void await_suspend(std::coroutine_handle<> frame) {
        state.isRunning = false;
        if (state.isDoomed)
            frame.destroy();
        else
            awaitable.Suspend(state);
    }
    decltype(auto) await_resume() { return awaitable.Take(); }
};

template <class T>
struct TaskPromiseBase : FrameState {
    std::suspend_never initial_suspend() noexcept { return {}; }
    TaskEnd final_suspend() noexcept { return {*this}; }
    void unhandled_exception() noexcept { failure = std::current_exception(); }

    template <class Awaitable>
    auto await_transform(Awaitable&& awaitable) {
        if constexpr (requires { awaitable.Wait(); })
            return Await<decltype(awaitable.Wait())>{*this, awaitable.Wait()};
        else
            return Await<Awaitable&>{*this, awaitable};  // a temporary lives until the wait is over
    }
};

template <class T>
struct TaskPromise : TaskPromiseBase<T> {
    std::optional<T> result;
    Task<T> get_return_object();
    void return_value(T value) { result.emplace(std::move(value)); }
};

template <>
struct TaskPromise<void> : TaskPromiseBase<void> {
    Task<void> get_return_object();
    void return_void() {}
};

// Work that may take several frames: `Task<int> Count(std::string text) { co_await Delay(1); co_return 3; }`.
// It runs at once, up to its first wait. Either await it (a failure then arrives there) or give it to a life
// with Start; a task that is dropped ends. Tasks take their arguments by value and are never lambdas with
// captures: both would be gone at the first wait.
template <class T = void>
class [[nodiscard]] Task {
  public:
    using promise_type = TaskPromise<T>;

    explicit Task(promise_type& promise) : promise_(&promise), owner_(promise) {}

    bool IsDone() const { return owner_.IsDone(); }
    FrameOwner Release() && { return std::move(owner_); }

    bool IsReady() const { return IsDone(); }
    void Suspend(FrameState& awaiting) { promise_->awaitedBy = &awaiting; }
    T Take() {
        if (promise_->failure) std::rethrow_exception(std::exchange(promise_->failure, nullptr));
        if constexpr (!std::is_void_v<T>) return std::move(*promise_->result);
    }

  private:
    promise_type* promise_;
    FrameOwner owner_;
};

template <class T>
Task<T> TaskPromise<T>::get_return_object() {
    this->frame = std::coroutine_handle<TaskPromise>::from_promise(*this);
    return Task<T>(*this);
}

inline Task<void> TaskPromise<void>::get_return_object() {
    frame = std::coroutine_handle<TaskPromise>::from_promise(*this);
    return Task<void>(*this);
}

// Lets the task run on by itself as long as the life lasts. Its failure is logged.
void Start(Life& life, Task<void> task);

// Ends when the last one ends; then the first failure in the given order, if any, arrives.
Task<> WhenAll(std::vector<Task<>> tasks);
template <class... More>
Task<> WhenAll(Task<> first, More... more) {
    std::vector<Task<>> tasks;
    tasks.push_back(std::move(first));
    (tasks.push_back(std::move(more)), ...);
    return WhenAll(std::move(tasks));
}

// The next value of a stream; for a reactive value that is the current one.
template <class T>
Task<T> NextValue(Observable<T> source) {
    Completion<std::optional<T>> arrival;
    const auto subscription = source.Subscribe([arrival](const T& value) { arrival.Set(value); },
                                               [arrival] { arrival.Set(std::nullopt); });
    auto value = co_await arrival;
    if (!value) throw std::runtime_error("The stream ended without a value");
    co_return std::move(*value);
}

}  // namespace base
