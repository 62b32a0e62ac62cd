#pragma once

#include "base/task.h"

namespace QX {

struct UserData;

// Asks the game server what the player has bought, and counts anew what follows from it.
base::Task<> AsyncPurchaseHistory(UserData& user);

}  // namespace QX
