#pragma once

#include <chrono>

namespace engine {

// Keeps the loop at its pace without the display's help, and measures the frames.
class FramePace {
  public:
    static constexpr int Full = 60;  // frames a second

    // Waits for the next frame's moment, at a lower pace only until an event comes; returns the seconds since
    // the last one. A long stall counts as a third of a second: whatever was missed catches up from the
    // clocks.
    double NextFrame(int framesPerSecond = Full);
    void Restart() { last_ = next_ = Clock::now(); }

  private:
    using Clock = std::chrono::steady_clock;
    Clock::time_point last_ = Clock::now(), next_ = last_;
};

}  // namespace engine
