/*
 * Keeps the entries in a linked list in the order of arrival, and beside it a hash map from each
 * key to its place in that list, so a lookup needs no walk and a removal leaves the other values
 * where they are. Both live in a state behind a shared pointer, together with the subjects whose
 * streams the observing methods hand out. A change first brings list and map in step, then emits
 * its event, then the new count if entries came or went.
 */
#pragma once

#include <list>
#include <memory>
#include <stdexcept>
#include <unordered_map>
#include <utility>

#include "base/observable.h"
#include "base/reactive_collection.h"

namespace base {

template <class K, class V>
struct DictionaryAddEvent {
    K Key;
    V Value;
};
template <class K, class V>
struct DictionaryRemoveEvent {
    K Key;
    V Value;
};
template <class K, class V>
struct DictionaryReplaceEvent {
    K Key;
    V OldValue;
    V NewValue;
};

// A map that tells its changes and is read in the order in which its keys came. Setting a key again is told
// as a replacement, also with an equal value. Values stay in their place until their key is removed. Copies
// and moves behave as those of ReactiveProperty.
template <class K, class V>
class ReactiveDictionary {
  public:
    using Entry = std::pair<const K, V>;

    ReactiveDictionary() : state_(std::make_shared<State>()) {}
    // Fills the new state directly: nobody can have subscribed to it yet, so there is nothing to
    // tell.
    ReactiveDictionary(const ReactiveDictionary& other) : ReactiveDictionary() {
        for (const auto& [key, value] : other) state_->Append(key, value);
    }
    ReactiveDictionary(ReactiveDictionary&&) noexcept = default;
    // Keeps the state and with it the subscribers, who see the copy as single steps. Two entries
    // assigned over a filled map tell: reset, count 0, add, count 1, add, count 2.
    ReactiveDictionary& operator=(const ReactiveDictionary& other) {
        // Without this, clearing would empty the source as well.
        if (this == &other) return *this;
        if (!state_) state_ = std::make_shared<State>();
        Clear();
        for (const auto& [key, value] : other) Set(key, value);
        return *this;
    }
    ReactiveDictionary& operator=(ReactiveDictionary&&) noexcept = default;

    int Count() const { return static_cast<int>(state_->entries.size()); }
    bool IsEmpty() const { return state_->entries.empty(); }
    bool ContainsKey(const K& key) const { return state_->places.contains(key); }
    V* Find(const K& key) {  // null when missing; a change in place is not told
        const auto found = state_->places.find(key);
        // The pointer leads into the list node, so it stays good while other keys come and go.
        return found == state_->places.end() ? nullptr : &found->second->second;
    }
    const V* Find(const K& key) const { return const_cast<ReactiveDictionary*>(this)->Find(key); }
    const V& At(const K& key) const {
        if (const V* value = Find(key)) return *value;
        throw std::out_of_range("ReactiveDictionary: no such key");
    }
    V& At(const K& key) { return const_cast<V&>(std::as_const(*this).At(key)); }
    auto begin() { return state_->entries.begin(); }
    auto end() { return state_->entries.end(); }
    auto begin() const { return std::as_const(state_->entries).begin(); }
    auto end() const { return std::as_const(state_->entries).end(); }

    void Set(const K& key, V value) {
        const auto state = state_;  // a receiver may drop this dictionary
        if (V* present = Find(key)) {
            // The value is copied into the map, then moved into the event. No count follows, since
            // the number of entries is the same.
            V old = std::exchange(*present, value);
            state->replaced.Emit({key, std::move(old), std::move(value)});
            return;
        }
        state->Append(key, value);
        state->added.Emit({key, std::move(value)});
        state->TellCount();
    }
    bool Remove(const K& key) {
        const auto state = state_;
        const auto found = state->places.find(key);
        if (found == state->places.end()) return false;
        // The entry is moved to a local list instead of being erased, so a key passed by reference
        // from that very entry stays valid to the end, and the value can move into the event.
        std::list<Entry> removed;
        removed.splice(removed.begin(), state->entries, found->second);
        state->places.erase(found);
        state->removed.Emit({removed.front().first, std::move(removed.front().second)});
        state->TellCount();
        return true;
    }
    void Clear() {
        if (IsEmpty()) return;
        const auto state = state_;
        // The old entries live until the receivers have been told. The places still point into
        // them and must go before a receiver looks up a key.
        const auto old = std::exchange(state->entries, {});
        state->places.clear();
        state->reset.Emit();
        state->TellCount();
    }

    Observable<DictionaryAddEvent<K, V>> ObserveAdd() const { return state_->added.AsObservable(); }
    Observable<DictionaryRemoveEvent<K, V>> ObserveRemove() const { return state_->removed.AsObservable(); }
    Observable<DictionaryReplaceEvent<K, V>> ObserveReplace() const {
        return state_->replaced.AsObservable();
    }
    Observable<Unit> ObserveReset() const { return state_->reset.AsObservable(); }
    Observable<int> ObserveCountChanged(bool withCurrent = false) const {
        auto changes = state_->count.AsObservable();
        if (!withCurrent) return changes;
        // The function holds the state itself, so it can count even after the dictionary is gone.
        return WithCurrentCount(changes,
                                [state = state_] { return static_cast<int>(state->entries.size()); });
    }

  private:
    struct State {
        std::list<Entry> entries;
        // Storing iterators works because those of a list survive insertions and removals of other
        // entries.
        std::unordered_map<K, typename std::list<Entry>::iterator> places;
        Subject<DictionaryAddEvent<K, V>> added;
        Subject<DictionaryRemoveEvent<K, V>> removed;
        Subject<DictionaryReplaceEvent<K, V>> replaced;
        Subject<Unit> reset;
        Subject<int> count;

        // The key must not be present yet: the list would take a second entry, while the map would
        // keep the place of the first.
        void Append(const K& key, const V& value) {
            entries.emplace_back(key, value);
            places.emplace(key, std::prev(entries.end()));
        }
        void TellCount() { count.Emit(static_cast<int>(entries.size())); }
    };

    std::shared_ptr<State> state_;
};

}  // namespace base
