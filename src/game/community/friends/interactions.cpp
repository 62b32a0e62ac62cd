/*
 * Keeps the time of the last gift and a running count under each key of a friend's record, and
 * derives a familiarity score from the counts. Add writes both together; IsDue and Count read them
 * and take a missing key as never.
 */
#include "game/community/friends/interactions.h"

#include <algorithm>

#include "game/util/game_time.h"
#include "game/util/reactive_numbers.h"

namespace QX {

std::int64_t Interactions::Now() {
    return GameUtils::GetGameTime().Ticks();
}

// A stamp of 0 is due at once, like a missing one.
bool Interactions::IsDue(const Stamps& stamps, const std::string& key, double days) {
    const auto stamp = stamps.find(key);
    return stamp == stamps.end() || stamp->second == 0 ||
           GameUtils::HaveDaysPassed(base::DateTime(stamp->second), days);
}

int Interactions::Count(const FriendRecord& record, const std::string& key) {
    const auto count = record.InteractionCount.find(key);
    return count == record.InteractionCount.end() ? 0 : count->second;
}

void Interactions::Add(FriendRecord& record, const std::string& key) {
    record.InteractionDatas[key] = Now();
    Increase(record.InteractionCount[key]);
}

// The n-th gift adds n points, so 3 given and 2 received score 6 + 3 = 9.
static std::int64_t SumUpTo(std::int64_t count) {
    return count * (count + 1) / 2;
}
static std::int64_t Score(const FriendRecord& record) {
    return SumUpTo(Interactions::Count(record, Interactions::Give)) +
           SumUpTo(Interactions::Count(record, Interactions::Receive));
}

int Interactions::Familiarity(const DataFriend& record) {
    constexpr std::int64_t most = 99999;
    // The cap is applied while the score still has 64 bits, so the cast cannot cut it off.
    return static_cast<int>(std::min(Score(record), most));
}
int Interactions::Familiarity(const DataFakeFriend& record) {
    return AddWithinLimits(0, Score(record));
}

}  // namespace QX
