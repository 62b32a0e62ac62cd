/*
 * Plays one state at a time, posing the targets of its tracks by the share of its time that has
 * passed. OnUpdate either enters the state a queued trigger asks for, or adds the frame's time,
 * poses, and at the end of a state without loop tells the listeners and goes on to its Next.
 * States are entered through Enter, which shows the first pose at once. `current_` indexes
 * `states_` and is below 0 while there is no state.
 */
#include "engine/ui/animator.h"

#include <algorithm>
#include <cmath>

#include "engine/core/app.h"
#include "engine/ui/canvas.h"
#include "engine/ui/members.h"

namespace engine {

void Animator::SetTrigger(std::string_view trigger) {
    triggers_.emplace_back(trigger);
}

// The first state of that name wins; an unknown name leaves the current one playing.
void Animator::Play(std::string_view state) {
    for (size_t i = 0; i < states_.size(); ++i)
        if (states_[i].Name == state) return Enter(static_cast<int>(i));
}

const std::string& Animator::StateName() const {
    static const std::string none;
    return current_ < 0 ? none : states_[static_cast<size_t>(current_)].Name;
}

// Goes on past 1: in a looping state 2.5 means halfway through the third round. The least length
// keeps a state of 0 seconds from dividing by zero.
float Animator::NormalizedTime() const {
    if (current_ < 0) return 0;
    return time_ / std::max(0.001f, states_[static_cast<size_t>(current_)].Seconds);
}

void Animator::SetStates(std::vector<AnimatorState> states) {
    states_ = std::move(states);
    // The old index may lie outside the new list.
    current_ = -1;
    if (IsActiveAndEnabled()) OnEnabled();
}

void Animator::OnEnabled() {
    if (!states_.empty()) Enter(0);
}

void Animator::Enter(int state) {
    current_ = state;
    time_ = 0;
    ended_ = false;
    Pose();
}

void Animator::OnUpdate() {
    // At most one trigger per update, in the order they were set. One that matches no state is
    // dropped and the update goes on; a match returns before any time is added.
    if (!triggers_.empty()) {
        const std::string trigger = std::move(triggers_.front());
        triggers_.pop_front();
        for (size_t i = 0; i < states_.size(); ++i)
            if ((states_[i].Trigger.empty() ? states_[i].Name : states_[i].Trigger) == trigger)
                return Enter(static_cast<int>(i));
    }
    if (current_ < 0) return;
    time_ += static_cast<float>(App::Instance()->DeltaTime());
    Pose();
    const AnimatorState& state = states_[static_cast<size_t>(current_)];
    if (ended_ || state.Loop || NormalizedTime() < 1) return;
    ended_ = true;
    // Copied, because a listener may call SetStates and destroy the state that `state` refers to.
    const std::string name = state.Name, next = state.Next;
    const int ended = current_;
    stateEnds_.Emit(name);
    // Goes on just when no listener has entered a state: Enter clears `ended_`, even for the same
    // state.
    if (current_ == ended && ended_ && !next.empty()) Play(next);
}

static void Apply(const AnimatorTrack& track, float share) {
    Object* target = track.Target.Get();
    if (!target) return;
    const Vec2 value = Lerp(track.From, track.To, Apply(track.Curve, share));
    switch (track.Kind) {
        case Animated::Position:
            return target->GetTransform().SetPosition(value);
        case Animated::Scale:
            return target->GetTransform().SetScale(value);
        case Animated::Rotation:
            return target->GetTransform().SetRotation(value.x);
        case Animated::Active:
            // Uses the plain share, not the eased one: From holds until the track's very end, and
            // then To. Above 0.5 counts as active.
            return target->SetActive((share < 1 ? track.From.x : track.To.x) > 0.5f);
        case Animated::Alpha: {
            auto* group = target->Get<CanvasGroup>();
            (group ? *group : target->Add<CanvasGroup>()).SetAlpha(value.x);
            return;
        }
    }
}

void Animator::Pose() const {
    const AnimatorState& state = states_[static_cast<size_t>(current_)];
    // A loop keeps the fraction, so 2.25 becomes 0.25; other states stay at their end.
    const float time = state.Loop ? std::fmod(NormalizedTime(), 1.0f) : std::min(NormalizedTime(), 1.0f);
    for (const AnimatorTrack& track : state.Tracks) {
        // Start and End are shares of the state's time, not seconds. From 0.2 to 0.6, a time of
        // 0.3 gives 0.25. Before Start the track shows From, after End it holds To.
        const float length = std::max(0.001f, track.End - track.Start);
        engine::Apply(track, std::clamp((time - track.Start) / length, 0.0f, 1.0f));
    }
}

void AnimatorTrack::Members(base::MembersOf<AnimatorTrack>& list) {
    list.Add("Target", &AnimatorTrack::Target)
        .Add("Kind", &AnimatorTrack::Kind)
        .Add("From", &AnimatorTrack::From)
        .Add("To", &AnimatorTrack::To)
        .Add("Start", &AnimatorTrack::Start)
        .Add("End", &AnimatorTrack::End)
        .Add("Ease", &AnimatorTrack::Curve);
}
void AnimatorState::Members(base::MembersOf<AnimatorState>& list) {
    list.Add("Name", &AnimatorState::Name)
        .Add("Trigger", &AnimatorState::Trigger)
        .Add("Next", &AnimatorState::Next)
        .Add("Seconds", &AnimatorState::Seconds)
        .Add("Loop", &AnimatorState::Loop)
        .Add("Tracks", &AnimatorState::Tracks);
}
void Animator::Members(base::MembersOf<Animator>& list) {
    list.Add("States", &Animator::states_);
}
ENGINE_COMPONENT(Animator)

}  // namespace engine
