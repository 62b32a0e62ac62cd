#pragma once

#include <functional>

#include "engine/core/component.h"
#include "engine/core/object.h"

namespace Legacy {

// Unfolds a popup in steps: its background, three panels, and two characters that come up from below. Only
// the parts that it has move.
class PopupTween final : public engine::Component {
  public:
    void ShowPopup(std::function<void()> action = {});
    void ClosePopup(std::function<void()> action = {});

    static void Members(base::MembersOf<PopupTween>& list);
    void OnEnabled() override {
        if (playsOnShow_) ShowPopup();
    }

  private:
    engine::Ref<engine::Object> mainBG_, uiTop_, uiMid_, uiBot_, charFemale_, charMale_;
    bool playsOnShow_ = false;
};

}  // namespace Legacy
