#pragma once

#include <optional>

#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "game/services/promotion/cross_promotion_manager.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

// Offers another game while the player is out of energy and there is one to offer.
class ButtonCrossPromotionLobby final : public engine::Component {
  public:
    static void Members(base::MembersOf<ButtonCrossPromotionLobby>& list);
    void Construct(base::Container& scene) override;

  private:
    void Set(int energy, const std::optional<CrossPromotionData>& data);

    engine::Ref<engine::Button> button_;
    engine::Ref<engine::Image> icon_;
};

// The other game's banner, and the way to it.
class UIViewCrossPromotion final : public UIViewBase {
  public:
    static void Members(base::MembersOf<UIViewCrossPromotion>& list);
    void Construct(base::Container& scene) override;
    void OnCreated() override;

  private:
    void OnClick();

    const CrossPromotionManager* promotion_ = nullptr;
    engine::Ref<engine::Button> buttonMove_;
    engine::Ref<engine::Image> image_;
};

}  // namespace QX
