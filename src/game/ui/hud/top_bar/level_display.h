#pragma once

#include "engine/core/component.h"
#include "engine/ui/slider.h"
#include "engine/ui/text.h"

namespace QX {

// The player's level and how near the next one is. It calls when that one can be taken.
class LevelDisplay final : public engine::Component {
  public:
    static void Members(base::MembersOf<LevelDisplay>& list);
    void Construct(base::Container& scene) override;

  private:
    void MoveTo(float share);

    engine::Ref<engine::Text> level_;
    engine::Ref<engine::ProgressBar> progress_;
    engine::Ref<engine::Object> ready_;
};

}  // namespace QX
