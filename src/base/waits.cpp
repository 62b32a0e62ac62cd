/*
 * Puts a task to sleep on the scheduler until a phase, a time or a condition comes, or until a
 * shared cancel state ends the wait early. Suspend enters the wait with the scheduler and, if it
 * can be cancelled, in the cancel state's list too. Whichever side ends the wait takes it out of
 * the other and resumes the task, and Take then tells the two ends apart.
 */
#include "base/waits.h"

namespace base {

void CancelSource::Cancel() const {
    // A resumed task may destroy the last CancelSource, so this copy keeps the list alive until
    // RunAll is through.
    const auto keepAlive = state_;
    keepAlive->cancelled = true;
    keepAlive->waiting.RunAll();
}

FrameWait::FrameWait(FramePhase phase, Cancel cancel) : phase_(phase), cancel_(std::move(cancel)) {}

FrameWait::FrameWait(double seconds, TimeKind kind, Cancel cancel)
    : time_({seconds, kind}), cancel_(std::move(cancel)) {}

FrameWait::FrameWait(std::function<bool()> condition, Cancel cancel)
    : condition_(std::move(condition)), cancel_(std::move(cancel)) {}

void FrameWait::Suspend(FrameState& task) {
    task_ = &task;
    if (time_)
        Scheduler::Current().WaitFor(time_->first, time_->second, *this);
    else
        Scheduler::Current().Wait(phase_, *this);
    if (cancel_) cancel_->state_->waiting.Append(cancelWaiter_);
}

bool FrameWait::Take() {
    if (conditionFailure_) std::rethrow_exception(conditionFailure_);
    return !IsReady();
}

void FrameWait::Run() {
    if (!IsFulfilled()) {
        Scheduler::Current().Wait(phase_, *this);
        return;
    }
    // Otherwise a later Cancel would resume the task a second time. Resume stays last, as it may
    // destroy this object.
    cancelWaiter_.Leave();
    Resume(*task_);
}

bool FrameWait::IsFulfilled() {
    if (!condition_) return true;
    try {
        return condition_();
    } catch (...) {
        // Counts as fulfilled, so that the task wakes and Take throws this inside it, not in the
        // scheduler.
        conditionFailure_ = std::current_exception();
        return true;
    }
}

void FrameWait::CancelWaiter::Run() {
    wait.Leave();
    Resume(*wait.task_);
}

FrameWait NextFrame(FrameWait::Cancel cancel) {
    return {FramePhase::NextFrame, std::move(cancel)};
}
FrameWait NextFixedStep(FrameWait::Cancel cancel) {
    return {FramePhase::NextFixedStep, std::move(cancel)};
}
FrameWait EndOfFrame(FrameWait::Cancel cancel) {
    return {FramePhase::EndOfFrame, std::move(cancel)};
}
FrameWait Delay(double seconds, FrameWait::Cancel cancel) {
    return {seconds, TimeKind::Scaled, std::move(cancel)};
}
FrameWait DelayUnscaled(double seconds, FrameWait::Cancel cancel) {
    return {seconds, TimeKind::Unscaled, std::move(cancel)};
}
FrameWait Until(std::function<bool()> condition, FrameWait::Cancel cancel) {
    return {std::move(condition), std::move(cancel)};
}

}  // namespace base
