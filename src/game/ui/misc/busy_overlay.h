#pragma once

#include "engine/core/component.h"

namespace QX {

// Fades in over everything while the game is busy, and keeps the fingers off it.
class BusyOverlay final : public engine::Component {
  public:
    void Construct(base::Container& scene) override;
    void OnEnabled() override;
    void OnDisabled() override;
};

}  // namespace QX
