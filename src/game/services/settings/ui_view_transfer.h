#pragma once

#include "engine/ui/button.h"
#include "engine/ui/input_field.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

// Takes the code by which a game could move to another device. No server knows such codes: nothing opens
// these two views, and sending the code does nothing.
class UIViewTransferStart final : public UIViewBase {
  public:
    static void Members(base::MembersOf<UIViewTransferStart>& list);
    void Construct(base::Container& scene) override;

  protected:
    void OnStartShow() override;

  private:
    engine::Ref<engine::InputField> Input_Code;
    engine::Ref<engine::Button> Btn_Submit;
};

class UIViewTransferThanks final : public UIViewBase {
  public:
    static void Members(base::MembersOf<UIViewTransferThanks>& list);
    void Construct(base::Container& scene) override;

  private:
    engine::Ref<engine::Button> buttonOK_;
};

}  // namespace QX
