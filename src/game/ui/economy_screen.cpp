#include "game/ui/economy_screen.h"

#include "engine/ui/view.h"
#include "game/data/economy/counter_messages.h"
#include "game/ui/dialog/ui_view_additional_item_reward.h"
#include "game/ui/neighbours.h"

namespace QX {

void EconomyScreen::ShowView(std::string_view viewName) {
    engine::UIView::ShowByName(viewName);
}

bool EconomyScreen::CheckView(std::string_view viewName) const {
    return engine::UIView::IsVisible(viewName);
}

// The counter that is short says so, too.
void EconomyScreen::ShowShop(std::string_view tab, ShopFrom from) {
    NotifyLack::Publish(tab);
    if (IShop::Instance) IShop::Instance->ShowShop(tab, from);
}
void EconomyScreen::JumpShopTo(std::string_view tab, float) {
    NotifyLack::Publish(tab);
    if (IShop::Instance) IShop::Instance->ShowShop(tab, ShopFrom::Lobby);
}

void EconomyScreen::ShowAdditionalItemReward(int id) {
    if (UIViewAdditionalItemReward::Instance) UIViewAdditionalItemReward::Instance->ShowReward(id);
}

}  // namespace QX
