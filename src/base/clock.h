#pragma once

#include "base/date_time.h"

namespace base {

// The device's clock. Every read is fresh, and no two reads give the same tick: times of creation double as
// seeds, so two things made in one breath must differ. When the player sets the device's clock back, the
// reads follow it.
class Clock {
  public:
    static DateTime Now();  // on the device's local clock
    static DateTime UtcNow();

    // For tests: the clock stands still at this moment (its next read gives exactly it) until moved.
    static void Set(DateTime moment);
    static void Advance(TimeSpan span);
    static void UseDevice();
};

}  // namespace base
