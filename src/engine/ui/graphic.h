#pragma once

#include "engine/ui/ui_part.h"

namespace engine {

// Something visible in a rectangle: the base of images and texts. It can be hit by the pointer, and flash in
// one colour.
class Graphic : public UiPart {
  public:
    Color GetColor() const { return color_; }
    void SetColor(Color color) { color_ = color; }
    void SetAlpha(float alpha) { color_.a = alpha; }

    bool RaycastTarget() const { return raycastTarget_; }
    bool TakesHits() const override { return raycastTarget_; }
    void SetRaycastTarget(bool target) { raycastTarget_ = target; }

    // 0 shows the graphic as it is, 1 only the flash colour in its shape.
    void SetFlashAmount(float amount) { flashAmount_ = amount; }
    void SetFlashColor(Color color) { flashColor_ = color; }

    // True when the point (in the world) lies on it; by default anywhere in the rectangle.
    virtual bool Hits(Vec2 world) const;

    static void Members(base::MembersOf<Graphic>& list);

  protected:
    Color color_;
    Color flashColor_;
    float flashAmount_ = 0;
    bool raycastTarget_ = true;
};

}  // namespace engine
