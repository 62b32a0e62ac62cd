#pragma once

#include <functional>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/object.h"
#include "engine/core/ref.h"
#include "engine/tween/tween.h"

namespace Legacy {

// Flies in a bow, which the height bends to one side of the straight way.
class BezierMoveTween final : public engine::Component {
  public:
    struct Bow {
        engine::Vec2 From, To;
        float Height = 0, Duration = 0;
        float MidRate = 0.5f;  // of the sum of both ends: where it bends most
        bool IsLeft = false;
        engine::Vec2 Control() const;
    };
    using Callback = std::function<void()>;

    void PlayBezier(const Bow& inWorld, Callback onComplete = {});
    void PlayLocalBezier(const Bow& bow, Callback onComplete = {});

  private:
    void Play(const Bow& bow, std::vector<engine::Vec2> localPoints, Callback onComplete);
};

#define LEGACY_PATH_TYPES(X) \
    X(Linear, 0)             \
    X(CatmullRom, 1)
BASE_ENUM(PathType, LEGACY_PATH_TYPES)

// Moves along a drawn path. Points of the map become those of the screen when it appears.
class PathTweenControl final : public engine::Component {
  public:
    using Callback = std::function<void()>;

    void Do(Callback onComplete = {});
    void Do(int wayPointIndex, Callback onWayPointChange, Callback onComplete);
    void UpdateWayPoint(int index, engine::Vec2 position);
    void SetDestinationObject(const engine::Object& object);

    static void Members(base::MembersOf<PathTweenControl>& list);
    void OnCreated() override;

  private:
    std::vector<engine::Vec2> wayPoints_;
    float duration_ = 1, delay_ = 0;
    PathType pathType_ = PathType::CatmullRom;
};

// Closes in on something that may move, a fixed step in each frame.
class Follower final : public engine::Component {
  public:
    void SetTarget(engine::Object& startTarget, engine::Object& target, float duration,
                   std::function<void()> onArrive);
    void ChangeTarget(engine::Object& target) { followTarget_ = target; }

    engine::FrameCalls Calls() const override { return {.update = true}; }
    void OnUpdate() override;
    void OnDisabled() override;

  private:
    engine::Ref<engine::Object> followTarget_, startTarget_;
    float currentDuration_ = 0, durationInterval_ = 0;
    std::function<void()> onArrive_;
};

}  // namespace Legacy
