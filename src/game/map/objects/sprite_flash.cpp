/*
 * Sets the flash of a sprite to full and lets it fade evenly to zero over flashDuration_; a
 * duration of zero or less clears it at once.
 */
#include "game/map/objects/sprite_flash.h"

#include "engine/ui/members.h"

namespace QX {

void SpriteFlash::Flash() {
    flash_.Kill();
    if (flashDuration_ <= 0) return SetFlashAmount(0);
    flash_ = engine::Tween::Value(flashDuration_, [this](float share) { SetFlashAmount(1 - share); });
    flash_.SetTarget(*this).SetEase(engine::Ease::Linear);
}

void SpriteFlash::Members(base::MembersOf<SpriteFlash>& list) {
    list.Add("FlashColor", &SpriteFlash::flashColor_).Add("FlashDuration", &SpriteFlash::flashDuration_);
}
ENGINE_COMPONENT(SpriteFlash)

}  // namespace QX
