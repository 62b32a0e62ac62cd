#pragma once

#include "game/board/neighbours.h"

namespace QX {

// Rewards that fly to their counters.
class GetEffectManager final : public IGetEffectManager {};

}  // namespace QX
