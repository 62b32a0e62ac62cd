/*
 * Lists the reasons for earning and spending coins and jewels, in four enums that number their
 * entries independently: 1 is Purchased_with_Money when earned but Inventory or Energy when spent.
 * The catch-all is 99 in each, yet JewelSpent spells it Etc and the others ETC.
 */
#pragma once

#include "base/enum_names.h"

namespace QX {

// Why a balance changed, as analytics counts it.
#define COIN_EARNED_BY(X)           \
    X(Purchased_with_Money, 1)      \
    X(Object_Level_Reward, 2)       \
    X(Ingame_Board, 3)              \
    X(Object_Sell, 4)               \
    X(LobbyAds, 5)                  \
    X(FlowerBoardQuest_Complete, 6) \
    X(ETC, 99)
// RewardReason starts from ETC, so a caller who names no reason is still counted.
BASE_ENUM(CoinEarnedBy, COIN_EARNED_BY)

#define COIN_SPENT(X) \
    X(Inventory, 1)   \
    X(Daily_Deals, 2) \
    X(Flash_Sale, 3)  \
    X(Boxes, 4)       \
    X(ETC, 99)
BASE_ENUM(CoinSpent, COIN_SPENT)

#define JEWEL_EARNED_BY(X)         \
    X(Purchased_with_Money, 1)     \
    X(Object_Collection_Reward, 2) \
    X(Ingame_Board, 3)             \
    X(ETC, 99)
BASE_ENUM(JewelEarnedBy, JEWEL_EARNED_BY)

#define JEWEL_SPENT(X)               \
    X(Energy, 1)                     \
    X(Object_Bubble_Unlock, 2)       \
    X(Time_Skip, 3)                  \
    X(Web_Unlock, 4)                 \
    X(Shop, 5)                       \
    X(ShopRefresh, 6)                \
    X(FlowerGardenFactory_Unlock, 7) \
    X(FlowerBoardQuest_Refresh, 8)   \
    X(Etc, 99)
BASE_ENUM(JewelSpent, JEWEL_SPENT)

}  // namespace QX
