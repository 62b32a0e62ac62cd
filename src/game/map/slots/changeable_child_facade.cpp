/*
 * Remembers the sprite, position and scale a renderer has at construction, so that Rollback can
 * restore them after previews and tweens. It must be built before anything alters the renderer.
 */
#include "game/map/slots/changeable_child_facade.h"

#include "engine/tween/tween.h"
#include "game/map/objects/sprite_flash.h"

namespace QX {

ChangeableChildFacade::ChangeableChildFacade(engine::SpriteRenderer& renderer)
    : spriteRenderer_(&renderer),
      defaultSprite_(renderer.GetSprite()),
      localPos_(renderer.GetTransform().Position()),
      localScale_(renderer.GetTransform().Scale()) {}

void ChangeableChildFacade::Change(const engine::Sprite* sprite) {
    spriteRenderer_->SetEnabled(true);
    spriteRenderer_->SetSprite(sprite);
}

void ChangeableChildFacade::Rollback() {
    // A tween still running would move the object again after the reset.
    StopTweens();
    GetObject().GetTransform().SetPosition(localPos_);
    GetObject().GetTransform().SetScale(localScale_);
    spriteRenderer_->SetSprite(defaultSprite_);
    if (!defaultSprite_) SetOnOff(false);
}

void ChangeableChildFacade::StopTweens() {
    engine::KillTweens(GetObject());
    // Vanish fades on the renderer but moves and scales on the object, so both are stopped.
    engine::KillTweens(*spriteRenderer_);
}

void ChangeableChildFacade::Flash() {
    if (auto* flash = GetObject().Get<SpriteFlash>()) flash->Flash();
}

}  // namespace QX
