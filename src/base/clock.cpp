/*
 * Tells the time from the device, or from a moment set for tests, and keeps close reads apart. All
 * reads pass through UtcNow, which compares the time with the last tick handed out and stores the
 * new one. A mutex guards both that tick and the set moment.
 */
#include "base/clock.h"

#include <chrono>
#include <mutex>
#include <optional>

namespace base {

namespace {

struct State {
    std::mutex mutex;  // the log asks for the time on worker threads too
    std::optional<DateTime> set;
    std::int64_t lastTicks = 0;
};

State& Shared() {
    static State state;
    return state;
}

std::int64_t DeviceTicks() {
    using Ticks = std::chrono::duration<std::int64_t, std::ratio<1, TimeSpan::TicksPerSecond>>;
    // The system clock counts from 1970 and DateTime from year 1, so this distance is added to
    // each reading.
    static const std::int64_t unixEpoch = DateTime(1970, 1, 1).Ticks();
    const auto sinceEpoch = std::chrono::system_clock::now().time_since_epoch();
    return unixEpoch + std::chrono::duration_cast<Ticks>(sinceEpoch).count();
}

}  // namespace

DateTime Clock::UtcNow() {
    State& state = Shared();
    const std::lock_guard lock(state.mutex);
    std::int64_t ticks = state.set ? state.set->Ticks() : DeviceTicks();
    // Only reads that crowd together are pushed apart; a clock set back by more than that is believed.
    const std::int64_t behind = state.lastTicks - ticks;
    // If the last read gave tick 500 and the clock now says 498 or 500, this read gives 501. A lag
    // of a whole second or more is left as it is.
    if (behind >= 0 && behind < TimeSpan::TicksPerSecond) ticks = state.lastTicks + 1;
    state.lastTicks = ticks;
    return DateTime(ticks, DateTimeKind::Utc);
}

DateTime Clock::Now() {
    return UtcNow().ToLocalTime();
}

void Clock::Set(DateTime moment) {
    State& state = Shared();
    const std::lock_guard lock(state.mutex);
    state.set = moment.ToUniversalTime();
    // Forgets the last read, so that the next one gives the set moment itself and not a tick after
    // it.
    state.lastTicks = 0;
}

void Clock::Advance(TimeSpan span) {
    State& state = Shared();
    const std::lock_guard lock(state.mutex);
    // On a running clock this also stops it, at the device's time plus the span.
    state.set = state.set.value_or(DateTime(DeviceTicks(), DateTimeKind::Utc)) + span;
}

void Clock::UseDevice() {
    State& state = Shared();
    const std::lock_guard lock(state.mutex);
    state.set.reset();
    state.lastTicks = 0;
}

}  // namespace base
