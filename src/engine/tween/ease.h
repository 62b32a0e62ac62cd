#pragma once

namespace engine {

enum class Ease {
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart,
    OutCirc,
    InBack, OutBack,
    OutElastic,
    OutBounce,
};

// The eased share for a share of the time from 0 to 1.
float Apply(Ease ease, float share);
// Ease::OutElastic is the one with amplitude 1, the least; a larger one swings farther beyond the end.
float OutElastic(float share, float amplitude);

}  // namespace engine
