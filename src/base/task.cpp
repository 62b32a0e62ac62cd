#include "base/task.h"

#include <algorithm>

#include "base/log.h"

namespace base {

namespace {

// Set by a task that just ended, read by the Resume that it returns to.
FrameState* goesOnNext = nullptr;

// A task must not run once anything that awaits it is about to be destroyed.
bool IsDoomed(const FrameState* state) {
    for (; state; state = state->awaitedBy)
        if (state->isDoomed) return true;
    return false;
}

}  // namespace

FrameState::~FrameState() {
    if (!failure) return;
    try {
        std::rethrow_exception(failure);
    } catch (...) {
        LogException("A task failed");
    }
}

void Resume(FrameState& state) {
    for (FrameState* next = &state; next; next = std::exchange(goesOnNext, nullptr)) {
        if (IsDoomed(next)) return;
        next->isRunning = true;
        next->frame.resume();
    }
}

FrameOwner::FrameOwner(FrameOwner&& other) noexcept : state_(std::exchange(other.state_, nullptr)) {}

FrameOwner& FrameOwner::operator=(FrameOwner&& other) noexcept {
    std::swap(state_, other.state_);
    other.Destroy();
    return *this;
}

void FrameOwner::Destroy() {
    FrameState* const state = std::exchange(state_, nullptr);
    if (!state) return;
    state->awaitedBy = nullptr;
    state->life = nullptr;
    state->isDoomed = true;
    if (!state->isRunning) state->frame.destroy();
}

void TaskEnd::await_suspend(std::coroutine_handle<> frame) noexcept {
    state.isRunning = false;
    if (state.isDoomed)
        frame.destroy();
    else if (state.life)
        state.life->OnTaskEnded(state);
    else
        goesOnNext = state.awaitedBy;
}

Life& Life::Process() {
    // Never destroyed: its tasks may use anything that is static.
    static Life& life = *new Life();
    return life;
}

void Life::End() {
    ended_ = true;
    CancelAll();
}

void Life::CancelAll() {
    auto ending = std::exchange(tasks_, {});
    // The end of one task may wake another one (a lock is released): none of them may run any more.
    for (auto& task : ending) task.State()->isDoomed = true;
    for (auto& task : ending) task.Destroy();
}

void Life::Adopt(FrameOwner task) {
    if (ended_ || task.IsDone()) return;
    task.State()->life = this;
    tasks_.push_back(std::move(task));
}

void Life::OnTaskEnded(FrameState& state) {
    const auto found = std::find_if(tasks_.begin(), tasks_.end(),
                                    [&](const FrameOwner& each) { return each.State() == &state; });
    const FrameOwner ended = std::move(*found);
    tasks_.erase(found);
}

void Start(Life& life, Task<void> task) {
    life.Adopt(std::move(task).Release());
}

Task<> WhenAll(std::vector<Task<>> tasks) {
    std::exception_ptr failure;
    for (auto& task : tasks) {
        try {
            co_await task;
        } catch (...) {
            if (!failure) failure = std::current_exception();
        }
    }
    if (failure) std::rethrow_exception(failure);
}

}  // namespace base
