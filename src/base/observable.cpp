#include "base/observable.h"

#include "base/reactive_collection.h"

namespace base {

Observable<int> Timer(double due, double period) {
    return Observable<int>([=](auto next, auto) {
        struct State {
            Subscription timer;
            int count = 0;
        };
        auto state = std::make_shared<State>();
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

Observable<int> WithCurrentCount(Observable<int> changes, std::function<int()> current) {
    return Observable<int>([=](auto next, auto done) {
        RunGuarded("A receiver failed", [&] { next(current()); });
        return changes.Subscribe(next, done);
    });
}

}  // namespace base
