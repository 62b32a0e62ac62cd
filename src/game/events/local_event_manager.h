#pragma once

#include "game/board/neighbours.h"

namespace QX {

// The timed event: when it runs, and the experience it brings.
class LocalEventManager final : public ILocalEventManager {};

}  // namespace QX
