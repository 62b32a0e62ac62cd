#include "game/ui/misc/count_badge.h"

#include "base/container.h"
#include "engine/core/object.h"
#include "engine/ui/members.h"

namespace QX {

void CountBadge::Construct(base::Container& scene) {
    Subscriptions() += scene.Resolve<BadgeCount>(of_).Changes.Subscribe([this](int count) {
        text_->SetText(std::to_string(count));
        GetObject().SetActive(count > 0);
    });
}

const base::MemberTable& CountBadge::Members() {
    static const base::MemberTable table =
        base::MembersOf<CountBadge>().Add("Of", &CountBadge::of_).Add("Text", &CountBadge::text_).Table();
    return table;
}
ENGINE_COMPONENT(CountBadge)

}  // namespace QX
