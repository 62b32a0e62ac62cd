#pragma once

#include <string>

#include "base/observable.h"
#include "engine/core/component.h"
#include "engine/ui/text.h"

namespace QX {

// How many things wait for the player, of one kind: the scene has one service for each, under the name by
// which badges ask for it (BindBadgeCounts).
struct BadgeCount {
    base::Observable<int> Changes;  // with the present count
};

// Shows such a count at the corner of a button; hidden when nothing waits.
class CountBadge final : public engine::Component {
  public:
    static void Members(base::MembersOf<CountBadge>& list);
    void Construct(base::Container& scene) override;

  private:
    std::string of_;
    engine::Ref<engine::Text> text_;
};

}  // namespace QX
