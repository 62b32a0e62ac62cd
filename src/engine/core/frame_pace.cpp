/*
 * Waits until the next frame is due and returns the time since the last one, measured from one
 * return to the next.
 */
#include "engine/core/frame_pace.h"

#include <SDL_events.h>

#include <algorithm>
#include <thread>

namespace engine {

double FramePace::NextFrame(int framesPerSecond) {
    const auto frame = std::chrono::nanoseconds(1'000'000'000 / framesPerSecond);
    // Counted from the planned moment, not from now, so a slightly late frame is followed by a
    // shorter wait.
    next_ += frame;
    const auto now = Clock::now();
    if (next_ > now && framesPerSecond < Full) {
        const auto wait = std::chrono::ceil<std::chrono::milliseconds>(next_ - now);
        // An event ended the wait early, so the following frame is planned from here.
        if (SDL_WaitEventTimeout(nullptr, static_cast<int>(wait.count()))) next_ = Clock::now();
    } else if (next_ > now)
        std::this_thread::sleep_until(next_);
    else if (now - next_ > frame)
        next_ = now;  // too late to make up for it by shorter frames
    const auto begin = Clock::now();
    const std::chrono::duration<double> passed = begin - last_;
    last_ = begin;
    return std::min(passed.count(), 1.0 / 3);
}

}  // namespace engine
