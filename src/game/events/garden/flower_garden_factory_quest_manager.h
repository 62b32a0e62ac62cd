#pragma once

#include "game/board/neighbours.h"

namespace QX {

// What the flower garden's factories wait for.
class FlowerGardenFactoryQuestManager final : public IFlowerGardenFactoryQuestManager {};

}  // namespace QX
