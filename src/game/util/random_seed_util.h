#pragma once

#include <cstddef>
#include <cstdint>
#include <span>
#include <utility>
#include <vector>

namespace QX {

// Draws that depend on nothing but their seed. What an item yields is drawn from its saved state, so closing
// the game never changes it: the numbers must stay the same in every build and for every seed.
namespace RandomSeedUtil {

double NextDouble(std::int32_t seed);  // in [0, 1)
std::int32_t Next(std::int32_t seed);  // in [0, 2147483646]
// In [min, max), min when they are equal. Throws std::out_of_range when min is the larger one.
std::int32_t Next(std::int32_t seed, std::int32_t min, std::int32_t max);

// The chosen place; weights of 0 are never chosen. Throws std::invalid_argument when no other is there.
std::size_t SelectIndexByWeight(std::span<const float> weights, std::int32_t seed);

// An element, or the type's empty value when there is none.
template <class T>
T RandomSelect(const std::vector<T>& items, std::int32_t seed) {
    if (items.empty()) return T{};
    return items[static_cast<std::size_t>(Next(seed, 0, static_cast<std::int32_t>(items.size())))];
}

template <class T, class Weight>
T RandomSelectByWeight(const std::vector<std::pair<T, Weight>>& items, std::int32_t seed) {
    static std::vector<float> weights;  // board items draw often: one list serves all draws
    weights.clear();
    for (const auto& [item, weight] : items) weights.push_back(static_cast<float>(weight));
    return items[SelectIndexByWeight(weights, seed)].first;
}

}  // namespace RandomSeedUtil

}  // namespace QX
