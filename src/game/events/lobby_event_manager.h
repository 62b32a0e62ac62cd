#pragma once

#include "game/board/neighbours.h"

namespace QX {

// Events that are played all over the game, for points.
class LobbyEventManager final : public ILobbyEventManager {};

}  // namespace QX
