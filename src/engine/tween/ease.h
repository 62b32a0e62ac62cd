#pragma once

#include "base/enum_names.h"

namespace engine {

#define ENGINE_EASES(X) \
    X(Linear, 0)        \
    X(InSine, 1)        \
    X(OutSine, 2)       \
    X(InOutSine, 3)     \
    X(InQuad, 4)        \
    X(OutQuad, 5)       \
    X(InOutQuad, 6)     \
    X(InCubic, 7)       \
    X(OutCubic, 8)      \
    X(InOutCubic, 9)    \
    X(InQuart, 10)      \
    X(OutQuart, 11)     \
    X(OutCirc, 12)      \
    X(InBack, 13)       \
    X(OutBack, 14)      \
    X(OutElastic, 15)   \
    X(OutBounce, 16)
BASE_ENUM(Ease, ENGINE_EASES)

// The eased share for a share of the time from 0 to 1.
float Apply(Ease ease, float share);
// Ease::OutElastic is the one with amplitude 1, the least; a larger one swings farther beyond the end.
float OutElastic(float share, float amplitude);

}  // namespace engine
