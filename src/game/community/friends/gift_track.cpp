/*
 * Collects gifts towards a present whose price and contents come from a table row chosen by the
 * saved step. Need, Filled and Present read that row; TryTake pays the price, moves the step on
 * and hands the contents over. Step and count live in the player's saved friends data, so nothing
 * is cached between calls.
 */
#include "game/community/friends/gift_track.h"

#include <algorithm>

#include "game/data/tables/shop_rows.h"
#include "game/reports/app_event_manager.h"
#include "game/server/save_at_once.h"
#include "game/server/user_data_save_manager.h"

namespace QX {

// Rows are named from 1 while the saved step counts from 0: step 2 reads the row ending in 3.
static const Game_BaseRow* RowOf(int step) {
    return GameTables::Get<Game_BaseRow>("Friends_PresentRewardKeys" + std::to_string(step + 1));
}

// A step without a row falls back to the first row; null remains only when that one is absent too.
const Game_BaseRow* GiftTrack::Row() const {
    const Game_BaseRow* const row = RowOf(data_.CurrentPresentIndex.Value());
    return row ? row : RowOf(0);
}

int GiftTrack::Need() const {
    const Game_BaseRow* const row = Row();
    return row ? std::max(0, row->Var_1) : 0;
}

float GiftTrack::Filled() const {
    const int need = Need();
    return need == 0 ? 0 : std::min(1.f, static_cast<float>(Have()) / static_cast<float>(need));
}

std::vector<Gift> GiftTrack::Present() const {
    std::vector<Gift> gifts;
    const Game_BaseRow* const row = Row();
    // Keys and amounts are paired by position; entries beyond the shorter column are dropped.
    for (std::size_t i = 0; row && i < std::min(row->Var_2.size(), row->Var_3.size()); ++i)
        gifts.push_back({row->Var_2[i], row->Var_3[i]});
    return gifts;
}

void GiftTrack::Add(int gifts) {
    QX::Add(data_.CurrentPresentCount, gifts);
}

std::vector<Gift> GiftTrack::TryTake(engine::Vec2 from) {
    const int need = Need();
    if (need == 0 || Have() < need) return {};
    // Read before the step moves on, because Present looks at the current row.
    const std::vector<Gift> present = Present();
    const base::Subscription together = saves_.Together();
    // Only the price is taken off: with 7 gifts and a need of 5, 2 count towards the next present.
    Add(-need);
    const int next = data_.CurrentPresentIndex.Value() + 1;
    data_.CurrentPresentIndex.SetValue(RowOf(next) ? next : 0);
    std::string keys;
    for (const Gift& gift : present) {
        giver_.Grant(gift, from);
        keys += (keys.empty() ? "" : ",") + gift.Key;
    }
    AppEventManager::LogEvent_FRIENDS_GET_REWARD(keys, ++data_.AppEventData.RewardReceiveCount);
    SaveAtOnce();
    return present;
}

}  // namespace QX
