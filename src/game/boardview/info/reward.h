#pragma once

#include <cstdint>
#include <string_view>

#include "engine/draw/math.h"
#include "engine/draw/sprite.h"
#include "game/data/enums/currencies.h"
#include "game/data/enums/item_type.h"

namespace QX {

// One thing that the player gets, as tables, letters and presents name it: a balance or an item.
struct Reward {
    Currencies Currency = Currencies::None;
    ItemType Item{};  // when it is no balance
    int Count = 0;

    bool operator==(const Reward&) const = default;

    // "Coin" or "Coins", "Diamond" or "Diamonds", "Energy", "EventCoin" or an item's name; anything else
    // gives nothing.
    static Reward Of(std::string_view key, std::int64_t count);

    bool IsKnown() const { return IsCurrency() || Item != ItemType{}; }
    bool IsCurrency() const { return Currency != Currencies::None; }
    bool IsMoney() const { return IsCurrency() && Currency != Currencies::Energy; }

    const engine::Sprite* Icon() const;
    // Only shows it: from there to where it now is.
    void Fly(engine::Vec2 from, bool toEventBoard = false) const;
};

}  // namespace QX
