#pragma once

#include "base/task.h"
#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "game/server/user_data_save_manager.h"

namespace QX {

// Tells the player that his saved game was damaged, and what becomes of it.
class UIViewSaveDamage final : public engine::Component {
  public:
    static void Members(base::MembersOf<UIViewSaveDamage>& list);

    base::Task<> Show(SaveDamage damage);  // until he has read it

  private:
    engine::Ref<engine::Text> _textMessage;
    engine::Ref<engine::Button> _buttonOK;
};

}  // namespace QX
