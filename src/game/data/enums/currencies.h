/*
 * Lists the balances and the spending tiers. Reward::IsCurrency takes None to mean that the reward
 * is an item.
 */
#pragma once

#include "base/enum_names.h"

namespace QX {

// RewardManager::Grant has a case for each entry, so a new balance needs one there.
#define CURRENCIES(X) \
    X(None, 0)        \
    X(Coin, 1)        \
    X(Diamond, 2)     \
    X(XP, 3)          \
    X(Energy, 4)      \
    X(EventCoin, 5)
BASE_ENUM(Currencies, CURRENCIES)

#define VIP_TYPES(X) \
    X(None, 0)       \
    X(Silver, 1)     \
    X(Gold, 2)       \
    X(Platinum, 3)   \
    X(Diamond, 4)    \
    X(Supreme, 5)    \
    X(Elite, 6)      \
    X(Crown, 7)
// How much a player has spent.
BASE_ENUM(VIPType, VIP_TYPES)

}  // namespace QX
