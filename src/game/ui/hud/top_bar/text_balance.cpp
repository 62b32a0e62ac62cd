/*
 * Writes the shown balances into their texts. Waiting for rewards is left to ShownBalances, so a
 * number here changes only when its shown value does.
 */
#include "game/ui/hud/top_bar/text_balance.h"

#include <string>

#include "engine/core/object.h"
#include "game/data/episode/global_functions.h"
#include "game/ui/hud/top_bar/shown_balances.h"
#include "game/util/loc_format.h"

namespace QX {

void TextBalance::Construct(base::Container& scene) {
    // Set before subscribing, since the callback writes through it.
    text_ = &GetObject().Need<engine::Text>();
    Subscriptions() += scene.Resolve<ShownBalances>().Of(target_).Subscribe(
        [this](int balance) { text_->SetText(GlobalFunctions::GetAmountWithComma(balance)); });
}

void TextEventCoin::Construct(base::Container& scene) {
    auto& text = GetObject().Need<engine::Text>();
    const auto& balance = scene.Resolve<ShownBalances>().Of(Invalidate::TargetType::EventCoin);
    text.SetText(std::to_string(balance.Value()));
    // Only changes are followed, as the current value would put the first number into the short
    // form at once.
    Subscriptions() += balance.Changes().Subscribe(
        [&text](int coins) { text.SetText(GameStaticUtils::ToCostString(coins)); });
}

ENGINE_COMPONENT(TextGold)
ENGINE_COMPONENT(TextJewel)
ENGINE_COMPONENT(TextEnergy)
ENGINE_COMPONENT(TextEventCoin)

}  // namespace QX
