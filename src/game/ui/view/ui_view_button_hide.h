#pragma once

#include "engine/ui/button.h"
#include "engine/ui/view.h"

namespace QX {

class UIViewBase;

// Makes a button close the view that it lies in. For a moment after the view came up it is deaf, so that the
// tap that opened the view doesn't close it.
class UIViewButtonHide final : public engine::Component {
  public:
    static constexpr double ReleaseTime = 0.75;

    void Construct(base::Container&) override;
    void OnEnabled() override;
    void OnDisabled() override { release_.End(); }

  private:
    void Close();

    engine::UIView* uiView_ = nullptr;
    UIViewBase* uiViewBase_ = nullptr;  // null: a view without the game's part
    // It doesn't grey meanwhile: that would be a flicker on every view that opens.
    bool isReleased_ = false;
    base::Subscription release_;
};

}  // namespace QX
