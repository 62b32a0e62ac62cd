#pragma once

#include "game/board/neighbours.h"

namespace QX {

// The wishes of the main board.
class QuestManager final : public IQuestManager {
  public:
    // Becomes true, and then goes, with the wishes themselves.
    static constexpr bool HasWishes = false;
};

}  // namespace QX
