#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>

#include "base/reactive.h"

namespace QX {

// The balances and counters of the saved state.
using ObscuredIntReactiveProperty = base::ReactiveProperty<int>;
using ObscuredFloatReactiveProperty = base::ReactiveProperty<float>;

// A balance that cannot grow any further stays where it is: it never turns into a debt.
constexpr int AddWithinLimits(int balance, std::int64_t value) {
    return static_cast<int>(std::clamp<std::int64_t>(balance + value, std::numeric_limits<int>::min(),
                                                     std::numeric_limits<int>::max()));
}
inline void Increase(int& counter, std::int64_t by = 1) {
    counter = AddWithinLimits(counter, by);
}
inline void Add(ObscuredIntReactiveProperty& balance, std::int64_t value) {
    balance.SetValue(AddWithinLimits(balance.Value(), value));
}

}  // namespace QX
