#pragma once

#include <functional>

#include "engine/ui/button.h"

namespace engine {

// Stands for something that lies over the screen: what is behind it gets no back key. The key presses the
// cover's Close button; without one, or while that cannot be pressed, the cover swallows it.
//   {"type": "Cover", "Close": "Panel/CloseButton", "Answer": "Panel/ButtonOK"}
// The Enter key presses the Answer of the front-most cover, where a finger could press it.
class Cover final : public UiPart {
  public:
    // Offers one press of the key to the covers on show, the front-most first. False: none took it.
    static bool TakeBackKey();
    static void TakeEnterKey();

    // In place of the button. False leaves the key to what lies behind.
    void SetBackKey(std::function<bool()> action) { backKey_ = std::move(action); }

    void SetAnswer(Button& button) { answer_ = button; }

    static void Members(base::MembersOf<Cover>& list);
    void OnEnabled() override;

  private:
    bool OnBackKey();
    void OnEnterKey();

    Ref<Button> close_, answer_;
    std::function<bool()> backKey_;
};

}  // namespace engine
