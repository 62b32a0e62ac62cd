/*
 * Moves objects in three ways: in a bow, along way points and towards a target that may move
 * itself. The first two work out positions relative to the object's parent and hand them to a
 * tween, which then runs by itself and calls back at its end. Follower uses no tween but sets its
 * place anew in each update, from a start, a target and a progress that grows from 0 to 1.
 */
#include "game/legacy/presentation/motion.h"

#include <algorithm>

#include "engine/ui/camera.h"
#include "engine/ui/members.h"
#include "game/util/debug.h"

namespace Legacy {

using engine::Vec2;

// A place in the world as its object's Position would be: relative to the parent, whatever the anchors.
static Vec2 PositionFor(engine::Object& object, Vec2 world) {
    // Moves the object there for a moment, reads its position and puts it back. The result holds
    // for the present parent only.
    engine::Transform& place = object.GetTransform();
    const Vec2 before = place.Position();
    place.SetWorldPosition(world);
    const Vec2 position = place.Position();
    place.SetPosition(before);
    return position;
}

// ---- A bow

Vec2 BezierMoveTween::Bow::Control() const {
    const Vec2 middle = (From + To) * MidRate;
    // Turns the direction by 90 degrees to find the side. From (0,0) to (200,0) with height 50 and
    // the default rate, the middle is (100,0); IsLeft gives (100,50), otherwise the direction is
    // reversed and gives (100,-50).
    const Vec2 along = (IsLeft ? To - middle : middle - To).Normalized();
    return middle + Vec2{-along.y, along.x} * Height;
}

void BezierMoveTween::PlayBezier(const Bow& bow, Callback onComplete) {
    // The flight starts where the object is now. From only shapes the bend and decides whether
    // there is any way to go.
    const Vec2 control = PositionFor(GetObject(), bow.Control()), end = PositionFor(GetObject(), bow.To);
    Play(bow, {GetTransform().Position(), control, end}, std::move(onComplete));
}
void BezierMoveTween::PlayLocalBezier(const Bow& bow, Callback onComplete) {
    Play(bow, {GetTransform().Position(), bow.Control(), bow.To}, std::move(onComplete));
}

void BezierMoveTween::Play(const Bow& bow, std::vector<Vec2> localPoints, Callback onComplete) {
    constexpr float noWay = 1e-10f;
    // With both ends in the same place an empty tween lasts as long as the flight would, so
    // onComplete still comes after Duration.
    engine::Tween flight = (bow.To - bow.From).SquaredLength() < noWay
                               ? engine::Tween::Value(
                                     bow.Duration, [](float) {})
                               : engine::MoveAlong(GetObject(), std::move(localPoints), bow.Duration);
    flight.SetTarget(*this).SetEase(engine::Ease::Linear).OnComplete(std::move(onComplete));
}

// ---- A drawn path

void PathTweenControl::OnCreated() {
    // Converts the configured points once. Points set later by UpdateWayPoint or
    // SetDestinationObject are taken as they are, so they must already be in the space of the
    // moved object.
    if (const auto* camera = engine::Camera2D::Main())
        for (Vec2& point : wayPoints_) point = camera->ToScreen(point);
}

void PathTweenControl::Do(Callback onComplete) {
    Do(-1, {}, std::move(onComplete));
}

void PathTweenControl::Do(int wayPointIndex, Callback onWayPointChange, Callback onComplete) {
    // Without way points nothing moves and neither callback is called.
    if (wayPoints_.empty()) return;
    std::vector<Vec2> points{GetTransform().Position()};
    for (const Vec2 point : wayPoints_) points.push_back(PositionFor(GetObject(), point));
    // Each point gets an equal share of the time: 2 seconds for 4 points make 0.5 each, so way
    // point 1 is reported at 0.5 * 2 = 1 second.
    const float step = duration_ / static_cast<float>(wayPoints_.size());

    engine::Tween way = engine::Tween::Sequence();
    way.SetTarget(*this).SetDelay(delay_);
    if (pathType_ == PathType::CatmullRom)
        way.Append(engine::MoveAlong(GetObject(), points, duration_).SetEase(engine::Ease::Linear));
    else
        for (const Vec2 point : std::vector(points.begin() + 1, points.end()))
            way.Append(engine::MoveTo(GetObject(), point, step).SetEase(engine::Ease::Linear));
    if (onWayPointChange && wayPointIndex >= 0)
        way.Insert(step * static_cast<float>(wayPointIndex + 1),
                   engine::Tween::Value(0, [](float) {}).OnComplete(std::move(onWayPointChange)));
    way.OnComplete(std::move(onComplete));
}

void PathTweenControl::UpdateWayPoint(int index, Vec2 position) {
    if (index < 0 || index >= std::ssize(wayPoints_)) return QX::Debug::LogError("Index is wrong");
    wayPoints_[static_cast<size_t>(index)] = position;
}

void PathTweenControl::SetDestinationObject(const engine::Object& object) {
    // Reads the place once; the path does not follow the object if it moves later.
    if (!wayPoints_.empty()) wayPoints_.back() = object.GetTransform().WorldPosition();
}

// ---- A moving target

void Follower::SetTarget(engine::Object& startTarget, engine::Object& target, float duration,
                         std::function<void()> onArrive) {
    constexpr float frame = 0.016f;
    startTarget_ = startTarget;
    followTarget_ = target;
    onArrive_ = std::move(onArrive);
    // The progress for one update, counted in frames and not in measured time: a duration of 1
    // gives 0.016, which passes 1 after 63 updates. A duration of zero or less arrives at the
    // second update.
    durationInterval_ = duration > 0 ? frame / duration : 1;
}

void Follower::OnUpdate() {
    if (!followTarget_ || !startTarget_) return;
    const Vec2 start = startTarget_->GetTransform().WorldPosition();
    const Vec2 target = followTarget_->GetTransform().WorldPosition();
    // Both ends are read anew, so either may move. After the arrival the clamped progress stays at
    // 1 and the object keeps to its target.
    GetTransform().SetWorldPosition(engine::Lerp(start, target, std::clamp(currentDuration_, 0.0f, 1.0f)));
    if (currentDuration_ < 1)
        currentDuration_ += durationInterval_;
    else if (const auto arrive = std::exchange(onArrive_, {}))
        arrive();
}

void Follower::OnDisabled() {
    // Ends the following and resets the progress, so once enabled again it needs a new SetTarget
    // and starts from the beginning.
    followTarget_ = nullptr;
    currentDuration_ = 0;
}

void PathTweenControl::Members(base::MembersOf<PathTweenControl>& list) {
    list.Add("WayPoints", &PathTweenControl::wayPoints_)
        .Add("Duration", &PathTweenControl::duration_)
        .Add("Delay", &PathTweenControl::delay_)
        .Add("PathType", &PathTweenControl::pathType_);
}
ENGINE_COMPONENT(BezierMoveTween)
ENGINE_COMPONENT(PathTweenControl)
ENGINE_COMPONENT(Follower)

}  // namespace Legacy
