#pragma once

#include <string_view>
#include <vector>

#include "game/data/economy/reward.h"

namespace QX {

// What the levels of a timed event pay: each thing once, in the order in which the levels name them.
using EventRewardList = std::vector<Reward>;

// Adds what one level pays. A name that means nothing is told to the log and left out, so that a fault in the
// table never costs the player the rest.
void AddLevelRewards(EventRewardList& list, std::string_view eventKey, int level);

}  // namespace QX
