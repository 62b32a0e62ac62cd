/*
 * Switches the overlay on while the lock count is above zero, and each switching-on starts a fade
 * from clear to full in 0.2 seconds. Further locks during that time don't ask for another state.
 */
#include "game/ui/misc/busy_overlay.h"

#include "engine/core/object.h"
#include "game/ui/busy_indicator.h"
#include "game/ui/misc/fade.h"

namespace QX {

void BusyOverlay::Construct(base::Container& scene) {
    Subscriptions() += scene.Resolve<BusyIndicator>().Locks().Subscribe(
        [this](int count) { GetObject().SetActive(count > 0); });
}

void BusyOverlay::OnEnabled() {
    auto& group = GetObject().Need<engine::CanvasGroup>();
    group.SetAlpha(0);
    FadeGroup(group, 1, 0.2f);
}

void BusyOverlay::OnDisabled() {
    engine::KillTweens(GetObject().Need<engine::CanvasGroup>());
}

ENGINE_COMPONENT(BusyOverlay)

}  // namespace QX
