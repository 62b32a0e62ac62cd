#pragma once

#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

// Not enough coins for the furniture: they are earned on the board.
class UIViewCoinMore final : public UIViewBase {
  public:
    static inline engine::Ref<UIViewCoinMore> Instance;

    static void Members(base::MembersOf<UIViewCoinMore>& list);
    void Construct(base::Container& scene) override;

    void ShowMissing(int coins);

  private:
    void OnClickPlayButton();

    engine::Ref<engine::Text> titleText_, descText_;
    engine::Ref<engine::Button> buttonPlay_;
    base::Container* scene_ = nullptr;
};

}  // namespace QX
