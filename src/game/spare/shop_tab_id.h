#pragma once

#include "base/enum_names.h"

namespace QX {

#define SHOP_TAB_IDS(X)      \
    X(DailyDeals, 0)         \
    X(FlashSale, 1)          \
    X(Boxes, 2)              \
    X(Energy, 3)             \
    X(LimitedTime, 4)        \
    X(LimitedTimeSpecial, 5) \
    X(Diamonds, 6)           \
    X(Coins, 7)              \
    X(EventSale, 8)          \
    X(EventSpecialSale, 9)   \
    X(EventSale_Lemon, 10)   \
    X(FlowerSeedFlash, 11)   \
    X(FlowerLimitedTime, 12)
// The tabs of the shop. Offers that stand elsewhere name a place of their own.
BASE_ENUM(ShopTabID, SHOP_TAB_IDS)

}  // namespace QX
