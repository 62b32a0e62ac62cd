#pragma once

#include <algorithm>
#include <random>
#include <ranges>
#include <span>
#include <string>
#include <utility>
#include <vector>

#include "base/enum_names.h"

namespace QX {

// Draws that may differ from run to run. One generator serves the whole game; tests seed it.
namespace GameUtils {

std::mt19937_64& SysRand();

int RandomRange(int min, int max);  // in [min, max), min when they are equal
float RandomRange(float min, float max);
bool RandomBoolFromPercent(float ratio);  // a share from 0 to 1, whatever the name says

inline bool RandomBool() {
    return RandomBoolFromPercent(0.5f);
}

// A place chosen by weight: the last one when all weights are 0, -1 for an empty list.
int RandomWeightedList(std::span<const int> weights);

// A number from 0 to range - 1 that is not excluded; 0 when all are.
int GetNewIndex(int range, const std::vector<int>& notThisIndex);
// One in [min, max) that is not excluded; min when all are.
int GetNewIndex(int min, int max, const std::vector<int>& notThisIndex);
float GetNewIndex(float min, float max, const std::vector<float>& notThisIndex);
std::vector<int> GetRandomList(int range);  // 0 to range - 1 in any order

std::string GenerateUniqueID();           // 32 hexadecimal digits
std::string GetRandomString(int length);  // small letters and digits

// Logs that nothing was left to choose from.
void ReportNoNewIndex(std::size_t excluded, std::size_t pool);

// The place of an element that is not excluded; 0 when all are.
template <class T>
int GetNewT(const std::vector<T>& pool, const std::vector<T>& notThis) {
    std::vector<int> free;
    for (std::size_t i = 0; i < pool.size(); ++i)
        if (std::ranges::find(notThis, pool[i]) == notThis.end()) free.push_back(static_cast<int>(i));
    if (!free.empty()) return free[static_cast<std::size_t>(RandomRange(0, static_cast<int>(free.size())))];
    ReportNoNewIndex(notThis.size(), pool.size());
    return 0;
}

}  // namespace GameUtils

namespace SequenceExtensions {

// Any element, or the type's empty value when there is none.
template <std::ranges::random_access_range Range>
std::ranges::range_value_t<Range> Random(const Range& source) {
    const int count = static_cast<int>(std::ranges::size(source));
    if (count == 0) return {};
    return std::ranges::begin(source)[GameUtils::RandomRange(0, count)];
}

template <class T>
void Shuffle(std::vector<T>& list) {
    std::ranges::shuffle(list, GameUtils::SysRand());
}

}  // namespace SequenceExtensions

namespace GameStaticUtils {

// Any of the enumeration's values from `from` to `to`, both included; its 0 when there is none.
template <class TEnum>
TEnum RandomRange(int from, int to) {
    std::vector<TEnum> within;
    for (const TEnum value : base::AllValues<TEnum>())
        if (static_cast<int>(value) >= from && static_cast<int>(value) <= to) within.push_back(value);
    return SequenceExtensions::Random(within);
}

}  // namespace GameStaticUtils

}  // namespace QX
