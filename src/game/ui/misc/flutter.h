#pragma once

#include "engine/core/component.h"

namespace QX {

// Beats its wings, with a rest now and then.
class Flutter final : public engine::Component {
  public:
    engine::FrameCalls Calls() const override { return {.update = true}; }
    void OnUpdate() override;
};

}  // namespace QX
