/*
 * Runs named countdowns, each driven by its own repeating scheduler timer. TimeManager's functions
 * look a counter up by key in one process-wide store and hand the call on; a key that isn't there
 * gives 0, false or an empty subscription. A counter that has run out stays in the store, so
 * adding its key again wakes it.
 */
#include "game/legacy/framework/time_manager.h"

#include <map>

#include "base/scheduler.h"
#include "game/legacy/framework/singleton.h"

namespace Legacy {

TimeCounter::TimeCounter(float time, float interval) : currentTime_(time), interval_(interval) {
    Run();
}

// Takes the scheduler's running total of missed time as the base, so that a sleep before this
// start isn't subtracted at the first step.
void TimeCounter::Run() {
    missed_ = base::Scheduler::Current().Missed();
    timer_ = base::Scheduler::Current().Every(interval_, base::TimeKind::Scaled, [this] { OnTimer(); });
}

// A timer that still runs keeps its beat, so the first step after this can come sooner than a
// whole interval.
void TimeCounter::RefreshTime(float time) {
    currentTime_ = time;
    if (!timer_) Run();
}

void TimeCounter::OnTimer() {
    // The steps of a sleep are taken at once, but for the last ones: who waits for the end must hear of it.
    const double missed = base::Scheduler::Current().Missed();
    const auto slept = static_cast<float>(missed - std::exchange(missed_, missed));
    if (isPause_) return;
    // With an interval of 1 and 10 left, a sleep of 4 leaves 6, and the step below reports 5. A
    // sleep of 60 stops at 1, so listeners still hear 0 and then -1 before the counter ends.
    if (slept > 0) currentTime_ = std::max(std::min(currentTime_, interval_), currentTime_ - slept);
    if (currentTime_ < 0) return Dispose();
    tick();
}

void TimeCounter::tick() {
    currentTime_ -= interval_;
    intervalCallBack_.Emit(currentTime_);
}

base::Subscription TimeCounter::AddIntervalListener(ListenerDelegate listener) {
    return intervalCallBack_.Subscribe(std::move(listener));
}

// The listeners go too, so whoever wakes the counter later has to subscribe anew. The zero
// replaces the last negative value for those who ask what remains.
void TimeCounter::Dispose() {
    timer_.End();
    intervalCallBack_ = {};
    isPause_ = false;
    currentTime_ = 0;
}

namespace {

// Ends with the process, and its timers with it.
class TimerStore final : public Singleton<TimerStore> {
  public:
    static TimeCounter* Find(const std::string& key) {
        TimerStore* const store = Instance();
        if (!store) return nullptr;
        const auto found = store->mTimers_.find(key);
        return found == store->mTimers_.end() ? nullptr : found->second.get();
    }
    std::map<std::string, std::unique_ptr<TimeCounter>> mTimers_;
};

}  // namespace

void TimeManager::Add(const std::string& key, float time, float interval) {
    if (HasTimer(key)) return RefreshTime(key, time);
    if (TimerStore* const store = TimerStore::Instance())
        store->mTimers_[key] = std::make_unique<TimeCounter>(time, interval);
}

bool TimeManager::HasTimer(const std::string& key) {
    return TimerStore::Find(key);
}

void TimeManager::RefreshTime(const std::string& key, float time) {
    if (TimeCounter* const counter = TimerStore::Find(key)) counter->RefreshTime(time);
}

float TimeManager::getRemainTime(const std::string& key) {
    const TimeCounter* const counter = TimerStore::Find(key);
    return counter ? counter->GetRemainTime() : 0;
}

base::Subscription TimeManager::AddTickListener(const std::string& key,
                                                TimeCounter::ListenerDelegate listener) {
    TimeCounter* const counter = TimerStore::Find(key);
    return counter ? counter->AddIntervalListener(std::move(listener)) : base::Subscription();
}

std::string& TimeManager::parseHourMinSec(int seconds, std::string& builder) {
    const int hours = seconds / 3600;
    // 3725 seconds hold 62 minutes, of which 60 belong to the hour.
    return builder += MakeTwoDigit(hours) + ":" + MakeTwoDigit(seconds / 60 - hours * 60) + ":" +
                      MakeTwoDigit(seconds % 60);
}

std::string TimeManager::MakeTwoDigit(int number) {
    return (number < 10 ? "0" : "") + std::to_string(number);
}

}  // namespace Legacy
