/*
 * Chooses the icon of a reward and sends its picture flying, to a counter or to a board; an
 * unknown reward gets neither.
 */
#include "game/ui/hud/flights/shown_reward.h"

#include "game/assets/atlas_setting.h"
#include "game/data/economy/balances.h"
#include "game/ui/hud/flights/get_effect_manager.h"

namespace QX::ShownReward {

const engine::Sprite* Icon(const Reward& reward) {
    if (!reward.IsKnown()) return nullptr;
    return reward.IsCurrency() ? AtlasSetting::GetCurrencyIcon(reward.Currency, reward.Count)
                               : AtlasSetting::GetItemIcon(reward.Item);
}

void Fly(GetEffectManager& effects, const Reward& reward, engine::Vec2 from, bool toEventBoard) {
    if (!reward.IsKnown()) return;
    // A currency with a balance flies with a picture chosen by the count; for it toEventBoard has
    // no effect.
    if (const Balance* const balance = Balance::Find(reward.Currency))
        effects.Get(*balance, reward.Count, from);
    else
        effects.Get(reward.Item, from, toEventBoard);
}

}  // namespace QX::ShownReward
