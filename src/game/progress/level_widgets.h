#pragma once

#include "engine/core/object.h"
#include "engine/ui/text.h"

namespace QX {

// The experience within the level, as "3/10", on its own text.
class TextLevelUpExp final : public engine::Component {
  public:
    void Construct(base::Container& scene) override;
};

// Draws the eye to the level while the next one waits to be taken.
class LevelUpEffect final : public engine::Component {
  public:
    void PossibleLevelUp(bool levelUp);

    static const base::MemberTable& Members();
    void Construct(base::Container& scene) override;
    void OnDisabled() override;

  private:
    engine::Ref<engine::Object> goEffect_, trIcon_;  // what shines, and what breathes (optional)
};

}  // namespace QX
