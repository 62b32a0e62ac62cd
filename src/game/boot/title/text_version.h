#pragma once

#include "engine/core/component.h"

namespace QX {

// Writes the version of the game into the text on the same object.
class TextVersion final : public engine::Component {
  public:
    void OnStart() override;
};

}  // namespace QX
