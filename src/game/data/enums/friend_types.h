/*
 * Holds the enums for real and fake friends: their kind and state, when and how they appear, how
 * they grow, whether they can be removed and when they send gifts.
 */
#pragma once

#include "base/enum_names.h"

namespace QX {

// Zero differs between these lists. FriendType, AppearTimingType and AppearType begin at 1 and
// have no entry for it, while in RemovableType it means Always. Received is 3 as a
// FakeFriendStatus but 2 as an AppearType, so convert by name.
#define FRIEND_TYPES(X) \
    X(Real, 1)          \
    X(Fake, 2)          \
    X(Separator, 3)
// Saved friends carry 0, which counts as Real.
BASE_ENUM(FriendType, FRIEND_TYPES)

#define FRIEND_STATES(X) \
    X(None, 0)           \
    X(MyFriend, 1)       \
    X(Unfriend, 2)
BASE_ENUM(FriendState, FRIEND_STATES)

#define FAKE_FRIEND_STATUSES(X) \
    X(None, 0)                  \
    X(Recommended, 1)           \
    X(Request, 2)               \
    X(Received, 3)              \
    X(Reject, 4)                \
    X(Friend, 5)
BASE_ENUM(FakeFriendStatus, FAKE_FRIEND_STATUSES)

#define APPEAR_TIMING_TYPES(X) \
    X(QuestCleared, 1)         \
    X(LevelAchievement, 2)
BASE_ENUM(AppearTimingType, APPEAR_TIMING_TYPES)

#define APPEAR_TYPES(X) \
    X(Recommended, 1)   \
    X(Received, 2)
BASE_ENUM(AppearType, APPEAR_TYPES)

#define GROW_TYPES(X) \
    X(None, 0)        \
    X(EXPRatio, 1)
BASE_ENUM(GrowType, GROW_TYPES)

#define REMOVABLE_TYPES(X) \
    X(Always, 0)           \
    X(Cant, 1)
BASE_ENUM(RemovableType, REMOVABLE_TYPES)

#define SEND_GIFT_TYPES(X) \
    X(None, 0)             \
    X(Number, 1)           \
    X(SteadyPeriod, 2)     \
    X(SteadyTime, 3)
BASE_ENUM(SendGiftType, SEND_GIFT_TYPES)

}  // namespace QX
