#pragma once

#include "game/board/neighbours.h"

namespace QX {

// The wishes of the main board.
class QuestManager final : public IQuestManager {};

}  // namespace QX
