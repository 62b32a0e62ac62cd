/*
 * Follows the count of one badge kind, writing it into the text and switching the whole object by
 * it. The subscription is made in Construct, not on enabling, so a badge hidden at zero can come
 * back.
 */
#include "game/ui/misc/count_badge.h"

#include <string>
#include "base/container.h"
#include "engine/core/object.h"
#include "engine/ui/members.h"

namespace QX {

void CountBadge::Construct(base::Container& scene) {
    Subscriptions() += scene.Resolve<BadgeCounts>().Of(of_).Subscribe([this](int count) {
        text_->SetText(std::to_string(count));
        GetObject().SetActive(count > 0);
    });
}

void CountBadge::Members(base::MembersOf<CountBadge>& list) {
    list.Add("Of", &CountBadge::of_).Add("Text", &CountBadge::text_);
}
ENGINE_COMPONENT(CountBadge)

}  // namespace QX
