#pragma once

#include "engine/core/component.h"

namespace QX {

// "Ver." and the version of the program.
class TextGameVersion final : public engine::Component {
  public:
    void Construct(base::Container& scene) override;
};

// The number of the player's account, while he has one.
class TextUserId final : public engine::Component {
  public:
    void Construct(base::Container& scene) override;
};

// Keeps its object in the middle of the screen, whatever its parent does.
class RectTransformFullScreen final : public engine::Component {
  public:
    engine::FrameCalls Calls() const override { return {.lateUpdate = true}; }
    void OnLateUpdate() override;
};

}  // namespace QX
