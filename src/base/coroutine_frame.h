#pragma once

#include <coroutine>
#include <exception>

namespace base {

class Life;

// What every running or suspended task knows of itself; part of its coroutine's promise.
struct FrameState {
    FrameState() = default;
    FrameState(const FrameState&) = delete;
    FrameState& operator=(const FrameState&) = delete;
    ~FrameState();  // logs a failure that nobody asked for

    std::coroutine_handle<> frame;
    FrameState* awaitedBy = nullptr;
    Life* life = nullptr;  // owns the task when nobody awaits it
    std::exception_ptr failure;
    bool isRunning = true;
    bool isDoomed = false;  // never resumed again; destroyed as soon as it does not run
};

// Goes on with a suspended task, then with those who waited for its end, one after the other instead of one
// inside the other, so that long chains need no stack.
void Resume(FrameState& state);

// Owns a coroutine. Destroying the owner destroys the suspended coroutine with all its locals. One that is
// running at that moment (it ended the life of its own owner) runs on to its next wait and is destroyed
// there.
class FrameOwner {
  public:
    FrameOwner() = default;
    explicit FrameOwner(FrameState& state) : state_(&state) {}
    FrameOwner(FrameOwner&& other) noexcept;
    FrameOwner& operator=(FrameOwner&& other) noexcept;
    ~FrameOwner() { Destroy(); }

    void Destroy();
    FrameState* State() const { return state_; }
    bool IsDone() const { return !state_ || state_->frame.done(); }

  private:
    FrameState* state_ = nullptr;
};

// The last step of every task.
struct TaskEnd {
    FrameState& state;
    bool await_ready() noexcept { return false; }
    void await_suspend(std::coroutine_handle<>) noexcept;
    void await_resume() noexcept {}
};

}  // namespace base
