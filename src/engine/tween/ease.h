#pragma once

namespace engine {

enum class Ease {
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    OutCirc,
    InBack, OutBack,
    OutElastic,
    OutBounce,
};

// The eased share for a share of the time from 0 to 1.
float Apply(Ease ease, float share);

}  // namespace engine
