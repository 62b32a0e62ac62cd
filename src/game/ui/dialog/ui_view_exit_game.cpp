#include "game/ui/dialog/ui_view_exit_game.h"

#include "engine/core/app.h"
#include "engine/ui/members.h"

namespace QX {

void UIViewExitGame::OnStart() {
    Subscriptions() += buttonYes_->Clicks().Subscribe([this](base::Unit) { GetScene().GetApp().Quit(); });
}

const base::MemberTable& UIViewExitGame::Members() {
    static const base::MemberTable table = base::MembersOf<UIViewExitGame>()
                                               .Add("ButtonYes", &UIViewExitGame::buttonYes_)
                                               .Inherit<UIViewBase>()
                                               .Table();
    return table;
}
ENGINE_COMPONENT(UIViewExitGame)

}  // namespace QX
