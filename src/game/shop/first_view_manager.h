#pragma once

namespace QX {

// Chooses what greets the player when the game opens: an offer, or news.
class FirstViewManager final {};

}  // namespace QX
