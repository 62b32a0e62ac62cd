#pragma once

#include <concepts>
#include <memory>
#include <utility>

#include "base/observable.h"

namespace base {

// A value that tells its changes. Who subscribes gets the current value at once, then every change; setting
// an equal value is silent. A copy is a value of its own without subscribers; assigning a copy sets the
// value; a move takes the subscribers along, and what was moved from can only be assigned to or destroyed.
template <class T>
class ReactiveProperty {
  public:
    ReactiveProperty() : ReactiveProperty(T{}) {}
    explicit ReactiveProperty(T value) : state_(std::make_shared<State>(std::move(value))) {}
    ReactiveProperty(const ReactiveProperty& other) : ReactiveProperty(other.Value()) {}
    ReactiveProperty(ReactiveProperty&&) noexcept = default;
    ReactiveProperty& operator=(const ReactiveProperty& other) {
        if (!state_) state_ = std::make_shared<State>(other.Value());
        SetValue(other.Value());
        return *this;
    }
    ReactiveProperty& operator=(ReactiveProperty&&) noexcept = default;

    const T& Value() const { return state_->value; }
    void SetValue(T value) {
        if constexpr (std::equality_comparable<T>)
            if (state_->value == value) return;
        SetValueAndForceNotify(std::move(value));
    }
    void SetValueAndForceNotify(T value) {
        // Receivers get the value of this call, also when one of them sets the next one meanwhile: that one
        // goes to all of them first, and those behind its setter then end on this older value. Ask Value()
        // where it matters.
        state_->value = value;
        state_->changes.EmitState(value);
    }

    Subscription Subscribe(std::function<void(const T&)> next, std::function<void()> done = {}) const {
        return state_->Subscribe(std::move(next), std::move(done));
    }
    Observable<T> AsObservable() const {
        return Observable<T>([state = state_](auto next, auto done) {
            return state->Subscribe(std::move(next), std::move(done));
        });
    }
    Observable<T> Changes() const {  // without the current value
        return Observable<T>([changes = state_->changes.Share()](auto next, auto done) {
            return changes.Subscribe(std::move(next), std::move(done));
        });
    }

    // Ends the notifications for good, and tells the subscribers so. The value can still be read and set.
    void Dispose() { state_->changes.Complete(); }

  private:
    struct State {
        explicit State(T initial) : value(std::move(initial)) {}
        Subscription Subscribe(std::function<void(const T&)> next, std::function<void()> done) {
            if (!changes.IsCompleted()) RunGuarded("A receiver failed", [&] { next(T(value)); });
            return changes.Subscribe(std::move(next), std::move(done));
        }

        T value;
        CallbackList<T> changes;
    };

    std::shared_ptr<State> state_;
};

}  // namespace base

#include "base/reactive_collection.h"
#include "base/reactive_dictionary.h"
