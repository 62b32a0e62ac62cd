#pragma once

#include <functional>
#include <memory>
#include <string_view>
#include <vector>

#include "base/task.h"
#include "engine/core/ref.h"
#include "engine/draw/math.h"
#include "engine/tween/ease.h"

namespace engine {

class Object;
class Transform;

enum class Loop { Restart, Yoyo };
enum class Stop { Here, AtEnd };  // leave the value where it stands, or jump to the end and tell OnComplete

// One running animation of a value, or a sequence of such. A handle: copies mean the same tween, and dropping
// it leaves the tween running. Settings are made in the frame that starts it; the start value is read when
// the tween's own delay is over. A tween ends silently with its target.
//
//   MoveTo(icon, {0, 300}, 0.5f).SetEase(Ease::OutBack).OnComplete([...] { ... });
//   bool finished = co_await ScaleTo(icon, 1.2f, 0.2f).End();    // false when it was killed
class Tween {
  public:
    using Setter = std::function<void(float share)>;  // eased share, may leave 0..1

    Tween() = default;
    // Any value: `begin` runs once, when the delay is over; `apply` at least once more with the final share.
    static Tween Value(float seconds, Setter apply, std::function<void()> begin = {});
    static Tween Sequence() { return Value(0, {}); }

    Tween& SetEase(Ease ease);
    Tween& SetDelay(float seconds);
    Tween& SetLoops(int count, Loop kind = Loop::Restart);  // below 0: without end
    Tween& SetTag(std::string_view tag);                    // a literal; for KillTweens(target, tag)
    Tween& SetTarget(Referable& target);                    // default: the object it moves
    Tween& SetUnscaled(bool unscaled = true);
    Tween& SetLate(bool late = true);  // after the late updates
    Tween& OnStart(std::function<void()> call);
    Tween& OnComplete(std::function<void()> call);  // not when killed
    Tween& OnKill(std::function<void()> call);      // on every end

    // For sequences: after all before it, together with the last one, or at a time.
    Tween& Append(Tween part);
    Tween& Join(Tween part);
    Tween& Insert(float at, Tween part);
    Tween& AppendInterval(float seconds);
    Tween& AppendCallback(std::function<void()> call);

    void Kill(Stop stop = Stop::Here) const;
    void Pause() const;
    void Resume() const;
    void Restart() const;  // also after its end
    bool IsRunning() const;
    // Resumes at the end, with false when it was killed.
    base::Task<bool> End() const;

    struct Body;

  private:
    friend class Tweens;
    explicit Tween(std::shared_ptr<Body> body) : body_(std::move(body)) {}
    std::shared_ptr<Body> body_;
};

// All running tweens, advanced by the frame loop in the order they were started.
class Tweens {
  public:
    static Tweens& Current();
    Tweens();
    ~Tweens();
    void Update(double seconds, double unscaledSeconds) { Advance(seconds, unscaledSeconds, false); }
    void LateUpdate(double seconds, double unscaledSeconds) { Advance(seconds, unscaledSeconds, true); }
    void Kill(const Referable& target, std::string_view tag, Stop stop);
    size_t Count() const { return running_.size(); }

  private:
    friend class Tween;
    void Start(std::shared_ptr<Tween::Body> body);
    void Advance(double seconds, double unscaledSeconds, bool late);
    std::vector<std::shared_ptr<Tween::Body>> running_;
};

// Stops the tweens of exactly this target: not those of its children or of other targets on the same object.
// An empty tag means all of them.
void KillTweens(const Referable& target, std::string_view tag = {}, Stop stop = Stop::Here);

// Ready-made ones; the target is the object.
Tween MoveTo(Object& object, Vec2 position, float seconds);       // Transform::Position
Tween MoveToWorld(Object& object, Vec2 position, float seconds);  // world position
Tween MoveBy(Object& object, Vec2 way, float seconds);            // adds up with other running moves
Tween MoveXTo(Object& object, float x, float seconds);
Tween MoveYTo(Object& object, float y, float seconds);
Tween ScaleTo(Object& object, Vec2 scale, float seconds);
inline Tween ScaleTo(Object& object, float scale, float seconds) {
    return ScaleTo(object, Vec2{scale, scale}, seconds);
}
Tween RotateTo(Object& object, float degrees, float seconds);
Tween SizeTo(Object& object, Vec2 sizeDelta, float seconds);
// A number of the caller's, from its value at the start; `target` ends it.
Tween NumberTo(Referable& target, std::function<float()> get, std::function<void(float)> set, float end,
               float seconds);
// Swings around the value at the start and comes back to it: elasticity 0 never swings to the other side.
Tween PunchScale(Object& object, Vec2 strength, float seconds, int vibrations = 10, float elasticity = 1);
Tween PunchPosition(Object& object, Vec2 strength, float seconds, int vibrations = 10, float elasticity = 1);
Tween PunchRotation(Object& object, float degrees, float seconds, int vibrations = 10, float elasticity = 1);
Tween ShakePosition(Object& object, Vec2 strength, float seconds, int vibrations = 10, bool fadeOut = true);
Tween ShakeRotation(Object& object, float degrees, float seconds, int vibrations = 10, bool fadeOut = true);
// Runs through the points as one smooth curve.
Tween MoveAlong(Object& object, std::vector<Vec2> points, float seconds);

}  // namespace engine
