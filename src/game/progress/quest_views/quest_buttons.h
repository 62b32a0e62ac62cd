#pragma once

#include "engine/core/component.h"
#include "engine/core/ref.h"
#include "engine/ui/text.h"

namespace QX {

// Leads to the list of places. It is there at home and on the main board.
class ButtonQuest final : public engine::Component {
  public:
    void Construct(base::Container& scene) override;
};

}  // namespace QX
