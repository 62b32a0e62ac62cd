#pragma once

namespace QX {

// Where the shop was opened; it orders the tabs.
enum class ShopFrom { Lobby = 1, InGame = 2, InGameEvent = 3, InGameFlower = 4 };

}  // namespace QX
