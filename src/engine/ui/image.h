#pragma once

#include "base/enum_names.h"
#include "engine/draw/sprite.h"
#include "engine/ui/graphic.h"

namespace engine {

#define ENGINE_IMAGE_KINDS(X) \
    X(Simple, 0)              \
    X(Sliced, 1)              \
    X(Tiled, 2)               \
    X(Filled, 3)
BASE_ENUM(ImageKind, ENGINE_IMAGE_KINDS)
#define ENGINE_FILL_FROMS(X) \
    X(Left, 0)               \
    X(Right, 1)              \
    X(Bottom, 2)             \
    X(Top, 3)                \
    X(Radial, 4)
BASE_ENUM(FillFrom, ENGINE_FILL_FROMS)  // radial: clockwise from the top

// A picture in a rectangle. One that never named a sprite is a plain rectangle of its colour; one whose
// sprite is missing draws nothing.
class Image : public Graphic {
  public:
    struct Picture {
        const Sprite* sprite = nullptr;
        bool plain = true;
    };

    const Sprite* GetSprite() const { return picture_.sprite; }
    void SetSprite(const Sprite* sprite) { picture_ = {sprite, false}; }  // null: draws nothing
    void SetSprite(std::string_view atlasAndName);                        // "Atlas/Name"
    ImageKind Kind() const { return kind_; }
    void SetFillAmount(float amount) { fillAmount_ = amount; }
    void SetFlip(bool x, bool y) { flipX_ = x, flipY_ = y; }
    void SetNativeSize();

    static void Members(base::MembersOf<Image>& list);
    void Draw(const DrawPass& pass) override;
    LayoutWish Measure(Axis axis) const override;

  private:
    Rect Area() const;

    Picture picture_;
    ImageKind kind_ = ImageKind::Simple;
    FillFrom fillFrom_ = FillFrom::Left;
    float fillAmount_ = 1;
    bool preserveAspect_ = false, hollow_ = false, flipX_ = false, flipY_ = false;
};

// A picture on the map: its size does not depend on the rectangle of its object.
class SpriteRenderer : public Graphic {
  public:
    const Sprite* GetSprite() const { return sprite_; }
    void SetSprite(const Sprite* sprite) { sprite_ = sprite; }
    int SortingOrder() const override { return sortingOrder_; }
    void SetSortingOrder(int order) { sortingOrder_ = order; }
    // Zero: the sprite's own size.
    Vec2 Size() const;
    void SetSize(Vec2 size) { size_ = size; }
    void SetFlip(bool x, bool y) { flipX_ = x, flipY_ = y; }
    // Only this share of it is drawn: from the left or from below, or from the other side.
    void SetVisiblePart(Axis axis, float share, bool fromEnd) {
        partAxis_ = axis, part_ = share, partFromEnd_ = fromEnd;
    }
    Rect WorldBounds() const;

    static void Members(base::MembersOf<SpriteRenderer>& list);
    void Draw(const DrawPass& pass) override;
    bool Hits(Vec2 world) const override { return WorldBounds().Contains(world); }

  private:
    Rect Area() const;

    const Sprite* sprite_ = nullptr;
    Vec2 size_;
    int sortingOrder_ = 0;
    bool flipX_ = false, flipY_ = false;
    Axis partAxis_ = Axis::Vertical;
    float part_ = 1;
    bool partFromEnd_ = false;
};

// The sprite of "Atlas/Name" from the app's library, or null.
const Sprite* FindSprite(std::string_view atlasAndName);

}  // namespace engine
