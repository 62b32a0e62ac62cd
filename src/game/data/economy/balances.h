#pragma once

#include <span>
#include <string>
#include <string_view>

#include "game/data/economy/counter_messages.h"
#include "game/data/enums/currencies.h"
#include "game/util/reactive_numbers.h"

namespace QX {

struct UserData;

// All that is known about a balance. A new one is a row in balances.cpp; the compiler then finds what else
// has to treat it.
struct Balance {
    Currencies Currency;
    std::string_view Name, Plural;  // in tables and letters; the plural may be empty
    std::string_view ServerId;      // in letters of the server; may be empty
    std::string_view Term;
    Invalidate::TargetType Counter;
    ObscuredIntReactiveProperty UserData::* Amount;
    std::string_view Pictures;      // "Atlas/Name", to which PictureOf adds the number of the step
    std::span<const int> Greatest;  // the greatest amount that each step shows; the last one shows the rest

    std::string PictureOf(int count) const;  // the more, the larger the heap

    static std::span<const Balance> All();
    static const Balance* Find(Currencies currency);     // null for None
    static const Balance* Named(std::string_view name);  // by any of its names; null for anything else
};

}  // namespace QX
