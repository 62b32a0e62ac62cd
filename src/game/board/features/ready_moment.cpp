/*
 * Turns the seconds left into a moment in universal time. A shift of a second or less leaves the
 * stored moment alone, so small drifts add up until they count.
 */
#include "game/board/features/ready_moment.h"

#include <cstdlib>

#include "game/board/merge_board_container.h"

namespace QX {

bool ReadyMoment::Moves(const ItemContainer& item, float secondsLeft) {
    const base::DateTime moment =
        item.Board().Data()->LastProcessingTime.ToUniversalTime().AddSeconds(secondsLeft);
    if (std::abs((moment - moment_).Ticks()) <= base::TimeSpan::TicksPerSecond) return false;
    moment_ = moment;
    return true;
}

}  // namespace QX
