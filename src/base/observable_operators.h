/*
 * Each operator returns an Observable that holds a copy of its source and settings and does
 * nothing until somebody subscribes. Subscribing then runs up the chain to the source, while
 * values and the end come back down through the wrapped receivers. What an operator remembers is
 * made anew for each subscription, except in Share, whose purpose is a common state. Operators
 * that need time ask for the current Scheduler when a value arrives.
 */
#pragma once

// The bodies of the operators of observable.h, which includes this file.
//
// An operator that may end before its subscriber does keeps its subscriptions in a shared bag: a source that
// sends while it is being subscribed to can close the bag, and the subscription that arrives afterwards ends
// at once.

#include "base/observable.h"

namespace base {

template <class T>
template <class Function>
auto Observable<T>::Map(Function function) const
    -> Observable<std::decay_t<std::invoke_result_t<Function, const T&>>> {
    using Result = std::decay_t<std::invoke_result_t<Function, const T&>>;
    // Result is the decayed type, so a function that returns a reference still gives a stream of
    // values. The function runs once for each value and subscriber.
    return Observable<Result>([source = *this, function](auto next, auto done) {
        return source.Subscribe([function, next](const T& value) { next(function(value)); }, done);
    });
}

template <class T>
template <class Predicate>
Observable<T> Observable<T>::Where(Predicate predicate) const {
    return Observable([source = *this, predicate](Next next, Done done) {
        return source.Subscribe(
            [predicate, next](const T& value) {
                if (predicate(value)) next(value);
            },
            done);
    });
}

template <class T>
Observable<T> Observable<T>::StartWith(T first) const {
    return Observable([source = *this, first](Next next, Done done) {
        // Sent before the source is subscribed to, so it precedes what the source sends at once. A
        // receiver that fails here is logged and still gets subscribed.
        RunGuarded("A receiver failed", [&] { next(first); });
        return source.Subscribe(next, done);
    });
}

template <class T>
Observable<T> Observable<T>::Skip(int count) const {
    return Observable([source = *this, count](Next next, Done done) {
        // The counter lives inside the receiver, so a copy of the receiver would count for itself.
        // Skip(2) turns 10, 20, 30 into 30; a count of 0 or less lets everything pass.
        return source.Subscribe(
            [next, left = count](const T& value) mutable {
                if (left > 0)
                    --left;
                else
                    next(value);
            },
            done);
    });
}

template <class T>
Observable<T> Observable<T>::First() const {
    return Observable([source = *this](Next next, Done done) {
        auto bag = std::make_shared<SubscriptionBag>();
        bag->Add(source.Subscribe(
            [bag, next, done](const T& value) {
                // A source that sends several values while it is being subscribed to is not in the
                // bag yet and cannot be stopped; this drops its further values.
                if (bag->IsDisposed()) return;
                // Before the value is sent, so that a receiver that makes the source send again
                // gets no second one.
                bag->Dispose();
                next(value);
                if (done) done();
            },
            [bag, done] {
                // Reached when the source ends without a value. After a first value the bag is
                // disposed, and the end has been reported already.
                if (done && !bag->IsDisposed()) done();
            }));
        return EndingOf(bag);
    });
}

template <class T>
Observable<T> Observable<T>::DistinctUntilChanged() const {
    return Observable([source = *this](Next next, Done done) {
        return source.Subscribe(
            [next, last = std::optional<T>()](const T& value) mutable {
                // Empty before the first value, which therefore passes. 1, 1, 2, 1 becomes 1, 2,
                // 1: only neighbours are compared.
                if (last && *last == value) return;
                last = value;
                next(value);
            },
            done);
    });
}

template <class T>
Observable<std::pair<T, T>> Observable<T>::Pairwise() const {
    return Observable<std::pair<T, T>>([source = *this](auto next, auto done) {
        return source.Subscribe(
            [next, last = std::optional<T>()](const T& value) mutable {
                // Stores the new value before sending, so that a value sent from within the
                // receiver is paired with this one. 1, 2, 3 gives (1, 2) and (2, 3).
                auto previous = std::exchange(last, value);
                if (previous) next({std::move(*previous), value});
            },
            done);
    });
}

template <class T>
Observable<T> Observable<T>::Share() const {
    struct State {
        Subject<T> subject;
        Subscription connection;
        int subscribers = 0;
    };
    // The state is made when Share is called, not when somebody subscribes, so all copies of the
    // returned Observable use the same connection.
    return Observable([source = *this, state = std::make_shared<State>()](Next next, Done done) {
        auto bag = std::make_shared<SubscriptionBag>();
        // Joined before the source is connected below, so that the first subscriber gets the
        // values which the source sends at once.
        bag->Add(state->subject.Subscribe(next, done));
        bag->Add(Subscription([state] {
            if (--state->subscribers == 0) state->connection.End();
        }));
        // Only the step from 0 to 1 connects. After the last subscriber has left, the next one
        // connects to the source afresh.
        if (++state->subscribers == 1)
            state->connection = source.Subscribe([state](const T& value) { state->subject.Emit(value); },
                                                 [state] { state->subject.Complete(); });
        return EndingOf(bag);
    });
}

template <class T>
Observable<T> Observable<T>::Throttle(double quietSeconds) const {
    struct State {
        Subscription timer;
        std::optional<T> last;
        void Flush(const Next& next) {
            // Takes the value out before sending it, so it goes out once, and a value that arrives
            // during the call is not lost.
            if (auto value = std::exchange(last, std::nullopt)) next(*value);
        }
    };
    return Observable([source = *this, quietSeconds](Next next, Done done) {
        auto state = std::make_shared<State>();
        auto bag = std::make_shared<SubscriptionBag>();
        bag->Add(source.Subscribe(
            [=](const T& value) {
                state->last = value;
                // Each value replaces the timer and the quiet time starts again. With 0.5 seconds
                // and values at 0, 0.3 and 0.6, only the third is sent, at about 1.1.
                state->timer = Scheduler::Current().After(quietSeconds, TimeKind::Scaled,
                                                          [state, next] { state->Flush(next); });
            },
            [=] {
                // The end does not wait for the quiet time: a value still held is sent at once,
                // and then the end.
                state->timer.End();
                state->Flush(next);
                if (done) done();
            }));
        bag->Add(Subscription([state] { state->timer.End(); }));
        return EndingOf(bag);
    });
}

template <class T>
Observable<T> Observable<T>::ThrottleFirst(double seconds) const {
    return Observable([source = *this, seconds](Next next, Done done) {
        return source.Subscribe(
            [next, seconds, opensAt = std::optional<double>()](const T& value) mutable {
                const double now = Scheduler::Current().Time(TimeKind::Scaled);
                // Dropped values do not move the limit. With 1 second and values at 0, 0.4, 1 and
                // 1.5, those at 0 and 1 pass.
                if (opensAt && now < *opensAt) return;
                opensAt = now + seconds;
                next(value);
            },
            done);
    });
}

template <class T>
Observable<T> Observable<T>::ThrottleFirstFrame() const {
    return Observable([source = *this](Next next, Done done) {
        return source.Subscribe(
            [next, last = std::optional<uint64_t>()](const T& value) mutable {
                const auto frame = Scheduler::Current().Frame();
                // The empty optional equals no frame, so the very first value passes. The frame is
                // noted before sending, so what the receiver causes in the same frame is dropped.
                if (std::exchange(last, frame) != frame) next(value);
            },
            done);
    });
}

template <class T>
Observable<Unit> Observable<T>::BatchFrame() const {
    // One waiter for each subscription, used again frame after frame.
    struct Flush : Waiter {
        Observable<Unit>::Next next;
        void Run() override {
            // Held here, because the receiver may end the subscription that owns this.
            const auto send = next;
            RunGuarded("A receiver failed", [&] { send({}); });
        }
    };
    return Observable<Unit>([source = *this](auto next, auto done) {
        auto flush = std::make_shared<Flush>();
        flush->next = next;
        auto bag = std::make_shared<SubscriptionBag>();
        bag->Add(source.Subscribe(
            [flush](const T&) {
                // However many values come in a frame, the waiter is entered once and sends one
                // signal.
                if (!flush->IsWaiting()) Scheduler::Current().Wait(FramePhase::EndOfFrame, *flush);
            },
            done));
        // The scheduler was given the waiter by reference, so it must leave the queue when the
        // subscription ends.
        bag->Add(Subscription([flush] { flush->Leave(); }));
        return EndingOf(bag);
    });
}

template <class T>
Observable<T> Observable<T>::Delay(double seconds) const {
    return Observable([source = *this, seconds](Next next, Done done) {
        auto waiting = std::make_shared<SubscriptionBag>();
        auto bag = std::make_shared<SubscriptionBag>();
        bag->Add(source.Subscribe(
            [=](const T& value) {
                // Each value gets a timer and a copy of its own, so none replaces another: with 2
                // seconds, values at 0 and 0.5 arrive at 2 and 2.5.
                waiting->Add(Scheduler::Current().After(seconds, TimeKind::Scaled, [=] { next(value); }));
            },
            [=] {
                // The end is delayed as long as the values, so that it does not overtake those
                // still waiting.
                if (done) waiting->Add(Scheduler::Current().After(seconds, TimeKind::Scaled, done));
            }));
        // Ending the subscription also ends the timers, so values still on their way are dropped.
        bag->Add(EndingOf(waiting));
        return EndingOf(bag);
    });
}

template <class T>
Observable<T> Observable<T>::DelayFrame() const {
    // A timer without waiting time; when exactly it sends is up to the scheduler.
    return Delay(0);
}

template <class T, class... Others>
Observable<T> Merge(Observable<T> first, Others... others) {
    return Observable<T>([=](typename Observable<T>::Next next, auto done) {
        auto bag = std::make_shared<SubscriptionBag>();
        // The sources that have not ended yet. With three sources the end is passed on at the
        // third one's end.
        auto open = std::make_shared<size_t>(1 + sizeof...(others));
        auto oneDone = [=] {
            if (--*open == 0 && done) done();
        };
        // One receiver for all sources: the operators behind remember what they have seen.
        auto receiver = std::make_shared<typename Observable<T>::Next>(std::move(next));
        auto forward = [receiver](const T& value) { (*receiver)(value); };
        bag->Add(first.Subscribe(forward, oneDone));
        (bag->Add(others.Subscribe(forward, oneDone)), ...);
        return EndingOf(bag);
    });
}

template <class... T>
Observable<std::tuple<T...>> CombineLatest(Observable<T>... sources) {
    struct State {
        std::tuple<std::optional<T>...> latest;
        size_t open = sizeof...(T);
    };
    return Observable<std::tuple<T...>>([=](auto next, auto done) {
        auto state = std::make_shared<State>();
        auto bag = std::make_shared<SubscriptionBag>();
        auto send = [=] {
            std::apply(
                [&](const auto&... latest) {
                    // Sends nothing until each slot is filled: if a sends 1, then b sends 5, then
                    // a sends 2, the results are (1, 5) and (2, 5). The tuple is a copy, so later
                    // values do not change it.
                    if ((latest.has_value() && ...)) next(std::tuple<T...>(*latest...));
                },
                state->latest);
        };
        // A source that has ended keeps its last value in the results; the end comes when all have
        // ended.
        auto oneDone = [=] {
            if (--state->open == 0 && done) done();
        };
        // The index ties each source to its own slot. If every source sends one value while being
        // subscribed to, only the last of them completes the set, and one result is sent.
        auto connect = [&]<size_t... Index>(std::index_sequence<Index...>) {
            (bag->Add(sources.Subscribe(
                 [=](const T& value) {
                     std::get<Index>(state->latest) = value;
                     send();
                 },
                 oneDone)),
             ...);
        };
        connect(std::index_sequence_for<T...>());
        return EndingOf(bag);
    });
}

}  // namespace base
