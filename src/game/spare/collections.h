#pragma once

#include <algorithm>
#include <iterator>
#include <map>
#include <utility>
#include <vector>

#include "base/format.h"
#include "base/reactive.h"
#include "game/util/debug.h"

namespace QX {

namespace GameStaticUtils {

// Stores the value under the key, whether the key is there or not.
template <class K, class V>
void TryAdd(base::ReactiveDictionary<K, V>& dictionary, const K& key, V value) {
    dictionary.Set(key, std::move(value));
}

template <class K, class V>
void TryAdd(std::map<K, V>& dictionary, const K& key, V value) {
    dictionary.insert_or_assign(key, std::move(value));
}
// False when the list has the item already.
template <class T>
bool TryAdd(std::vector<T>& list, const T& item) {
    if (std::ranges::find(list, item) != list.end()) return false;
    list.push_back(item);
    return true;
}
template <class K>
void TryAddInt(std::map<K, int>& counts, const K& key, int amount) {
    counts[key] += amount;
}

// The first element that is so, or the type's empty value.
template <class T, class Predicate>
T Find(const base::ReactiveCollection<T>& source, Predicate predicate) {
    const auto found = std::ranges::find_if(source, predicate);
    return found == source.end() ? T{} : *found;
}
template <class T, class Predicate>
std::vector<T> FindAll(const base::ReactiveCollection<T>& source, Predicate predicate) {
    std::vector<T> all;
    std::ranges::copy_if(source, std::back_inserter(all), predicate);
    return all;
}
template <class T, class Predicate>
int FindIndex(const base::ReactiveCollection<T>& source, Predicate predicate) {  // -1 when none is so
    const auto found = std::ranges::find_if(source, predicate);
    return found == source.end() ? -1 : static_cast<int>(found - source.begin());
}
// Each removal is told on its own.
template <class T, class Predicate>
void RemoveAll(base::ReactiveCollection<T>& source, Predicate predicate) {
    for (const T& item : FindAll(source, predicate)) source.Remove(item);
}

// Whether there is an entry at this place, and not one whose key and value are both empty.
template <class K, class V>
bool ContainsIndex(const std::map<K, V>& dictionary, int index) {
    if (index < 0 || index >= static_cast<int>(dictionary.size())) return false;
    const auto& [key, value] = *std::next(dictionary.begin(), index);
    return key != K{} || value != V{};
}

// Adds the entries of all sources in turn. At the first key that is taken already it logs, stops and answers
// false; what was added so far stays.
template <class Map, class... Sources>
bool Merge(Map& target, const Sources&... sources) {
    const auto add = [&target](const auto& source) {
        for (const auto& [key, value] : source) {
            if (target.contains(key)) {
                GameUtils::Error(base::Format("Merge: the key {0} is there already", {key}));
                return false;
            }
            target.emplace(key, value);
        }
        return true;
    };
    return (add(sources) && ...);
}

}  // namespace GameStaticUtils

namespace GameUtils {

// The sum of the first n terms of a, a + d, a + 2d, ...
inline int GetArithmeticalProgression(int a, int d, int n) {
    return static_cast<int>(static_cast<float>(n * (2 * a + (n - 1) * d)) * 0.5f);
}

// Puts the second list behind the first one, and returns that.
template <class T>
std::vector<T>& SumList(std::vector<T>& list1, const std::vector<T>& list2) {
    list1.insert(list1.end(), list2.begin(), list2.end());
    return list1;
}
template <class T>
std::vector<T> SumList(const std::vector<std::vector<T>>& lists) {
    std::vector<T> sum;
    for (const std::vector<T>& list : lists) SumList(sum, list);
    return sum;
}

template <class TEnum>
std::vector<TEnum> ToListType(const std::vector<int>& numbers) {
    std::vector<TEnum> list;
    for (const int number : numbers) list.push_back(static_cast<TEnum>(number));
    return list;
}

// Each number tenfold, cut towards zero.
inline std::vector<int> FloatToInt10(const std::vector<float>& numbers) {
    std::vector<int> list;
    for (const float number : numbers) list.push_back(static_cast<int>(number * 10));
    return list;
}

}  // namespace GameUtils

namespace SequenceExtensions {

// What the selector makes of each element, without the results that are null.
template <class Source, class Selector>
auto SelectWhereNotNull(const Source& source, Selector selector) {
    std::vector<std::decay_t<decltype(selector(*std::begin(source)))>> results;
    for (const auto& element : source)
        if (auto result = selector(element)) results.push_back(std::move(result));
    return results;
}

}  // namespace SequenceExtensions

}  // namespace QX
