#pragma once

#include "engine/core/component.h"
#include "engine/core/ref.h"
#include "engine/ui/image.h"
#include "game/data/save/merge_item_local.h"

namespace QX {

class EffectInOut;

// The basket beside the board: shows the reward that has waited longest, and puts it on the board.
class ButtonStack final : public engine::Component {
  public:
    static void Members(base::MembersOf<ButtonStack>& list);
    void Construct(base::Container& scene) override;
    void OnDisabled() override;

  private:
    void Show(const MergeItemPtr& item);

    engine::Ref<engine::Image> item_;
    engine::Ref<EffectInOut> effectInOut_;
};

}  // namespace QX
