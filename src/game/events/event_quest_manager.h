#pragma once

#include "game/board/neighbours.h"

namespace QX {

// The wishes of the timed event's board.
class EventQuestManager final : public IEventQuestManager {};

}  // namespace QX
