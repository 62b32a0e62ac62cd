#pragma once

#include "engine/core/component.h"
#include "engine/core/object.h"

namespace Legacy {

// The lobby's button for the rental fee: full when the fee is ready.
class UIButtonOpenRentalFee final : public engine::Component {
  public:
    void OnClick();
    void ShowStartButtonArrow() { fxArrow_->SetActive(true); }
    void HideStartButtonArrow() { fxArrow_->SetActive(false); }

    static void Members(base::MembersOf<UIButtonOpenRentalFee>& list);
    void OnStart() override;

  private:
    engine::Ref<engine::Object> fxArrow_, iconFull_;
};

}  // namespace Legacy
