#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <tuple>
#include <type_traits>
#include <utility>

#include "base/callback_list.h"
#include "base/log.h"
#include "base/scheduler.h"
#include "base/subscription.h"

namespace base {

struct Unit {
    bool operator==(const Unit&) const = default;
};

// A stream of values: a description of how to subscribe, cheap to copy, that may outlive its source. Nothing
// happens before somebody subscribes, and every subscriber gets a run of the operators of his own (but see
// Share).
template <class T>
class Observable {
  public:
    using Value = T;
    using Next = std::function<void(const T&)>;
    using Done = std::function<void()>;
    using Connect = std::function<Subscription(Next, Done)>;

    Observable() = default;  // never sends anything
    explicit Observable(Connect connect) : connect_(std::move(connect)) {}

    // Values that are there already arrive before this returns.
    Subscription Subscribe(Next next, Done done = {}) const {
        return connect_ ? connect_(std::move(next), std::move(done)) : Subscription();
    }

    template <class Function>
    auto Map(Function function) const -> Observable<std::decay_t<std::invoke_result_t<Function, const T&>>>;
    template <class Predicate>
    Observable Where(Predicate predicate) const;
    Observable StartWith(T first) const;
    Observable Skip(int count) const;
    Observable First() const;
    Observable DistinctUntilChanged() const;
    Observable<std::pair<T, T>> Pairwise()
        const;  // previous and current: the first value alone sends nothing
    // One subscription to the source for all, from the first subscriber to the last; later ones get no old
    // values.
    Observable Share() const;

    Observable Throttle(double quietSeconds) const;  // the last value, once the source was quiet for so long
    Observable ThrottleFirst(double seconds) const;  // passes one, then drops all others for so long
    Observable ThrottleFirstFrame() const;           // passes the first one of each frame
    // One signal at the end of each frame in which something came. What comes while these signals are sent
    // belongs to the next frame.
    Observable<Unit> BatchFrame() const;
    Observable Delay(double seconds) const;
    Observable DelayFrame() const;

  private:
    Connect connect_;
};

// A source that its owner sends through. Without receivers it costs nothing.
template <class T>
class Subject {
  public:
    void Emit(const T& value) { receivers_.Emit(value); }
    void Emit()
        requires std::is_same_v<T, Unit>
    {
        Emit(Unit{});
    }
    void Complete() { receivers_.Complete(); }

    Subscription Subscribe(std::function<void(const T&)> next, std::function<void()> done = {}) const {
        return receivers_.Subscribe(std::move(next), std::move(done));
    }
    Observable<T> AsObservable() const {
        return Observable<T>([receivers = receivers_.Share()](auto next, auto done) {
            return receivers.Subscribe(std::move(next), std::move(done));
        });
    }

  private:
    CallbackList<T> receivers_;
};

// All values of all sources, subscribed from left to right.
template <class T, class... Others>
Observable<T> Merge(Observable<T> first, Others... others);

// The latest values of all sources, at every change of one; silent until each has sent one.
template <class... T>
Observable<std::tuple<T...>> CombineLatest(Observable<T>... sources);

// Counts 0, 1, 2... in scaled time: the first after `due`, the others each `period` later. Without a period
// it ends after the first.
Observable<int> Timer(double due, double period);
Observable<int> Timer(double due);
Observable<int> Interval(double seconds);
// The same, but only so many values, and then the end; with none it ends at once.
Observable<int> Count(int values, double due, double period, TimeKind kind = TimeKind::Scaled);

}  // namespace base

#include "base/observable_operators.h"
