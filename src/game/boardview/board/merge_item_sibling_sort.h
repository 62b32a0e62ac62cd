#pragma once

#include <utility>
#include <vector>

#include "engine/core/object.h"

namespace QX {

// On the common parent of the items' views: draws those of lower rows over those of higher ones.
class MergeItemSiblingSort final : public engine::Component {
  public:
    void OnStart() override;

  private:
    void Sort();

    std::vector<std::pair<int, engine::Object*>> sorted_;  // kept: a sort allocates nothing
};

}  // namespace QX
