/*
 * Wakes callbacks and other waiters by frame phase or by time. Each wait links a waiter into an
 * intrusive ring, which owns nothing; for callbacks, the owning pointer goes into the returned
 * subscription. BeginFrame advances the frame number and both clocks, and the Run methods then
 * move what is ready into a local list and run it from there. That way callbacks can start, end or
 * destroy waits without disturbing the walk.
 */
#include "base/scheduler.h"

#include <utility>

#include "base/log.h"

namespace base {

namespace {

class CallbackWaiter : public Waiter, public Ending, public std::enable_shared_from_this<CallbackWaiter> {
  public:
    explicit CallbackWaiter(std::function<void()> callback) : callback_(std::move(callback)) {}

    void Run() override {
        // The callback may drop the last subscription that owns this waiter.
        const auto keepAlive = shared_from_this();
        // Taken out of the member, so that End can clear the member while the callback runs, and
        // its captures are freed afterwards.
        const auto callback = std::exchange(callback_, nullptr);
        RunGuarded("A scheduled callback failed", callback);
    }
    void End() override {
        Leave();
        // The callback may be what is running: whoever runs it holds it.
        callback_ = nullptr;
    }
    bool IsActive() const override { return IsWaiting(); }

  protected:
    std::function<void()> callback_;
};

// Stays in the timer list from one run to the next. The due time grows by whole periods from the
// start, not from the moment of running, so delays don't add up.
class RepeatingWaiter : public CallbackWaiter {
  public:
    RepeatingWaiter(Scheduler& scheduler, double period, TimeKind kind, std::function<void()> callback)
        : CallbackWaiter(std::move(callback)),
          scheduler_(scheduler),
          period_(period),
          kind_(kind),
          due_(scheduler.Time(kind)) {
        Next();
    }
    void Run() override {
        const auto keepAlive = shared_from_this();
        // Waits again before the callback runs, so that the callback finds it active and can end
        // it.
        Next();
        auto callback = std::exchange(callback_, nullptr);
        RunGuarded("A repeated callback failed", callback);
        // No longer waiting means that it was ended meanwhile; then the callback is let go.
        if (IsWaiting()) callback_ = std::move(callback);
    }

  private:
    // With period 1 from time 0 and a frame that jumps to 3.5, it runs in that frame for 1, in the
    // next two for 2 and 3, and then waits for 4.
    void Next() { scheduler_.WaitUntil(due_ += period_, kind_, *this); }

