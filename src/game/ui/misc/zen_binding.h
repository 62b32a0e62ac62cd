#pragma once

#include <string>

#include "engine/core/component.h"

namespace QX {

// Gives its object to the scene's services under an id: container.TryResolve<engine::Object>(ZenId::...).
// Objects are bound while the scene is injected, so ask when the place is needed, not before.
class ZenBinding final : public engine::Component {
  public:
    static void Members(base::MembersOf<ZenBinding>& list);
    void Construct(base::Container& scene) override;

  private:
    std::string id_;
};

}  // namespace QX
