#include "game/events/event_rewards.h"

#include <algorithm>
#include <optional>
#include <string>

#include "game/data/tables/data_item.h"
#include "game/data/tables/data_progress.h"
#include "game/util/debug.h"

namespace QX {

static std::optional<EventReward> Read(const std::string& name) {
    if (const ItemRow* item = nullptr; DataItem::GetDataByName(name, item))
        return EventReward{.Item = item->ItemType()};
    if (const auto currency = base::EnumFromText<Currencies>(name))
        return EventReward{.Currencies = *currency};
    return {};
}

void AddLevelRewards(EventRewardList& list, std::string_view eventKey, int level) {
    const LocalEventLevelRow* const row = DataEventLevel::GetData(eventKey, level);
    if (!row) return;
    for (std::size_t i = 0; i < std::min(row->Reward.size(), row->RewardCount.size()); ++i) {
        const std::optional<EventReward> reward = Read(row->Reward[i]);
        if (!reward) {
            Debug::LogError("Level " + std::to_string(level) +
                            " of the event pays what nobody knows: " + row->Reward[i]);
            continue;
        }
        const auto known = std::ranges::find_if(list, [&](const EventReward& entry) {
            return entry.Item == reward->Item && entry.Currencies == reward->Currencies;
        });
        EventReward& entry = known == list.end() ? list.emplace_back(*reward) : *known;
        entry.Count += row->RewardCount[i];
    }
}

}  // namespace QX
