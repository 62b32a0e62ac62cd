#pragma once

#include <deque>
#include <string>
#include <vector>

#include "base/enum_names.h"
#include "base/observable.h"
#include "engine/tween/ease.h"
#include "engine/ui/ui_part.h"

namespace engine {

#define ENGINE_ANIMATED(X) \
    X(Position, 0)         \
    X(Scale, 1)            \
    X(Rotation, 2)         \
    X(Alpha, 3)            \
    X(Active, 4)
BASE_ENUM(Animated, ENGINE_ANIMATED)  // rotation, alpha and active use the first number

// One value that a state moves, during a part of its time.
struct AnimatorTrack {
    Ref<Object> Target;
    Animated Kind = Animated::Scale;
    Vec2 From, To;
    float Start = 0, End = 1;  // shares of the state's time
    engine::Ease Curve = Ease::Linear;
    static void Members(base::MembersOf<AnimatorTrack>& list);
};

struct AnimatorState {
    std::string Name;
    std::string Trigger;  // leads here from anywhere; default: the name
    std::string Next;     // follows when this one is over
    float Seconds = 0.3f;
    bool Loop = false;
    std::vector<AnimatorTrack> Tracks;
    static void Members(base::MembersOf<AnimatorState>& list);
};

// Plays authored states; the first one whenever it becomes enabled. Triggers are kept until it is active, and
// are used in their order, one a frame.
class Animator : public Component {
  public:
    void SetTrigger(std::string_view trigger);
    void Play(std::string_view state);  // at once, from its start
    const std::string& StateName() const;
    float NormalizedTime() const;  // in the present state; above 1 it is over, or has looped
    bool IsInTransition() const { return !triggers_.empty(); }
    base::Observable<std::string> StateEnds() const { return stateEnds_.AsObservable(); }  // not of loops
    const std::vector<AnimatorState>& States() const { return states_; }
    void SetStates(std::vector<AnimatorState> states);  // begins with the first

    static void Members(base::MembersOf<Animator>& list);
    FrameCalls Calls() const override { return {.update = true}; }
    void OnEnabled() override;
    void OnUpdate() override;

  private:
    void Enter(int state);
    void Pose() const;

    std::vector<AnimatorState> states_;
    int current_ = -1;
    float time_ = 0;
    bool ended_ = false;
    std::deque<std::string> triggers_;
    base::Subject<std::string> stateEnds_;
};

}  // namespace engine
