#pragma once

#include "engine/ui/button.h"
#include "engine/ui/image.h"

namespace Legacy {

// The lobby's place for another game: its icon appears as soon as everything about it is known.
class CrossPromotionPlace final : public engine::Component {
  public:
    static void Members(base::MembersOf<CrossPromotionPlace>& list);
    engine::FrameCalls Calls() const override { return {.update = true}; }
    void OnUpdate() override;

  private:
    engine::Ref<engine::Image> icon_;
};

// Shows its banner, and leads to it.
class CrossPromotionBanner final : public engine::Component {
  public:
    static void Members(base::MembersOf<CrossPromotionBanner>& list);
    void OnCreated() override;

  private:
    engine::Ref<engine::Image> banner_;
    engine::Ref<engine::Button> button_;
};

}  // namespace Legacy
