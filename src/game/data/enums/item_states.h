/*
 * Holds the states of an item's visibility and of a chest; zero is the plain start, Visible and
 * NotOpen.
 */
#pragma once

#include "base/enum_names.h"

namespace QX {

#define ITEM_VISIBILITIES(X) \
    X(Visible, 0)            \
    X(HiddenWithVisibleInside, 1)
BASE_ENUM(ItemVisibility, ITEM_VISIBILITIES)

#define CHEST_STATES(X) \
    X(NotOpen, 0)       \
    X(Opening, 1)       \
    X(Opened, 2)
BASE_ENUM(ChestState, CHEST_STATES)

}  // namespace QX
