#pragma once

#include "base/enum_names.h"

namespace QX {

#define SCREEN_STATES(X) \
    X(Lobby, 0)          \
    X(InGame, 1)
// What fills the screen: the home map or a board.
BASE_ENUM(ScreenState, SCREEN_STATES)

}  // namespace QX
