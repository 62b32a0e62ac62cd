#pragma once

#include <string_view>
#include <vector>

#include "game/data/enums/currencies.h"
#include "game/data/enums/item_type.h"

namespace QX {

// One thing that the levels of a timed event pay: an item or an amount of a currency. The other one is 0.
struct EventReward {
    ItemType Item{};
    QX::Currencies Currencies = QX::Currencies::None;
    int Count = 0;

    bool operator==(const EventReward&) const = default;
};

// Each thing once, in the order in which the levels name them.
using EventRewardList = std::vector<EventReward>;

// Adds what one level pays. A name that means nothing is told to the log and left out, so that a fault in the
// table never costs the player the rest.
void AddLevelRewards(EventRewardList& list, std::string_view eventKey, int level);

}  // namespace QX
