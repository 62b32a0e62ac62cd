#pragma once

#include <chrono>

namespace engine {

// Keeps the loop at 60 frames a second without the display's help, and measures the frames.
class FramePace {
  public:
    // Waits for the next frame's moment; returns the seconds since the last one. A long stall counts as a
    // third of a second: whatever was missed catches up from the clocks.
    double NextFrame();
    void Restart() { last_ = next_ = Clock::now(); }

  private:
    using Clock = std::chrono::steady_clock;
    Clock::time_point last_ = Clock::now(), next_ = last_;
};

}  // namespace engine
