#pragma once

#include "game/board/neighbours.h"

namespace QX {

// Items that appear on the main board while an event runs.
class InGameEventManager final : public IInGameEventManager {};

}  // namespace QX
