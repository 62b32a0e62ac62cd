#pragma once

#include "base/task.h"

namespace QX {

// Asks the game server what the player has bought, and counts anew what follows from it.
base::Task<> AsyncPurchaseHistory();

}  // namespace QX
