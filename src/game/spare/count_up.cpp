/*
 * Counts a number towards its new value in timed steps: Anim works out their length, size and
 * count, and Count runs them as a task bound to `life`.
 */
#include "game/spare/count_up.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <cstdlib>

#include "base/task.h"
#include "base/waits.h"

namespace QX {

namespace {

constexpr float ShortestStep = 0.1f;  // seconds

base::Task<> Count(ObscuredIntReactiveProperty& target, int end, float step, std::int64_t increment,
                   std::int64_t steps) {
    for (; steps > 0; --steps) {
        co_await base::Delay(step);
        target.SetValue(static_cast<int>(std::min<std::int64_t>(target.Value() + increment, end)));
    }
    // Adds what the division left over: 25 points in 1 second make 8 steps of 3, and the last
    // point comes here.
    target.SetValue(end);
}

}  // namespace

void GameStaticUtils::Anim(base::Life& life, ObscuredIntReactiveProperty& target, int end, float duration) {
    // Taken in 64 bits, because the difference of two ints may not fit an int.
    const std::int64_t difference = std::abs(std::int64_t{end} - target.Value());
    if (difference == 0) return;
    const auto points = static_cast<float>(difference);
    const float step = std::max(duration / points, ShortestStep);
    const auto increment = std::max<std::int64_t>(1, static_cast<std::int64_t>(std::ceil(points * step)));
    base::Start(life, Count(target, end, step, increment, difference / increment));
}

}  // namespace QX
