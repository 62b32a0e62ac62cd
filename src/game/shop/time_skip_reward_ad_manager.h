#pragma once

#include "game/board/neighbours.h"

namespace QX {

// Advertisements that shorten waiting.
class TimeSkipRewardAdManager final : public ITimeSkipRewardAdManager {};

}  // namespace QX
