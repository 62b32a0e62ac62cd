#pragma once

#include "base/life.h"
#include "game/util/reactive_numbers.h"

namespace QX::GameStaticUtils {

// Counts a shown number up to its new value in visible steps, of a tenth of a second at least: a few points
// take the given time, many about a second. Down it goes in one step. The number must outlive `life`.
void Anim(base::Life& life, ObscuredIntReactiveProperty& target, int end, float duration);

}  // namespace QX::GameStaticUtils
