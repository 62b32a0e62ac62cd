#pragma once

#include "engine/ui/animator.h"

namespace Legacy {

// Something collected that flies to where it is counted.
class CollectEffect : public engine::Component {
  public:
    void Init();
    void MoveEffect(engine::Vec2 worldTarget);
    void RecycleEffect();

    static void Members(base::MembersOf<CollectEffect>& list);

  private:
    void SwitchAnimation(bool on);

    engine::Ref<engine::Object> icon_;
    engine::Ref<engine::Animator> animator_;
};

class UICoinCollectEffect final : public CollectEffect {};
class UIJewelCollectEffect final : public CollectEffect {};

}  // namespace Legacy
