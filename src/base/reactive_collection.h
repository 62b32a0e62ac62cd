#pragma once

#include <algorithm>
#include <memory>
#include <stdexcept>
#include <utility>
#include <vector>

#include "base/observable.h"

namespace base {

template <class T>
struct CollectionAddEvent {
    int Index;
    T Value;
};
template <class T>
struct CollectionRemoveEvent {
    int Index;
    T Value;
};
template <class T>
struct CollectionReplaceEvent {
    int Index;
    T OldValue;
    T NewValue;
};
template <class T>
struct CollectionMoveEvent {
    int OldIndex;
    int NewIndex;
    T Value;
};

// The number of elements as a stream; shared by the collection and the dictionary.
Observable<int> WithCurrentCount(Observable<int> changes, std::function<int()> current);

// A list that tells its changes: first what happened, then the new count where it changed. Clearing an empty
// list is silent. Copies and moves behave as those of ReactiveProperty: assigning a copy keeps the
// subscribers and tells them. A receiver that changes the list while it is being read must not hold
// references into it.
template <class T>
class ReactiveCollection {
  public:
    ReactiveCollection() : state_(std::make_shared<State>()) {}
    ReactiveCollection(std::initializer_list<T> items) : ReactiveCollection() { state_->items = items; }
    explicit ReactiveCollection(std::vector<T> items) : ReactiveCollection() {
        state_->items = std::move(items);
    }
    ReactiveCollection(const ReactiveCollection& other) : ReactiveCollection(other.Items()) {}
    ReactiveCollection(ReactiveCollection&&) noexcept = default;
    ReactiveCollection& operator=(const ReactiveCollection& other) {
        if (this == &other) return *this;
        if (!state_) state_ = std::make_shared<State>();
        Clear();
        for (const T& item : other) Add(item);
        return *this;
    }
    ReactiveCollection& operator=(ReactiveCollection&&) noexcept = default;

    const std::vector<T>& Items() const { return state_->items; }
    int Count() const { return static_cast<int>(Items().size()); }
    bool IsEmpty() const { return Items().empty(); }
    const T& operator[](int index) const { return Items().at(Checked(index)); }
    T& operator[](int index) { return state_->items.at(Checked(index)); }  // a change in place is not told
    auto begin() const { return Items().begin(); }
    auto end() const { return Items().end(); }
    int IndexOf(const T& value) const {  // -1 when missing
        const auto found = std::find(begin(), end(), value);
        return found == end() ? -1 : static_cast<int>(found - begin());
    }
    bool Contains(const T& value) const { return IndexOf(value) >= 0; }

    void Add(T value) { Insert(Count(), std::move(value)); }
    void Insert(int index, T value) {
        if (index < 0 || index > Count()) throw std::out_of_range("ReactiveCollection::Insert");
        const auto state = state_;  // a receiver may drop this collection
        state->items.insert(state->items.begin() + index, value);
        state->added.Emit({index, std::move(value)});
        state->TellCount();
    }
    bool Remove(const T& value) {
        const int index = IndexOf(value);
        if (index >= 0) RemoveAt(index);
        return index >= 0;
    }
    void RemoveAt(int index) {
        const auto state = state_;
        T removed = std::move(state->items.at(Checked(index)));
        state->items.erase(state->items.begin() + index);
        state->removed.Emit({index, std::move(removed)});
        state->TellCount();
    }
    void Replace(int index, T value) {
        T old = std::exchange(state_->items.at(Checked(index)), value);
        state_->replaced.Emit({index, std::move(old), std::move(value)});
    }
    void Move(int oldIndex, int newIndex) {
        auto& items = state_->items;
        T value = items.at(Checked(oldIndex));
        if (newIndex < 0 || newIndex >= Count()) throw std::out_of_range("ReactiveCollection::Move");
        items.erase(items.begin() + oldIndex);
        items.insert(items.begin() + newIndex, value);
        state_->moved.Emit({oldIndex, newIndex, std::move(value)});
    }
    void Clear() {
        if (IsEmpty()) return;
        const auto state = state_;
        const auto old = std::exchange(state->items, {});
        state->reset.Emit();
        state->TellCount();
    }

    Observable<CollectionAddEvent<T>> ObserveAdd() const { return state_->added.AsObservable(); }
    Observable<CollectionRemoveEvent<T>> ObserveRemove() const { return state_->removed.AsObservable(); }
    Observable<CollectionReplaceEvent<T>> ObserveReplace() const { return state_->replaced.AsObservable(); }
    Observable<CollectionMoveEvent<T>> ObserveMove() const { return state_->moved.AsObservable(); }
    Observable<Unit> ObserveReset() const { return state_->reset.AsObservable(); }
    Observable<int> ObserveCountChanged(bool withCurrent = false) const {
        auto changes = state_->count.AsObservable();
        if (!withCurrent) return changes;
        return WithCurrentCount(changes, [state = state_] { return static_cast<int>(state->items.size()); });
    }

  private:
    struct State {
        std::vector<T> items;
        Subject<CollectionAddEvent<T>> added;
        Subject<CollectionRemoveEvent<T>> removed;
        Subject<CollectionReplaceEvent<T>> replaced;
        Subject<CollectionMoveEvent<T>> moved;
        Subject<Unit> reset;
        Subject<int> count;

        void TellCount() { count.Emit(static_cast<int>(items.size())); }
    };

    // A negative index turns into one far behind the end, which the vector refuses.
    static size_t Checked(int index) { return static_cast<size_t>(index); }

    std::shared_ptr<State> state_;
};

}  // namespace base
