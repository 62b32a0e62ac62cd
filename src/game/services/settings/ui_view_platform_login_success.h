#pragma once

#include <string>

#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

class UIViewManager;
class UserDataSaveManager;

// Tells that the game is linked. However it is closed, the title begins anew with the game that was stored.
class UIViewDialogPlatformLoginSuccess final : public UIViewBase {
  public:
    static inline engine::Ref<UIViewDialogPlatformLoginSuccess> Instance;

    using UIViewBase::Show;
    void Show(const char* termMsg);

    static void Members(base::MembersOf<UIViewDialogPlatformLoginSuccess>& list);
    void Construct(base::Container& scene) override;

  protected:
    void OnClosed() override;

  private:
    UIViewManager* views_ = nullptr;
    UserDataSaveManager* saves_ = nullptr;
    engine::Ref<engine::Button> buttonOK_;
    engine::Ref<engine::Text> textMsg_, textTitle_, textOK_;
};

}  // namespace QX
