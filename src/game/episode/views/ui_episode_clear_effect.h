#pragma once

#include <functional>
#include <vector>

#include "base/task.h"
#include "engine/ui/animator.h"

namespace QX {

class UIEpisodeSlotItem;

// The celebration of a finished room: it shows once more how it was, and then everything comes back, one
// after the other.
class UIEpisodeClearEffect final : public engine::Component {
  public:
    using Slots = std::vector<engine::Ref<UIEpisodeSlotItem>>;
    void PlayEpisodeClearEffect(Slots slots, std::function<void()> onComplete);

    static void Members(base::MembersOf<UIEpisodeClearEffect>& list);
    void Construct(base::Container&) override;

  private:
    base::Task<> Play(Slots slots);
    base::Task<> BringSlotsBack(Slots slots);

    engine::Ref<engine::Animator> clearEffectAnimator_;
    std::function<void()> onComplete_;
};

}  // namespace QX