    Scheduler& scheduler_;
    double period_;
    TimeKind kind_;
    double due_;
};

}  // namespace

void Waiter::Leave() {
    // Not in a list: leaving twice does no harm.
    if (!next_) return;
    previous_->next_ = next_;
    next_->previous_ = previous_;
    previous_ = next_ = nullptr;
}

WaitList::WaitList() {
    // An empty ring is the end linked to itself, so linking and leaving need no special case for
    // the first or last waiter.
    end_.previous_ = end_.next_ = &end_;
}

WaitList::~WaitList() {
    while (Waiter* first = First()) first->Leave();
    // Leaves nothing to do for the end's own destructor, which calls Leave too.
    end_.previous_ = end_.next_ = nullptr;
}

void WaitList::Link(Waiter& waiter, Waiter& before) {
    // A waiter is in one list at most; linking it elsewhere moves it.
    waiter.Leave();
    waiter.previous_ = before.previous_;
    waiter.next_ = &before;
    before.previous_->next_ = &waiter;
    before.previous_ = &waiter;
}

void WaitList::Append(Waiter& waiter) {
    Link(waiter, end_);
}

void WaitList::InsertByDue(Waiter& waiter) {
    // Searches from the back and stops at an equal time: a new 2 among 1, 2, 2, 3 lands just
    // before the 3.
    Waiter* before = &end_;
    while (before->previous_ != &end_ && before->previous_->due_ > waiter.due_) before = before->previous_;
    Link(waiter, *before);
}

Waiter* WaitList::First() const {
    return end_.next_ == &end_ ? nullptr : end_.next_;
}

void WaitList::TakeFrom(WaitList& other) {
    while (Waiter* first = other.First()) Append(*first);
}

void WaitList::RunAll() {
    if (!First()) return;
    // From here on only the local list is used. The first waiter is asked for anew each turn,
    // because a run may take out or destroy others.
    WaitList running;
    running.TakeFrom(*this);
    while (Waiter* first = running.First()) {
        first->Leave();
        first->Run();
    }
}

Scheduler* Scheduler::current_ = nullptr;

Scheduler::Scheduler() : previous_(std::exchange(current_, this)) {}
// Does not become the current one; it only serves while there is no other.
Scheduler::Scheduler(ProcessWide) {}

Scheduler::~Scheduler() {
    if (current_ == this) current_ = previous_;
}

Scheduler& Scheduler::Current() {
    // Never destroyed: what waits on it may end at any moment of the process's end.
    static Scheduler& process = *new Scheduler(ProcessWide{});
    return current_ ? *current_ : process;
}

void Scheduler::BeginFrame(double seconds, double unscaledSeconds) {
    ++frame_;
    scaled_.time += seconds;
    unscaled_.time += unscaledSeconds;
}

void Scheduler::RunFixedStep() {
    fixedSteps_.Emit({});
    nextFixedStep_.RunAll();
}

void Scheduler::RunUpdate() {
    WaitList running;
    while (Waiter* first = nextFrame_.First()) {
        // Waiters are appended in the order of their frames, so behind the first one of this frame
        // there are no older ones.
        if (first->frame_ == frame_) break;
        running.Append(*first);
    }
    running.RunAll();
    RunTimers(scaled_);
    RunTimers(unscaled_);
}

void Scheduler::RunTimers(Clock& clock) {
    WaitList due;
    Waiter* next = clock.timers.First();
    while (next && next->due_ <= clock.time) {
        Waiter* const waiter = next;
        // Read before Append, which relinks the waiter into the other list.
        next = next->next_ == &clock.timers.end_ ? nullptr : next->next_;
        // Skipped rather than stopped at, as this list is sorted by time: a wait of zero seconds
        // begun in this frame may stand before older ones that are due.
        if (waiter->frame_ != frame_) due.Append(*waiter);
    }
    due.RunAll();
}

void Scheduler::RunEndOfFrame() {
    endOfFrame_.RunAll();
}

void Scheduler::RunFrame(double seconds) {
    BeginFrame(seconds, seconds);
    RunUpdate();
    RunEndOfFrame();
}

double Scheduler::Time(TimeKind kind) const {
    return kind == TimeKind::Scaled ? scaled_.time : unscaled_.time;
}

Subscription Scheduler::NextFrame(std::function<void()> callback) {
    return At(FramePhase::NextFrame, std::move(callback));
}

Subscription Scheduler::NextFixedStep(std::function<void()> callback) {
    return At(FramePhase::NextFixedStep, std::move(callback));
}

Subscription Scheduler::EndOfFrame(std::function<void()> callback) {
    return At(FramePhase::EndOfFrame, std::move(callback));
}

Subscription Scheduler::At(FramePhase phase, std::function<void()> callback) {
    auto waiter = std::make_shared<CallbackWaiter>(std::move(callback));
    Wait(phase, *waiter);
    return Subscription(std::move(waiter));
}

Subscription Scheduler::After(double seconds, TimeKind kind, std::function<void()> callback) {
    auto waiter = std::make_shared<CallbackWaiter>(std::move(callback));
    WaitFor(seconds, kind, *waiter);
    return Subscription(std::move(waiter));
}

Subscription Scheduler::Every(double seconds, TimeKind kind, std::function<void()> callback) {
    return Subscription(std::make_shared<RepeatingWaiter>(*this, seconds, kind, std::move(callback)));
}

Subscription Scheduler::EveryFixedStep(std::function<void()> callback) {
    // Repeated steps use the callback list and no waiter, so they need not join again after each
    // step.
    return fixedSteps_.Subscribe([callback = std::move(callback)](Tick) { callback(); });
}

void Scheduler::Wait(FramePhase phase, Waiter& waiter) {
    waiter.frame_ = frame_;
    WaitList& list = phase == FramePhase::NextFrame       ? nextFrame_
                     : phase == FramePhase::NextFixedStep ? nextFixedStep_
                                                          : endOfFrame_;
    list.Append(waiter);
}

void Scheduler::WaitFor(double seconds, TimeKind kind, Waiter& waiter) {
    // Counts from the time of the frame: 0.5 seconds asked for at time 2 are due at 2.5, however
    // late in the frame the call comes.
    WaitUntil(Time(kind) + seconds, kind, waiter);
}

void Scheduler::WaitUntil(double time, TimeKind kind, Waiter& waiter) {
    waiter.frame_ = frame_;
    waiter.due_ = time;
    ClockOf(kind).timers.InsertByDue(waiter);
}

}  // namespace base
