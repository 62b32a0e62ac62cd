#pragma once

#include <functional>

#include "base/enum_names.h"
#include "base/observable.h"
#include "engine/core/component.h"
#include "engine/ui/text.h"

namespace QX {

// What waits for the player. A new one is counted in boot/badge_counts.cpp, as the compiler will say.
#define BADGE_KINDS(X)                                         \
    X(Wishes, 0) /* that can be granted, on the grounds too */ \
    X(Letters, 1)                                              \
    X(Friends, 2) /* their requests and gifts */               \
    X(FriendRequests, 3)
BASE_ENUM(BadgeKind, BADGE_KINDS)

struct BadgeCounts {
    std::function<base::Observable<int>(BadgeKind)> Of;  // with the present count
};

// Shows how many of one kind at the corner of a button; hidden when nothing waits.
class CountBadge final : public engine::Component {
  public:
    static void Members(base::MembersOf<CountBadge>& list);
    void Construct(base::Container& scene) override;

  private:
    BadgeKind of_ = BadgeKind::Wishes;
    engine::Ref<engine::Text> text_;
};

}  // namespace QX
