#pragma once

#include "game/board/neighbours.h"

namespace QX {

// What customers of the flower garden ask for.
class FlowerBoardQuestManager final : public IFlowerBoardQuestManager {};

}  // namespace QX
