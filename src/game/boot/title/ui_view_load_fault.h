#pragma once

#include "base/task.h"
#include "engine/ui/button.h"

namespace QX {

// Says that the game's own files cannot be read, where the title would wait without a word.
class UIViewLoadFault final : public engine::Component {
  public:
    static void Members(base::MembersOf<UIViewLoadFault>& list);
    void Construct(base::Container& container) override;

    base::Task<> Show();  // until the player wants to try again

  private:
    engine::Ref<engine::Button> _buttonRetry, _buttonQuit;
};

}  // namespace QX
