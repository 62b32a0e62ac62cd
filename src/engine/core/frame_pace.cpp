#include "engine/core/frame_pace.h"

#include <algorithm>
#include <thread>

namespace engine {

double FramePace::NextFrame() {
    constexpr auto frame = std::chrono::nanoseconds(1'000'000'000 / 60);
    next_ += frame;
    const auto now = Clock::now();
    if (next_ > now)
        std::this_thread::sleep_until(next_);
    else if (now - next_ > frame)
        next_ = now;  // too late to make up for it by shorter frames
    const auto begin = Clock::now();
    const std::chrono::duration<double> passed = begin - last_;
    last_ = begin;
    return std::min(passed.count(), 1.0 / 3);
}

}  // namespace engine
