/*
 * Maps a share of time to an eased share by plain formulas, with no state of its own. Apply pins
 * the ends to 0 and 1 and picks the curve; the Out and InOut forms are mostly an In curve
 * mirrored.
 */
#include "engine/tween/ease.h"

#include <cmath>
#include <numbers>

namespace engine {
namespace {

constexpr float pi = std::numbers::pi_v<float>;
constexpr float overshoot = 1.70158f;  // a tenth beyond the end

// Dips below 0 before it rises: at t = 0.5 it gives 0.25 * (1.35079 - 1.70158), about -0.088, so
// OutBack gives about 1.088 there.
float InBack(float t) {
    return t * t * ((overshoot + 1) * t - overshoot);
}

// Four parabolas of one steepness that meet at 1, with their low points at 0, 0.75, 0.9375 and
// 0.984375.
float OutBounce(float t) {
    constexpr float height = 7.5625f, width = 2.75f;
    if (t < 1 / width) return height * t * t;
    if (t < 2 / width) return height * (t - 1.5f / width) * (t - 1.5f / width) + 0.75f;
    if (t < 2.5f / width) return height * (t - 2.25f / width) * (t - 2.25f / width) + 0.9375f;
    return height * (t - 2.625f / width) * (t - 2.625f / width) + 0.984375f;
}

template <class In>
float InOut(In in, float t) {
    // The second half is the first turned around: with Quad, 0.75 gives 1 - 0.25 / 2 = 0.875.
    return t < 0.5f ? in(2 * t) / 2 : 1 - in(2 - 2 * t) / 2;
}

float Quad(float t) {
    return t * t;
}
float Cubic(float t) {
    return t * t * t;
}

}  // namespace

float OutElastic(float t, float amplitude) {
    constexpr float period = 0.3f;
    if (t <= 0) return 0;
    if (t >= 1) return 1;
    // Shifts the sine so that the curve starts at 0: amplitude * sin(-asin(1 / amplitude)) + 1 =
    // 0. Needs an amplitude of at least 1, the range of asin.
    const float shift = period / (2 * pi) * std::asin(1 / amplitude);
    return amplitude * std::pow(2.0f, -10 * t) * std::sin((t - shift) * 2 * pi / period) + 1;
}

float Apply(Ease ease, float t) {
    if (t <= 0) return 0;
    if (t >= 1) return 1;
    switch (ease) {
        case Ease::Linear:
            return t;
        case Ease::InSine:
            return 1 - std::cos(t * pi / 2);
        case Ease::OutSine:
            return std::sin(t * pi / 2);
        case Ease::InOutSine:
            return (1 - std::cos(t * pi)) / 2;
        case Ease::InQuad:
            return Quad(t);
        case Ease::OutQuad:
            return 1 - Quad(1 - t);
        case Ease::InOutQuad:
            return InOut(Quad, t);
        case Ease::InCubic:
            return Cubic(t);
        case Ease::OutCubic:
            return 1 - Cubic(1 - t);
        case Ease::InOutCubic:
            return InOut(Cubic, t);
        case Ease::InQuart:
            return Quad(Quad(t));
        case Ease::OutQuart:
            return 1 - Quad(Quad(1 - t));
        case Ease::OutCirc:
            return std::sqrt(1 - Quad(t - 1));
        case Ease::InBack:
            return InBack(t);
        case Ease::OutBack:
            return 1 - InBack(1 - t);
        case Ease::OutElastic:
            return OutElastic(t, 1);
        case Ease::OutBounce:
            return OutBounce(t);
    }
    return t;
}

}  // namespace engine
