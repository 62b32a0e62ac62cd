/*
 * Gathers the rewards of event levels into one list, joining equal things; call it once for each
 * level with the same list.
 */
#include "game/events/event_rewards.h"

#include <algorithm>
#include <string>

#include "game/data/tables/data_progress.h"
#include "game/util/debug.h"

namespace QX {

void AddLevelRewards(EventRewardList& list, std::string_view eventKey, int level) {
    const LocalEventLevelRow* const row = DataEventLevel::GetData(eventKey, level);
    if (!row) return;
    // Names and counts are paired by index; a surplus on either side is ignored.
    for (std::size_t i = 0; i < std::min(row->Reward.size(), row->RewardCount.size()); ++i) {
        const Reward reward = Reward::Of(row->Reward[i], row->RewardCount[i]);
        if (!reward.IsKnown()) {
            Debug::LogError("Level " + std::to_string(level) +
                            " of the event pays what nobody knows: " + row->Reward[i]);
            continue;
        }
        const auto known = std::ranges::find_if(list, [&](const Reward& entry) {
            return entry.Item == reward.Item && entry.Currency == reward.Currency;
        });
        // Three of an item already listed and two more become one entry of five, which keeps its
        // place.
        if (known == list.end())
            list.push_back(reward);
        else
            known->Count += reward.Count;
    }
}

}  // namespace QX
