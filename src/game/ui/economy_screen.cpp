#include "game/ui/economy_screen.h"

#include "engine/ui/view.h"

namespace QX {

void EconomyScreen::ShowView(std::string_view viewName) { engine::UIView::ShowByName(viewName); }

bool EconomyScreen::CheckView(std::string_view viewName) const { return engine::UIView::IsVisible(viewName); }

}  // namespace QX
