#pragma once

#include <string>

#include "engine/ui/graphic.h"

namespace engine {

class Sprite;

enum class ImageKind { Simple, Sliced, Tiled, Filled };
enum class FillFrom { Left, Right, Bottom, Top, Radial };  // radial: clockwise from the top

// A picture in a rectangle. Without a sprite name it is a plain coloured rectangle; with the name of a
// missing sprite it draws nothing.
class Image : public Graphic {
  public:
    const Sprite* GetSprite() const { return sprite_; }
    const std::string& SpriteName() const { return spriteName_; }
    void SetSprite(std::string_view name);
    void SetSprite(const Sprite* sprite);  // null: draws nothing
    void SetKind(ImageKind kind) { kind_ = kind; }
    float FillAmount() const { return fillAmount_; }
    void SetFillAmount(float amount) { fillAmount_ = amount; }
    void SetPreserveAspect(bool preserve) { preserveAspect_ = preserve; }
    void SetNativeSize();  // the sprite's own size in canvas units

    static const base::MemberTable& Members();
    void Construct(base::Container&) override;
    void Draw(Painter& painter, float alpha) override;
    LayoutWish Measure(Axis axis) const override;

  private:
    Rect PictureRect() const;

    std::string spriteName_;
    const Sprite* sprite_ = nullptr;
    bool plain_ = true;
    ImageKind kind_ = ImageKind::Simple;
    FillFrom fillFrom_ = FillFrom::Left;
    float fillAmount_ = 1;
    bool preserveAspect_ = false;
};

}  // namespace engine
