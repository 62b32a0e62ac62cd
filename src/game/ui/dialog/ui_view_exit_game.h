#pragma once

#include "engine/ui/button.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

// Asks whether to leave the game.
class UIViewExitGame final : public UIViewBase {
  public:
    static void Members(base::MembersOf<UIViewExitGame>& list);
    void OnStart() override;

  private:
    engine::Ref<engine::Button> buttonYes_;
};

}  // namespace QX
