#include "game/util/game_time.h"

#include <cmath>
#include <initializer_list>
#include <memory>

#include "game/util/debug.h"
#include "game/util/loc_format.h"
#include "game/util/time_util.h"

namespace QX {

namespace {

constexpr double MinutesPerHour = 60;
constexpr double MinutesPerDay = 24 * MinutesPerHour;

struct Part {
    const char* term;
    double number;
    bool always = false;
};

std::string JoinParts(std::initializer_list<Part> parts) {
    std::string text;
    for (const Part& part : parts) {
        const int number = static_cast<int>(part.number);
        if (number < 1 && !part.always) continue;
        if (!text.empty()) text += ' ';
        text += GameUtils::LocFormat(part.term, {number});
    }
    return text;
}

Part Days(double minutes) {
    return {"DurationInfo_Days", minutes / MinutesPerDay, true};
}
Part Hours(double minutes) {
    return {"DurationInfo_Hours", std::fmod(minutes / MinutesPerHour, 24)};
}
Part Minutes(double minutes, bool always = false) {
    return {"DurationInfo_Minutes", std::fmod(minutes, MinutesPerHour), always};
}

}  // namespace

base::DateTime GameUtils::GetGameTime() {
    const base::DateTime now = TimeUtil::Now();
    const GameTimeOffset* offset = GameTimeOffset::current;
    if (offset == nullptr || !offset->test_dateTime_enabled) return now;
    return now.AddHours(offset->test_deltaTimeHour).AddMinutes(offset->test_deltaTimeMinute);
}

base::DateTime GameUtils::GetFlooredTime_Day(const base::DateTime& time) {
    return time.Date();
}
base::DateTime GameUtils::GetFlooredGameTime_Day() {
    return GetGameTime().Date();
}

double GameUtils::GetFlooredDiffDays(const base::DateTime& targetDate) {
    return (GetFlooredGameTime_Day() - targetDate.Date()).TotalDays();
}

base::DateTime GameUtils::GetDateParse(int date) {
    return base::DateTime(date / 10000, date / 100 % 100, date % 100);
}

std::string GameUtils::GetDuration_Min(float _min) {
    if (_min < MinutesPerHour) return JoinParts({Minutes(_min, true)});
    if (_min < MinutesPerDay) return JoinParts({Hours(_min), Minutes(_min)});
    return JoinParts({Days(_min), Hours(_min), Minutes(_min)});
}

std::string GameUtils::GetTwoDuration_Min(float _min) {
    return _min < MinutesPerDay ? GetDuration_Min(_min) : JoinParts({Days(_min), Hours(_min)});
}

std::string GameUtils::GetOneDuration_Min(double _min) {
    if (_min < MinutesPerHour) return JoinParts({Minutes(_min, true)});
    return JoinParts({_min < MinutesPerDay ? Hours(_min) : Days(_min)});
}

std::string GameUtils::GetDuration_Sec(float _sec) {
    return JoinParts({{"DurationInfo_Seconds", std::fmod(_sec, 60.0), true}});
}

base::Observable<float> GameUtils::createCountDownObservable(int time) {
    if (time <= 0) {
        Error("A countdown was started with no time left");
        time = 0;
    }
    return base::Observable<float>([time](auto next, auto done) {
        // Shared, because the countdown ends itself while its timer is calling.
        auto bag = std::make_shared<base::SubscriptionBag>();
        const base::DateTime start = TimeUtil::Now();
        bag->Add(base::Timer(0, 1).Subscribe([=, held = std::weak_ptr(bag)](int ticks) {
            const auto running = held.lock();
            if (!running || running->IsDisposed()) return;
            // No tick comes while the player is away: the clock tells what they missed.
            const double onClock = std::min<double>(TimeUtil::Since(start).TotalSeconds(), time);
            const int passed = onClock > ticks + 2 ? static_cast<int>(onClock) : ticks;
            if (passed == time) running->Dispose();
            next(static_cast<float>(time - passed));
            if (passed == time && done) done();
        }));
        return base::EndingOf(bag);
    });
}

}  // namespace QX
