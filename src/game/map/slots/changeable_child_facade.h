#pragma once

#include "engine/ui/image.h"

namespace QX {

// One picture of a changeable slot. It knows how it was authored, and can always go back to that.
class ChangeableChildFacade final {
  public:
    explicit ChangeableChildFacade(engine::SpriteRenderer& renderer);

    engine::SpriteRenderer& Renderer() const { return *spriteRenderer_; }
    engine::Object& GetObject() const { return spriteRenderer_->GetObject(); }
    engine::Vec2 LocalPos() const { return localPos_; }
    engine::Vec2 LocalScale() const { return localScale_; }

    void Change(const engine::Sprite* sprite);
    void Rollback();
    void SetOnOff(bool onOff) { spriteRenderer_->SetEnabled(onOff); }
    void Flash();
    void StopTweens();

  private:
    engine::SpriteRenderer* spriteRenderer_;
    const engine::Sprite* defaultSprite_;
    engine::Vec2 localPos_, localScale_;
};

}  // namespace QX
