#pragma once

#include <functional>

#include "engine/ui/button.h"

namespace engine {

// Stands for something that lies over the screen: what is behind it gets no back key. The key presses the
// cover's Close button; without one, or while that cannot be pressed, the cover swallows it.
//   {"type": "Cover", "Close": "Panel/CloseButton"}
class Cover final : public UiPart {
  public:
    // Offers one press of the key to the covers on show, the front-most first. False: none took it.
    static bool TakeBackKey();

    // In place of the button. False leaves the key to what lies behind.
    void SetBackKey(std::function<bool()> action) { backKey_ = std::move(action); }

    static const base::MemberTable& Members();

  private:
    bool OnBackKey();

    Ref<Button> close_;
    std::function<bool()> backKey_;
};

}  // namespace engine
