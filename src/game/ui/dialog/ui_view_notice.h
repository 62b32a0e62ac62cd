#pragma once

#include <functional>
#include <string_view>

#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

// The base of views that say one thing and are closed. Deriving ones Inherit<UIViewNotice>() in their
// Members.
class UIViewNotice : public UIViewBase {
  public:
    // The action runs once, when the player closes it with its button.
    virtual void SetView(std::string_view descriptionKey, std::function<void()> onCloseAction = {});
    virtual void OnCloseButtonClicked();
    void HideSelf() { Hide(); }

    static void Members(base::MembersOf<UIViewNotice>& list);
    void Construct(base::Container& scene) override;

  protected:
    engine::Ref<engine::Text> Text_Description;
    engine::Ref<engine::Button> Btn_Close;  // may be missing
    std::function<void()> onCloseAction;
};

}  // namespace QX
