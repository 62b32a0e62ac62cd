/*
 * Turns a name and a count into a Reward. Balances are looked up first, so a name that both know
 * means the balance.
 */
#include "game/data/economy/reward.h"

#include <algorithm>
#include <limits>

#include "game/data/economy/balances.h"
#include "game/data/tables/data_item.h"

namespace QX {

Reward Reward::Of(std::string_view key, std::int64_t count) {
    Reward reward;
    // Larger counts are capped at the greatest int, not wrapped by the cast.
    reward.Count = static_cast<int>(std::min<std::int64_t>(count, std::numeric_limits<int>::max()));
    const ItemRow* row = nullptr;
    if (const Balance* const balance = Balance::Named(key))
        reward.Currency = balance->Currency;
    else if (DataItem::GetDataByName(key, row))
        reward.Item = row->ItemType();
    return reward;
}

}  // namespace QX
