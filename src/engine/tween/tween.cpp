/*
 * Runs tweens and sequences. Tween::Value makes a shared Body and registers it with the current
 * Tweens, which must exist by then; Advance adds the frame's time to each body and calls Evaluate.
 * Evaluate turns time into a round and a place within it, and Show applies the value or passes the
 * time on to the parts of a sequence. Finish clears the running mark and tells callbacks and
 * waiters, while the list itself is cleaned at the end of Advance.
 */
#include "engine/tween/tween.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "base/log.h"

namespace engine {

// Every tween is a function of its own time, so that one rule serves delays, loops, sequences, jumping to the
// end and playing backwards.
struct Tween::Body {
    // One entry of a sequence, `at` seconds after the start of a round. `called` keeps a callback
    // from running on every later step.
    struct Part {
        float at = 0;
        std::shared_ptr<Body> tween;  // null for a callback
        std::function<void()> call;
        bool called = false;
    };

    // Settings
    float delay = 0, seconds = 0;
    int loops = 1;
    Loop loopKind = Loop::Restart;
    Ease ease = Ease::OutQuad;
    bool unscaled = false, late = false;
    Setter apply;
    std::function<void()> begin;
    // In the order they were added, which need not be the order of their times.
    std::vector<Part> parts;
    float lastAppended = 0;  // where Join puts its part
    Ref<Referable> target;
    // Tells a tween that never had a target from one whose target is gone: the reference is null
    // in both cases.
    bool hasTarget = false;
    std::string_view tag;
    std::function<void()> onStart, onComplete, onKill;

    // State
    double time = 0;
    int loop = 0;
    // `begun` means the delay is over and the start value read; `running` means Tweens advances
    // it, which is false for a part of a sequence.
    bool begun = false, paused = false, running = false;
    std::shared_ptr<base::Completion<bool>> ended;  // made for the first who waits

    bool TargetGone() const { return hasTarget && !target; }

    // The delay counts once, not per round: a delay of 0.5 with 3 loops of 1 second makes 3.5.
    double Total() const {
        if (loops < 0) return std::numeric_limits<double>::infinity();
        return delay + static_cast<double>(seconds) * loops;
    }

    // With a delay of 0.5 and 3 loops of 1 second, now = 2.25 gives active 1.75, round 1 and local
    // 0.75. Yoyo runs odd rounds backwards and shows 0.25.
    void Evaluate(double now) {
        const double active = now - delay;
        // A begun tween goes on even before its delay: a sequence running backwards needs that to
        // put it back to its start value.
        if ((active < 0 && !begun) || TargetGone()) return;
        if (!begun) Begin();
        const int last = loops < 0 ? std::numeric_limits<int>::max() : loops - 1;
        // Held to the last round, so that the very end is share 1 of that round and not 0 of a
        // next one. A length of 0 skips the division.
        const int current =
            seconds > 0 ? static_cast<int>(std::clamp(std::floor(active / seconds), 0.0, double(last)))
                        : last;
        const double local = std::clamp(active - double(current) * seconds, 0.0, double(seconds));
        if (current != loop) StartLoop(current);
        const bool backwards = loopKind == Loop::Yoyo && current % 2 == 1;
        Show(static_cast<float>(backwards ? seconds - local : local), backwards);
    }

    void Begin() {
        // Set before the callbacks, so that one which jumps to the end doesn't begin the tween
        // again.
        begun = true;
        if (begin) begin();
        if (onStart) onStart();
    }

    // A sequence that starts over first plays its last round to the end, then takes all parts back.
    void StartLoop(int next) {
        if (!parts.empty() && loopKind == Loop::Restart) {
            // Playing to the end runs the callbacks a long frame has skipped; going back to 0 then
            // restores the start values. Yoyo keeps the marks, so its callbacks don't run again in
            // later rounds.
            Show(seconds, false);
            Show(0, true);
            for (Part& part : parts) part.called = false;
        }
        loop = next;
    }

