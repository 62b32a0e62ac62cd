/*
 * Flies a collected object to its target, starts its animation and plays a sound on arrival, and
 * hides the icon at the end. Init has to show the icon again before the next flight.
 */
#include "game/legacy/presentation/collect_effects.h"

#include <cmath>

#include "engine/audio/audio.h"
#include "engine/core/app.h"
#include "engine/tween/tween.h"
#include "engine/ui/members.h"
#include "game/util/random.h"

namespace Legacy {

void CollectEffect::Members(base::MembersOf<CollectEffect>& list) {
    list.Add("Icon", &CollectEffect::icon_).Add("Animator", &CollectEffect::animator_);
}

void CollectEffect::SwitchAnimation(bool on) {
    if (animator_) animator_->SetEnabled(on);
}

void CollectEffect::Init() {
    if (icon_) icon_->SetActive(true);
}

void CollectEffect::MoveEffect(engine::Vec2 worldTarget) {
    const engine::Vec2 target{std::round(worldTarget.x), std::round(worldTarget.y)};
    engine::MoveToWorld(GetObject(), target, QX::GameUtils::RandomRange(0.7f, 1.2f)).OnComplete([this] {
        SwitchAnimation(true);
        engine::App::Instance()->GetAudio().Play("qx_tap_coin");
    });
    // The scaling takes 3 against at most 1.2 for the flight, so arrival comes before recycling.
    // The object is only hidden, and stays where it landed.
    engine::ScaleTo(GetObject(), 1, 3).OnComplete([this] { RecycleEffect(); });
}

void CollectEffect::RecycleEffect() {
    if (icon_) icon_->SetActive(false);
    SwitchAnimation(false);
}

ENGINE_COMPONENT(UICoinCollectEffect)
ENGINE_COMPONENT(UIJewelCollectEffect)

}  // namespace Legacy
