#pragma once

#include <functional>
#include <memory>
#include <string>

#include "base/observable.h"

namespace Legacy {

// Counts down in steps, to the first step below zero. Time in which the computer slept counts.
class TimeCounter {
  public:
    using ListenerDelegate = std::function<void(float secondsLeft)>;

    TimeCounter(float time, float interval);
    TimeCounter(const TimeCounter&) = delete;
    TimeCounter& operator=(const TimeCounter&) = delete;

    float GetRemainTime() const { return currentTime_; }
    void RefreshTime(float time);  // also wakes one that has stopped
    void Start() { isPause_ = false; }
    void tick();  // one step by hand
    // Who listens holds the subscription, and ends it to hear no more.
    base::Subscription AddIntervalListener(ListenerDelegate listener);
    void Dispose();

  private:
    void Run();
    void OnTimer();

    float currentTime_, interval_;
    bool isPause_ = false;
    double missed_ = 0;
    base::Subject<float> intervalCallBack_;
    base::Subscription timer_;
};

// The countdowns of the whole process, by name. They are never removed.
namespace TimeManager {

void Add(const std::string& key, float time, float interval);  // one that is there keeps its interval
bool HasTimer(const std::string& key);
void RefreshTime(const std::string& key, float time);
float getRemainTime(const std::string& key);  // 0 when there is none
// Ending the subscription removes the listener. Without such a countdown nothing will ever come.
base::Subscription AddTickListener(const std::string& key, TimeCounter::ListenerDelegate listener);

// Appends "01:02:05"; hours go on beyond two digits.
std::string& parseHourMinSec(int seconds, std::string& builder);
std::string MakeTwoDigit(int number);

}  // namespace TimeManager

}  // namespace Legacy
