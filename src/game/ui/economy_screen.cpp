#include "game/ui/economy_screen.h"

#include "engine/ui/view.h"
#include "game/data/economy/counter_messages.h"
#include "game/ui/dialog/ui_view_additional_item_reward.h"
#include "game/ui/view/ui_view_name.h"

namespace QX {

void EconomyScreen::ShowView(std::string_view viewName) {
    engine::UIView::ShowByName(viewName);
}

bool EconomyScreen::CheckView(std::string_view viewName) const {
    return engine::UIView::IsVisible(viewName);
}

// The counter that is short says so, too.
void EconomyScreen::ShowShop(std::string_view tab, ShopFrom) {
    NotifyLack::Publish(tab);
    ShowView(UIViewName::Shop);
}

void EconomyScreen::ShowAdditionalItemReward(int id) {
    if (UIViewAdditionalItemReward::Instance) UIViewAdditionalItemReward::Instance->ShowReward(id);
}

}  // namespace QX
