#pragma once

#include <algorithm>
#include <cmath>
#include <span>

namespace engine {

// Many sounds at once are louder than a device can play. This turns all of them down for that moment, and up
// again within a tenth of a second or so: cut off, they would crackle.
class Limiter {
  public:
    // Left and right in turn.
    void Pass(std::span<float> sound) {
        for (std::size_t i = 0; i + 1 < sound.size(); i += 2) {
            const float loudest = std::max(std::abs(sound[i]), std::abs(sound[i + 1]));
            gain_ = std::min(gain_ + (1 - gain_) * recovery, ceiling / std::max(loudest, ceiling));
            sound[i] *= gain_;
            sound[i + 1] *= gain_;
        }
    }

  private:
    static constexpr float ceiling = 0.97f;
    static constexpr float recovery = 1.0f / 4410;  // of what is missing, with each sample

    float gain_ = 1;
};

}  // namespace engine
