/*
 * Streams of counted numbers driven by the current Scheduler, and one that puts a current count
 * before its changes. Each subscription starts its own timer and its own count. The repeating ones
 * wait once for the due time, then replace that timer by a periodic one in the same State, which
 * the returned Subscription keeps alive.
 */
#include "base/observable.h"

#include <algorithm>

#include "base/reactive_collection.h"

namespace base {

Observable<int> Timer(double due, double period) {
    return Observable<int>([=](auto next, auto) {
        struct State {
            Subscription timer;
            int count = 0;
        };
        auto state = std::make_shared<State>();
        // A raw pointer, because the state owns the timer and a shared one would close a circle.
        // The count rises before the call, and the state is not touched after it: the receiver may
        // have ended it.
        auto tick = [next, raw = state.get()] { next(raw->count++); };
        state->timer = Scheduler::Current().After(due, TimeKind::Scaled, [=, raw = state.get()] {
            // In place before the first value is sent, because its receiver may end the whole.
            raw->timer = Scheduler::Current().Every(period, TimeKind::Scaled, tick);
            tick();
        });
        return Subscription([state] { state->timer.End(); });
    });
}

Observable<int> Timer(double due) {
    return Observable<int>([=](auto next, auto done) {
        return Scheduler::Current().After(due, TimeKind::Scaled, [=] {
            next(0);
            if (done) done();
        });
    });
}

Observable<int> Interval(double seconds) {
    return Timer(seconds, seconds);
}

Observable<int> Count(int values, double due, double period, TimeKind kind) {
    struct State {
        Subscription timer;
        int count = 0;
        // Read at subscription, so that only what is missed from then on counts.
        double missed = Scheduler::Current().Missed();
    };
    return Observable<int>([=](auto next, auto done) {
        if (values <= 0) {
            if (done) done();
            return Subscription();
        }
        auto state = std::make_shared<State>();
        // Held for the length of a call, because a receiver or the last value ends the whole.
        auto tick = [=, weak = std::weak_ptr(state)] {
            const auto held = weak.lock();
            // Whole missed periods are skipped, the rest is carried over: with a period of 1 and
            // 2.5 missed, a count of 3 sends 5 and leaves 0.5. The cap makes sure that the last
            // value, values - 1, is still sent.
            const int missed = static_cast<int>((Scheduler::Current().Missed() - held->missed) / period);
            held->missed += missed * period;
            const int value = std::min(held->count + missed, values - 1);
            held->count = value + 1;
            // Ended before the value is sent, so that no tick can follow the last one.
            if (value == values - 1) held->timer.End();
            next(value);
            if (value == values - 1 && done) done();
        };
        state->timer = Scheduler::Current().After(due, kind, [=, raw = state.get()] {
            raw->timer = Scheduler::Current().Every(period, kind, tick);
            tick();
        });
        return Subscription([state] { state->timer.End(); });
    });
}

Observable<int> WithCurrentCount(Observable<int> changes, std::function<int()> current) {
    return Observable<int>([=](auto next, auto done) {
        // The count is asked for at each subscription. If that or the receiver fails, it is logged
        // and the changes are subscribed to all the same.
        RunGuarded("A receiver failed", [&] { next(current()); });
        return changes.Subscribe(next, done);
    });
}

}  // namespace base
