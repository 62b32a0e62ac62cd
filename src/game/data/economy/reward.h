#pragma once

#include <cstdint>
#include <string_view>

#include "game/data/enums/currencies.h"
#include "game/data/enums/item_type.h"

namespace QX {

// One thing that the player gets, as tables, letters and presents name it: a balance or an item.
// RewardManager::Grant gives it, game/ui/hud/flights/shown_reward.h shows it.
struct Reward {
    Currencies Currency = Currencies::None;
    ItemType Item{};  // when it is no balance
    int Count = 0;

    bool operator==(const Reward&) const = default;

    // One of a balance's names or an item's; anything else gives nothing.
    static Reward Of(std::string_view key, std::int64_t count);

    bool IsKnown() const { return IsCurrency() || Item != ItemType{}; }
    bool IsCurrency() const { return Currency != Currencies::None; }
    bool IsMoney() const { return IsCurrency() && Currency != Currencies::Energy; }
};

}  // namespace QX
