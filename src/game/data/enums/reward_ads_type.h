#pragma once

#include "base/enum_names.h"

namespace QX {

#define REWARD_ADS_TYPES(X) \
    X(Lobby_Ads, 0)         \
    X(Ingame_energy, 1)     \
    X(etc, 2)               \
    X(Ingame_TimeSkip, 3)
// What an advertisement is watched for.
BASE_ENUM(RewardAdsType, REWARD_ADS_TYPES)

}  // namespace QX
