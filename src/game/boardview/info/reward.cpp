/*
 * Turns a key and a count from the data into a reward, and shows that reward as an icon or in
 * flight. A key that names nothing gives a reward that is not known, for which Icon returns null
 * and Fly does nothing.
 */
#include "game/boardview/info/reward.h"

#include <algorithm>
#include <limits>

#include "game/assets/atlas_setting.h"
#include "game/data/data_currencies.h"
#include "game/data/tables/data_item.h"
#include "game/ui/hud/get_effect_manager.h"

namespace QX {

static Currencies CurrencyOf(std::string_view key) {
    if (key == "Coin" || key == "Coins") return Currencies::Coin;
    if (key == "Diamond" || key == "Diamonds") return Currencies::Diamond;
    if (key == "EventCoin") return Currencies::EventCoin;
    return key == "Energy" ? Currencies::Energy : Currencies::None;
}

Reward Reward::Of(std::string_view key, std::int64_t count) {
    Reward reward;
    // Limited before the cast, since a larger count would not fit: 3000000000 becomes 2147483647.
    reward.Count = static_cast<int>(std::min<std::int64_t>(count, std::numeric_limits<int>::max()));
    reward.Currency = CurrencyOf(key);
    const ItemRow* row = nullptr;
    // The currencies come first, so the item table is only asked for keys that are none of them.
    if (!reward.IsCurrency() && DataItem::GetDataByName(key, row)) reward.Item = row->ItemType();
    return reward;
}

const engine::Sprite* Reward::Icon() const {
    if (!IsKnown()) return nullptr;
    return IsCurrency() ? AtlasSetting::GetCurrencyIcon(Currency, Count) : AtlasSetting::GetItemIcon(Item);
}

void Reward::Fly(engine::Vec2 from, bool toEventBoard) const {
    GetEffectManager* const effects = GetEffectManager::Instance;
    if (!effects || !IsKnown()) return;
    if (IsMoney())
        effects->Get(AtlasSetting::GetCurrencyIconName(Currency, Count), from);
    else
        effects->Get(IsCurrency() ? DataCurrencies::GetEnergyIcon(Count) : Item, from, toEventBoard);
}

}  // namespace QX