    void Show(float at, bool backwards) {
        if (apply) apply(seconds > 0 ? Apply(ease, at / seconds) : 1);
        if (backwards) {
            // Last part first, so that where several move one value the earliest has the final
            // word. With A from 0 to 100 and then B from 100 to 200, halfway back through A, B
            // writes 100 and A then writes 50.
            for (size_t i = parts.size(); i-- > 0;) {
                Part& part = parts[i];
                // A part that hasn't begun has no start value to go back to.
                if (part.tween && part.tween->begun) part.tween->Evaluate(std::max(0.0f, at - part.at));
            }
            return;
        }
        // By index: a callback may end this tween, but its parts stay until the walk is over.
        for (size_t i = 0; i < parts.size(); ++i) {
            Part& part = parts[i];
            // Skips instead of stopping, since a later entry may have an earlier time.
            if (at < part.at) continue;
            if (part.tween) {
                part.tween->Evaluate(std::min<double>(at - part.at, part.tween->Total()));
            } else if (!part.called) {
                // Marked before the call, so that a callback which jumps this tween to its end
                // isn't run again from within.
                part.called = true;
                part.call();
            }
        }
    }

    // Clearing `begun` makes the next run read the start value anew, from wherever the value
    // stands then.
    void Reset() {
        time = 0;
        loop = 0;
        begun = false;
        for (Part& part : parts) {
            part.called = false;
            if (part.tween) part.tween->Reset();
        }
    }

