#pragma once

#include "game/board/neighbours.h"

namespace QX {

// Effects over the cells of the board.
class BoardEffectManager final : public IBoardEffectManager {};

}  // namespace QX
