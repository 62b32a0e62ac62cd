#pragma once

namespace QX {

// Tells analytics what happens on the boards.
class GameAppEventManager final {};

}  // namespace QX
