#include "game/map/objects/sprite_flash.h"

#include "engine/ui/members.h"

namespace QX {

void SpriteFlash::Flash() {
    flash_.Kill();
    if (flashDuration_ <= 0) return SetFlashAmount(0);
    flash_ = engine::Tween::Value(flashDuration_, [this](float share) { SetFlashAmount(1 - share); });
    flash_.SetTarget(*this).SetEase(engine::Ease::Linear);
}

const base::MemberTable& SpriteFlash::Members() {
    static const base::MemberTable table = base::MembersOf<SpriteFlash>()
                                               .Add("FlashColor", &SpriteFlash::flashColor_)
                                               .Add("FlashDuration", &SpriteFlash::flashDuration_)
                                               .Table();
    return table;
}
ENGINE_COMPONENT(SpriteFlash)

}  // namespace QX
