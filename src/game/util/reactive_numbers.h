#pragma once

#include "base/reactive.h"

namespace QX {

// The balances and counters of the saved state.
using ObscuredIntReactiveProperty = base::ReactiveProperty<int>;
using ObscuredFloatReactiveProperty = base::ReactiveProperty<float>;

}  // namespace QX
