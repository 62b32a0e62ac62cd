#pragma once

#include "engine/core/object.h"
#include "engine/ui/text.h"

namespace QX {

// The experience within the level, as "3/10", on its own text.
class TextLevelUpExp final : public engine::Component {
  public:
    void Construct(base::Container& scene) override;
};

// A strip of light that runs over a picture, again and again: its own object is the strip, and Light, below
// it, a white copy of the picture.
class UIShiny final : public engine::Component {
  public:
    void SetEffectFactor(float factor);  // 0 to 1: from the left edge to the right one

    static void Members(base::MembersOf<UIShiny>& list);
    void OnEnabled() override;
    void OnDisabled() override;

  private:
    engine::Ref<engine::Object> light_;
    float factor_ = 0;
};

// Draws the eye to the level while the next one waits to be taken.
class LevelUpEffect final : public engine::Component {
  public:
    void PossibleLevelUp(bool levelUp);

    static void Members(base::MembersOf<LevelUpEffect>& list);
    void Construct(base::Container& scene) override;
    void OnDisabled() override;

  private:
    engine::Ref<engine::Object> goEffect_, trIcon_;  // what glows, and what breathes (optional)
    engine::Ref<UIShiny> uiShiny_;                   // optional
};

}  // namespace QX
