#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"

namespace QX {

// What its text says while nothing is selected: to a newcomer how to play, later something new every minute.
// Nobody is taught for ever.
class IdleLine final : public engine::Component {
  public:
    static void Members(base::MembersOf<IdleLine>& list);
    void Construct(base::Container& scene) override;
    void OnEnabled() override;

  private:
    const std::string& Choose() const;

    std::string beginner_, crowded_;             // terms
    std::vector<std::string> lessons_, others_;  // these take turns
    base::Container* scene_ = nullptr;
};

}  // namespace QX
