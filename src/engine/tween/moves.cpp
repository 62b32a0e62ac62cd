/*
 * Builds the ready-made tweens, nearly all of which drive an object's Transform. Between reads the
 * start value when the tween begins and then writes absolute values, so of two such tweens on one
 * property the later write wins. Adding writes just the change since its last step, so its tweens
 * can overlap. Punches and shakes feed it curves that are 0 at both ends, which brings the value
 * back once they complete.
 */
#include <cmath>
#include <numbers>

#include "engine/core/object.h"
#include "engine/tween/tween.h"

namespace engine {
namespace {

// A tween from the value that `get` gives when it starts.
template <class T, class Get, class Set>
Tween Between(Object& object, T end, float seconds, Get get, Set set) {
    // Shared, because two separate closures use it: the begin callback writes the start value and
    // the setter reads it.
    auto start = std::make_shared<T>();
    // Captured by reference below, so SetTarget is essential: it keeps the setter from running
    // once the object is gone.
    Transform& place = object.GetTransform();
    return Tween::Value(
               seconds, [=, &place](float share) { set(place, *start + (end - *start) * share); },
               [=, &place] { *start = get(place); })
        .SetTarget(object);
}

// Moves by what a curve adds since the last step, so that several such tweens on one object add up.
template <class T, class Curve, class Add>
Tween Adding(Object& object, float seconds, Curve curve, Add add) {
    // What this tween has added to the object so far. With a way of 100, linear shares of 0.2 and
    // 0.5 add 20 and then 30. When the share falls back to 0 in a new round, the difference turns
    // negative and takes the addition back.
    auto last = std::make_shared<T>();
    Transform& place = object.GetTransform();
    // Linear replaces the default OutQuad, so the curve gets the plain share of time and swings
    // are spaced evenly.
    return Tween::Value(seconds,
                        [=, &place](float share) {
                            const T now = curve(share);
                            add(place, now - *last);
                            *last = now;
                        })
        .SetTarget(object)
        .SetEase(Ease::Linear);
}

// A damped swing: 0 at both ends, its first peak near 1.
float Swing(float share, int vibrations, float elasticity) {
    // The exact 0 at the end makes the last step of Adding remove whatever the swing still holds.
    if (share <= 0 || share >= 1) return 0;
    // Each vibration is half a wave. With 10 of them the first peak is at share 0.05 with height
    // 0.95, and the second at 0.15 with -0.85, which an elasticity of 0.5 turns into -0.425.
    const float wave =
        std::sin(share * static_cast<float>(vibrations) * std::numbers::pi_v<float>) * (1 - share);
    return wave < 0 ? wave * elasticity : wave;
}

// The same jitter for everyone who asks with the same step: it needs to look random, not to be it.
Vec2 Jitter(float share, int vibrations, bool fadeOut) {
    if (share <= 0 || share >= 1) return {};
    // The direction holds for a whole step while the fade goes on smoothly: with 10 vibrations a
    // share of 0.37 is step 3 at strength 0.63.
    const int step = static_cast<int>(share * static_cast<float>(vibrations));
    const float angle = static_cast<float>(step) * 2.4f;  // the golden angle never repeats a direction
    return Vec2{std::cos(angle), std::sin(angle)} * (fadeOut ? 1 - share : 1);
}

// Needs at least two points, since the sizes below are unsigned; MoveAlong checks this. Each
// segment gets the same share whatever its length, so the object runs faster through long ones.
Vec2 CatmullRom(const std::vector<Vec2>& points, float share) {
    const float scaled = std::clamp(share, 0.0f, 1.0f) * static_cast<float>(points.size() - 1);
    // With 4 points a share of 0.5 scales to 1.5: segment 1, t = 0.5. A share of 1 scales to 3 and
    // is held to segment 2 with t = 1, so that c is still a real point.
    const auto segment = std::min(static_cast<size_t>(scaled), points.size() - 2);
    const float t = scaled - static_cast<float>(segment);
    const Vec2 b = points[segment], c = points[segment + 1];
    // At either end the missing neighbour is the inner point mirrored. With just two points the
    // higher terms cancel out and the path is a straight line.
    const Vec2 a = segment > 0 ? points[segment - 1] : b * 2 - c;
    const Vec2 d = segment + 2 < points.size() ? points[segment + 2] : c * 2 - b;
    // Gives b at t = 0 and c at t = 1, so the path passes through the points themselves.
    return (b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * (t * t) +
            (b * 3 - a - c * 3 + d) * (t * t * t)) /
           2;
}

void AddPosition(Transform& place, Vec2 way) {
    place.SetPosition(place.Position() + way);
}

}  // namespace

Tween MoveTo(Object& object, Vec2 position, float seconds) {
    return Between(
        object, position, seconds, [](Transform& place) { return place.Position(); },
        [](Transform& place, Vec2 value) { place.SetPosition(value); });
}

Tween MoveToWorld(Object& object, Vec2 position, float seconds) {
    return Between(
        object, position, seconds, [](Transform& place) { return place.WorldPosition(); },
        [](Transform& place, Vec2 value) { place.SetWorldPosition(value); });
}

// The ease set here replaces the Linear of Adding, and the curve then gets shares that are already
// eased.
Tween MoveBy(Object& object, Vec2 way, float seconds) {
    return Adding<Vec2>(
               object, seconds, [=](float share) { return way * share; }, AddPosition)
        .SetEase(Ease::OutQuad);
}

// Reads y afresh on each step, so a MoveYTo can run on the same object at the same time.
Tween MoveXTo(Object& object, float x, float seconds) {
    return Between(
        object, x, seconds, [](Transform& place) { return place.Position().x; },
        [](Transform& place, float value) { place.SetPosition({value, place.Position().y}); });
}

Tween MoveYTo(Object& object, float y, float seconds) {
    return Between(
        object, y, seconds, [](Transform& place) { return place.Position().y; },
        [](Transform& place, float value) { place.SetPosition({place.Position().x, value}); });
}

Tween ScaleTo(Object& object, Vec2 scale, float seconds) {
    return Between(
        object, scale, seconds, [](Transform& place) { return place.Scale(); },
        [](Transform& place, Vec2 value) { place.SetScale(value); });
}

// Goes straight from number to number, not the shorter way around: from 350 to 10 it turns back
// through 180.
Tween RotateTo(Object& object, float degrees, float seconds) {
    return Between(
        object, degrees, seconds, [](Transform& place) { return place.Rotation(); },
        [](Transform& place, float value) { place.SetRotation(value); });
}

Tween SizeTo(Object& object, Vec2 sizeDelta, float seconds) {
    return Between(
        object, sizeDelta, seconds, [](Transform& place) { return place.SizeDelta(); },
        [](Transform& place, Vec2 value) { place.SetSizeDelta(value); });
}

// Whatever get and set refer to must live as long as the target, since its end is what stops the
// calls.
Tween NumberTo(Referable& target, std::function<float()> get, std::function<void(float)> set, float end,
               float seconds) {
    auto start = std::make_shared<float>();
    return Tween::Value(
               seconds, [=](float share) { set(*start + (end - *start) * share); }, [=] { *start = get(); })
        .SetTarget(target);
}

Tween PunchScale(Object& object, Vec2 strength, float seconds, int vibrations, float elasticity) {
    return Adding<Vec2>(
        object, seconds, [=](float share) { return strength * Swing(share, vibrations, elasticity); },
        [](Transform& place, Vec2 way) { place.SetScale(place.Scale() + way); });
}

Tween PunchPosition(Object& object, Vec2 strength, float seconds, int vibrations, float elasticity) {
    return Adding<Vec2>(
        object, seconds, [=](float share) { return strength * Swing(share, vibrations, elasticity); },
        AddPosition);
}

Tween PunchRotation(Object& object, float degrees, float seconds, int vibrations, float elasticity) {
    return Adding<float>(
        object, seconds, [=](float share) { return degrees * Swing(share, vibrations, elasticity); },
        [](Transform& place, float way) { place.SetRotation(place.Rotation() + way); });
}

Tween ShakePosition(Object& object, Vec2 strength, float seconds, int vibrations, bool fadeOut) {
    return Adding<Vec2>(
        object, seconds, [=](float share) { return strength * Jitter(share, vibrations, fadeOut); },
        AddPosition);
}

// Takes just the cosine of the jitter, so the turn stays within the given degrees to either side.
Tween ShakeRotation(Object& object, float degrees, float seconds, int vibrations, bool fadeOut) {
    return Adding<float>(
        object, seconds, [=](float share) { return degrees * Jitter(share, vibrations, fadeOut).x; },
        [](Transform& place, float way) { place.SetRotation(place.Rotation() + way); });
}

Tween MoveAlong(Object& object, std::vector<Vec2> points, float seconds) {
    Transform& place = object.GetTransform();
    // Writes absolute positions, so the object jumps to the first point when the tween begins.
    // With fewer than two points nothing moves, but the tween still takes its time and completes.
    // CatmullRom clamps the share, so an ease that overshoots stops at the last point.
    return Tween::Value(seconds,
                        [points = std::move(points), &place](float share) {
                            if (points.size() >= 2) place.SetPosition(CatmullRom(points, share));
                        })
        .SetTarget(object);
}

}  // namespace engine
