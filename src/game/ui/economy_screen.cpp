#include "game/ui/economy_screen.h"

#include "base/waits.h"
#include "engine/ui/view.h"
#include "game/data/economy/counter_messages.h"
#include "game/ui/dialog/ui_view_additional_item_reward.h"
#include "game/ui/lobby_places.h"
#include "game/ui/neighbours.h"

namespace QX {

// The last thing for a room may bring a level, too: its story comes first.
void EconomyScreen::ShowView(std::string_view viewName) {
    const auto show = [](const LobbyPlaces& places, std::string name) -> base::Task<> {
        co_await base::Until([&places] { return !places.IsRoomBusy(); });
        engine::UIView::ShowByName(name);
    };
    base::Start(life_, show(places_, std::string(viewName)));
}

bool EconomyScreen::CheckView(std::string_view viewName) const {
    return engine::UIView::IsVisible(viewName);
}

// The counter that is short says so, too. Before the shop has opened to the player that is all.
void EconomyScreen::ShowShop(std::string_view tab, ShopFrom from) {
    NotifyLack::Publish(tab);
    if (possible_->PossibleShopSale()) shop_->ShowShop(tab, from);
}
void EconomyScreen::JumpShopTo(std::string_view tab, float) {
    NotifyLack::Publish(tab);
    shop_->ShowShop(tab, ShopFrom::Lobby);
}

void EconomyScreen::ShowAdditionalItemReward(int id) {
    if (UIViewAdditionalItemReward::Instance) UIViewAdditionalItemReward::Instance->ShowReward(id);
}

}  // namespace QX
