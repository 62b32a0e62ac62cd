#pragma once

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

}  // namespace GameUtils

}  // namespace QX
