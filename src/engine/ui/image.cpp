/*
 * Draws sprites in two ways: Image fits one into its UI rectangle, while SpriteRenderer uses a
 * size of its own or the sprite's. Both multiply their colour by the tint of the pass, draw
 * nothing at zero alpha, and turn their settings into options for the painter. Area() decides in
 * both where the sprite goes. Image also tells the layout which size it would like.
 */
#include "engine/ui/image.h"

#include "engine/core/app.h"
#include "engine/draw/atlas.h"
#include "engine/draw/painter.h"
#include "engine/ui/members.h"

template <>
struct base::JsonCodec<engine::Image::Picture> {
    // Notes beside the sprite whether the text was empty, because the pointer alone could not tell
    // that from a name that finds nothing. Only a plain picture is drawn as a coloured rectangle.
    static void Read(const JsonValue& value, engine::Image::Picture& picture) {
        JsonCodec<const engine::Sprite*>::Read(value, picture.sprite);
        picture.plain = value.AsText().empty();
    }
};

namespace engine {

// Splits at the first slash: "ui/icons/ok" asks the atlas "ui" for "icons/ok". Null without an app
// or without a slash.
const Sprite* FindSprite(std::string_view atlasAndName) {
    const size_t slash = atlasAndName.find('/');
    App* app = App::Instance();
    if (!app || slash == std::string_view::npos) return nullptr;
    return app->Sprites().Find(atlasAndName.substr(0, slash), atlasAndName.substr(slash + 1));
}

void Image::SetSprite(std::string_view atlasAndName) {
    SetSprite(FindSprite(atlasAndName));
}

void Image::SetNativeSize() {
    if (picture_.sprite) GetTransform().SetSize(picture_.sprite->NativeSize());
}

Rect Image::Area() const {
    const Rect whole = GetTransform().LocalRect();
    // A sprite without height has no aspect ratio to keep, so it gets the whole rectangle.
    if (!preserveAspect_ || !picture_.sprite || picture_.sprite->pixels.y <= 0) return whole;
    const Vec2 native = picture_.sprite->NativeSize();
    // The smaller ratio fits both directions: a sprite of 200 by 100 in a square of 300 gives
    // min(1.5, 3) = 1.5, so 300 by 150, centered.
    const Vec2 size = native * std::min(whole.width / native.x, whole.height / native.y);
    const Vec2 corner = whole.Center() - size / 2;
    return {corner.x, corner.y, size.x, size.y};
}

void Image::Draw(const DrawPass& pass) {
    const Affine place = pass.view * GetTransform().LocalToWorld();
    const Color color = color_ * pass.tint;
    if (color.a <= 0) return;
    // A plain picture fills the whole rectangle; kind, fill, flips and flash do not touch it.
    if (picture_.plain) return pass.painter.DrawRect(place, GetTransform().LocalRect(), color);
    SpriteOptions options{.hollow = hollow_,
                          .flipX = flipX_,
                          .flipY = flipY_,
                          .flashAmount = flashAmount_,
                          .flashColor = flashColor_};
    if (kind_ == ImageKind::Tiled) options.mode = SpriteMode::Tiled;
    // A filled picture with a border is a bar: its end caps must not be stretched.
    const bool bar = kind_ == ImageKind::Filled && picture_.sprite && !picture_.sprite->border.Empty();
    if (kind_ == ImageKind::Sliced || bar) options.mode = SpriteMode::Sliced;
    if (kind_ == ImageKind::Filled) {
        const bool sideways = fillFrom_ == FillFrom::Left || fillFrom_ == FillFrom::Right;
        options.fill = fillFrom_ == FillFrom::Radial ? FillMode::Radial
                       : sideways                    ? FillMode::Horizontal
                                                     : FillMode::Vertical;
        options.fillAmount = fillAmount_;
        // The fill starts at the far end for these two. Right with an amount of 0.25 shows the
        // right quarter.
        options.fillFromEnd = fillFrom_ == FillFrom::Right || fillFrom_ == FillFrom::Top;
    }
    pass.painter.DrawSprite(picture_.sprite, place, Area(), color, options);
}

// Sliced and tiled pictures suit any size and so ask for none; the others wish for the native
// size. The minimum stays 0, so an image never insists on room.
LayoutWish Image::Measure(Axis axis) const {
    if (!picture_.sprite || kind_ == ImageKind::Sliced || kind_ == ImageKind::Tiled)
        return {.minimum = 0, .preferred = 0};
    return {.minimum = 0, .preferred = Along(picture_.sprite->NativeSize(), axis)};
}

Vec2 SpriteRenderer::Size() const {
    // Only a size of zero in both directions means the native one; {100, 0} is returned as it
    // stands.
    if (size_ != Vec2{} || !sprite_) return size_;
    return sprite_->NativeSize();
}

// Without a sprite the area still has the set size, so that WorldBounds() can answer.
Rect SpriteRenderer::Area() const {
    return sprite_ ? sprite_->RectFor(Size()) : Rect::Around(Size());
}

Rect SpriteRenderer::WorldBounds() const {
    return GetTransform().LocalToWorld().Bounds(Area());
}

void SpriteRenderer::Draw(const DrawPass& pass) {
    const Color color = color_ * pass.tint;
    if (!sprite_ || color.a <= 0) return;
    SpriteOptions options{
        .flipX = flipX_, .flipY = flipY_, .flashAmount = flashAmount_, .flashColor = flashColor_};
    // Below 1 only that share is drawn, along one axis; from 1 on, the fill options keep their
    // defaults and the sprite is shown whole.
    if (part_ < 1) {
        options.fill = partAxis_ == Axis::Horizontal ? FillMode::Horizontal : FillMode::Vertical;
        options.fillAmount = part_;
        options.fillFromEnd = partFromEnd_;
    }
    pass.painter.DrawSprite(sprite_, pass.view * GetTransform().LocalToWorld(), Area(), color, options);
}

void Image::Members(base::MembersOf<Image>& list) {
    // "Sprite" leads to the whole picture, so the codec above sets the sprite and the plain flag
    // together.
    list.Add("Sprite", &Image::picture_)
        .Add("Kind", &Image::kind_)
        .Add("FillFrom", &Image::fillFrom_)
        .Add("FillAmount", &Image::fillAmount_)
        .Add("PreserveAspect", &Image::preserveAspect_)
        .Add("Hollow", &Image::hollow_)
        .Add("FlipX", &Image::flipX_)
        .Add("FlipY", &Image::flipY_)
        .Inherit<Graphic>();
}
// The part fields are not listed here, so they are set by code and not by authored data.
void SpriteRenderer::Members(base::MembersOf<SpriteRenderer>& list) {
    list.Add("Sprite", &SpriteRenderer::sprite_)
        .Add("Size", &SpriteRenderer::size_)
        .Add("SortingOrder", &SpriteRenderer::sortingOrder_)
        .Add("FlipX", &SpriteRenderer::flipX_)
        .Add("FlipY", &SpriteRenderer::flipY_)
        .Inherit<Graphic>();
}

ENGINE_COMPONENT(Image)
ENGINE_COMPONENT(SpriteRenderer)

}  // namespace engine