    // Whoever waits for the end goes on, whatever the callbacks do.
    void Finish(bool complete) {
        // Cleared first, so that a Kill from a callback finds nothing to end. Taking `ended` out
        // lets a callback restart the tween and wait for it anew.
        running = false;
        const auto waiting = std::exchange(ended, nullptr);
        if (complete && onComplete) base::RunGuarded("A tween's OnComplete failed", onComplete);
        if (!TargetGone() && onKill) base::RunGuarded("A tween's OnKill failed", onKill);
        if (waiting) waiting->Set(complete);
    }
};

Tween Tween::Value(float seconds, Setter apply, std::function<void()> begin) {
    auto body = std::make_shared<Body>();
    body->seconds = std::max(0.0f, seconds);
    body->apply = std::move(apply);
    body->begin = std::move(begin);
    // Nothing is evaluated until an Advance, so settings chained to the result are still in time.
    Tweens::Current().Start(body);
    return Tween(std::move(body));
}

Tween& Tween::SetEase(Ease ease) {
    return body_->ease = ease, *this;
}
Tween& Tween::SetDelay(float seconds) {
    return body_->delay = std::max(0.0f, seconds), *this;
}
Tween& Tween::SetLoops(int count, Loop kind) {
    return body_->loops = count, body_->loopKind = kind, *this;
}
Tween& Tween::SetTag(std::string_view tag) {
    return body_->tag = tag, *this;
}
Tween& Tween::SetUnscaled(bool unscaled) {
    return body_->unscaled = unscaled, *this;
}
Tween& Tween::SetLate(bool late) {
    return body_->late = late, *this;
}
Tween& Tween::OnStart(std::function<void()> call) {
    return body_->onStart = std::move(call), *this;
}
Tween& Tween::OnComplete(std::function<void()> call) {
    return body_->onComplete = std::move(call), *this;
}
Tween& Tween::OnKill(std::function<void()> call) {
    return body_->onKill = std::move(call), *this;
}

Tween& Tween::SetTarget(Referable& target) {
    body_->target = target;
    body_->hasTarget = true;
    return *this;
}

Tween& Tween::Insert(float at, Tween part) {
    Body& inner = *part.body_;
    inner.running = false;  // from now on the sequence moves it
    // An endless part would make the sequence's length infinite, so it gets one round.
    if (inner.loops < 0) inner.loops = 1;
    // The first target found becomes the sequence's own: the sequence ends with it, and KillTweens
    // finds it by it.
    if (!body_->hasTarget && inner.hasTarget) {
        body_->target = inner.target;
        body_->hasTarget = true;
    }
    // A part of 1 second with a delay of 0.2, put at 0.5, makes the sequence at least 1.7 long.
    body_->seconds = std::max(body_->seconds, at + static_cast<float>(inner.Total()));
    body_->lastAppended = at;
    body_->parts.push_back({.at = at, .tween = std::move(part.body_)});
    return *this;
}

Tween& Tween::Append(Tween part) {
    return Insert(body_->seconds, std::move(part));
}
Tween& Tween::Join(Tween part) {
    return Insert(body_->lastAppended, std::move(part));
}

Tween& Tween::AppendInterval(float seconds) {
    // A Join after the interval starts together with the gap, not after it.
    body_->lastAppended = body_->seconds;
    body_->seconds += seconds;
    return *this;
}

Tween& Tween::AppendCallback(std::function<void()> call) {
    // Leaves `lastAppended` alone, so a Join after a callback still goes with the tween before it.
    body_->parts.push_back({.at = body_->seconds, .call = std::move(call)});
    return *this;
}

void Tween::Kill(Stop stop) const {
    if (!IsRunning()) return;
    // Keeps the body alive even if a callback drops or reassigns this handle.
    const auto body = body_;
    // An endless tween has no end to jump to: it stops where it is, without OnComplete.
    const bool toEnd = stop == Stop::AtEnd && body->loops >= 0;
    if (toEnd) body->Evaluate(body->Total());
    if (body->running) body->Finish(toEnd);
}

void Tween::Pause() const {
    if (body_) body_->paused = true;
}

void Tween::Resume() const {
    if (body_) body_->paused = false;
}

void Tween::Restart() const {
    if (!body_) return;
    body_->Reset();
    body_->paused = false;
    if (!body_->running) Tweens::Current().Start(body_);
}

bool Tween::IsRunning() const {
    return body_ && body_->running && !body_->TargetGone();
}

base::Task<bool> Tween::End() const {
    if (!IsRunning()) co_return false;
    // All who wait share one completion.
    if (!body_->ended) body_->ended = std::make_shared<base::Completion<bool>>();
    const auto ended = body_->ended;  // outlives the tween while somebody waits
    co_return co_await *ended;
}

namespace {
Tweens* current = nullptr;
}

Tweens::Tweens() {
    current = this;
}

Tweens::~Tweens() {
    // An older instance that goes away must not unset a newer one.
    if (current == this) current = nullptr;
}

Tweens& Tweens::Current() {
    return *current;
}

void Tweens::Start(std::shared_ptr<Tween::Body> body) {
    body->running = true;
    // A tween restarted from a callback may still be in the list; a second entry would advance it
    // twice per frame.
    if (std::find(running_.begin(), running_.end(), body) == running_.end())
        running_.push_back(std::move(body));
}

void Tweens::Advance(double seconds, double unscaledSeconds, bool late) {
    const size_t count = running_.size();  // those started meanwhile begin with the next frame
    for (size_t i = 0; i < count; ++i) {
        // A copy, since callbacks may start tweens and make the list move its elements.
        const auto body = running_[i];
        if (!body->running || body->late != late) continue;
        if (body->TargetGone()) body->Finish(false);
        if (!body->running || body->paused) continue;
        body->time += body->unscaled ? unscaledSeconds : seconds;
        constexpr double rounding = 1e-6;  // lengths are floats: 0.1f is a little more than 0.1
        const bool done = body->time + rounding >= body->Total();
        try {
            // The last step shows exactly the total: a 0.5 second tween that has reached 0.506 is
            // still shown at 0.5.
            body->Evaluate(done ? body->Total() : body->time);
            // A callback during the evaluation may already have ended it.
            if (done && body->running) body->Finish(true);
        } catch (...) {
            base::LogException("A tween failed and was stopped");
            if (body->running) body->Finish(false);
        }
    }
    // Erased after the loop, so that indices hold during it; a tween restarted meanwhile is
    // running again and stays.
    std::erase_if(running_, [](const auto& body) { return !body->running; });
}

void Tweens::Kill(const Referable& target, std::string_view tag, Stop stop) {
    for (size_t i = 0; i < running_.size(); ++i) {
        const auto body = running_[i];
        // Parts of a sequence aren't running themselves, so they are stopped just through the
        // sequence and its target.
        if (body->running && body->target.Get() == &target && (tag.empty() || body->tag == tag))
            Tween(body).Kill(stop);
    }
}

void KillTweens(const Referable& target, std::string_view tag, Stop stop) {
    Tweens::Current().Kill(target, tag, stop);
}

}  // namespace engine
