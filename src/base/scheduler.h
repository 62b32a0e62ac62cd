#pragma once

#include <cstdint>
#include <functional>
#include <memory>

#include "base/callback_list.h"
#include "base/subscription.h"

namespace base {

enum class TimeKind { Scaled, Unscaled };
enum class FramePhase { NextFrame, NextFixedStep, EndOfFrame };

// Something that waits its turn in a list of the scheduler, a cancel source or a completion. It takes itself
// out when it is destroyed. Waiting costs no allocation.
class Waiter {
  public:
    Waiter() = default;
    Waiter(const Waiter&) = delete;
    Waiter& operator=(const Waiter&) = delete;
    virtual ~Waiter() { Leave(); }

    virtual void Run() = 0;  // already taken out; may destroy this
    void Leave();
    bool IsWaiting() const { return next_ != nullptr; }

  private:
    friend class WaitList;
    friend class Scheduler;

    Waiter* previous_ = nullptr;
    Waiter* next_ = nullptr;
    double due_ = 0;
    uint64_t frame_ = 0;  // in which the wait began
};

class WaitList {
  public:
    WaitList();
    ~WaitList();
    WaitList(const WaitList&) = delete;
    WaitList& operator=(const WaitList&) = delete;

    void Append(Waiter& waiter);
    void InsertByDue(Waiter& waiter);  // behind equal ones
    Waiter* First() const;             // null when empty
    void RunAll();                     // those who wait now; who joins meanwhile waits on

  private:
    friend class Scheduler;
    static void Link(Waiter& waiter, Waiter& before);
    void TakeFrom(WaitList& other);

    struct End : Waiter {
        void Run() override {}
    };
    End end_;
};

// The phases of a frame as far as code without a window needs them. The frame loop, or a test, drives it:
// BeginFrame, RunFixedStep (none or several), RunUpdate, RunEndOfFrame. Whatever begins to wait in one frame
// is woken in a later one, in the order of starting. A failure in one callback is logged and stops nothing
// else.
class Scheduler {
  public:
    Scheduler();  // becomes the current one until it is destroyed
    ~Scheduler();
    static Scheduler& Current();

    void BeginFrame(double seconds, double unscaledSeconds);
    void RunFixedStep();
    void RunUpdate();
    void RunEndOfFrame();
    void RunFrame(double seconds);  // a whole frame without fixed steps

    double Time(TimeKind kind) const;  // since the start; the same all through a frame
    uint64_t Frame() const { return frame_; }
    // Seconds in which there should have been frames: the computer slept, or nobody could see the game.
    // Countdowns make up for them.
    double Missed() const { return missed_; }
    void Miss(double seconds) { missed_ += seconds; }

    Subscription NextFrame(std::function<void()> callback);
    Subscription NextFixedStep(std::function<void()> callback);
    Subscription EndOfFrame(std::function<void()> callback);
    Subscription After(double seconds, TimeKind kind, std::function<void()> callback);
    // At most once a frame; after a long frame it catches up in the following ones.
    Subscription Every(double seconds, TimeKind kind, std::function<void()> callback);
    Subscription EveryFixedStep(std::function<void()> callback);

    void Wait(FramePhase phase, Waiter& waiter);
    void WaitFor(double seconds, TimeKind kind, Waiter& waiter);
    void WaitUntil(double time, TimeKind kind, Waiter& waiter);

  private:
    struct ProcessWide {};
    explicit Scheduler(ProcessWide);

    struct Clock {
        double time = 0;
        WaitList timers;
    };
    struct Tick {};

    Clock& ClockOf(TimeKind kind) { return kind == TimeKind::Scaled ? scaled_ : unscaled_; }
    void RunTimers(Clock& clock);
    Subscription At(FramePhase phase, std::function<void()> callback);

    static Scheduler* current_;
    Scheduler* previous_ = nullptr;
    uint64_t frame_ = 0;
    double missed_ = 0;
    Clock scaled_;
    Clock unscaled_;
    WaitList nextFrame_;
    WaitList nextFixedStep_;
    WaitList endOfFrame_;
    CallbackList<Tick> fixedSteps_;
};

}  // namespace base
