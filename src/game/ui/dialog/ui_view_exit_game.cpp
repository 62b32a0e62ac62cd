/*
 * Quits the app on a press of the yes button, which is subscribed once when the component starts.
 */
#include "game/ui/dialog/ui_view_exit_game.h"

#include "engine/core/app.h"
#include "engine/ui/members.h"

namespace QX {

void UIViewExitGame::OnStart() {
    Subscriptions() += buttonYes_->Clicks().Subscribe([this](base::Unit) { GetScene().GetApp().Quit(); });
}

void UIViewExitGame::Members(base::MembersOf<UIViewExitGame>& list) {
    list.Add("ButtonYes", &UIViewExitGame::buttonYes_).Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIViewExitGame)

}  // namespace QX
