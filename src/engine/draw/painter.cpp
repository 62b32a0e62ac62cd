/*
 * Collects a frame's quads as vertices in frame_ and hands them to output_ when the frame ends.
 * Begin empties it, draw calls choose a texture and blend and add quads, and Flush turns the
 * vertices added since the last batch into a new one. A change of texture, blend or clip flushes
 * first, so a batch has a single value of each. Positions arrive y up and are stored y down.
 */
#include "engine/draw/painter.h"

#include <SDL_image.h>

#include <algorithm>

#include "engine/draw/picture.h"

namespace engine {
namespace {

constexpr size_t mostQuadsPerCall = 4096;

Uint8 ToByte(float part) {
    // Adding a half rounds to the nearest step: 0.5 gives 127.5 + 0.5 = 128.
    return static_cast<Uint8>(std::clamp(part, 0.0f, 1.0f) * 255 + 0.5f);
}

SDL_Color ToSdl(Color color) {
    return {ToByte(color.r), ToByte(color.g), ToByte(color.b), ToByte(color.a)};
}

}  // namespace

Painter::Painter(SDL_Renderer* renderer) : renderer_(renderer), glyphs_(renderer), output_(renderer) {
    frame_.vertices.reserve(mostQuadsPerCall * 4);
}

Painter::~Painter() = default;

void Painter::Begin(Color background) {
    SDL_GetRendererOutputSize(renderer_, &frame_.size.x, &frame_.size.y);
    screen_ = {static_cast<float>(frame_.size.x), static_cast<float>(frame_.size.y)};
    frame_.background = ToSdl(background);
    frame_.vertices.clear();
    frame_.batches.clear();
    collected_ = 0;
    clips_.clear();
    // Comes after the batches are cleared, so none in frame_ names a glyph page any more.
    glyphs_.Trim();
}

const RecordedFrame& Painter::Collected() {
    // Without this the vertices since the last batch would belong to none. A second call adds
    // nothing.
    Flush();
    return frame_;
}

bool Painter::End() {
    return output_.Draw(Collected());
}

bool Painter::SavePicture(const std::filesystem::path& file) {
    // The frame must be drawn before its pixels can be read back.
    End();
    const SurfaceOwner picture(
        SDL_CreateRGBSurfaceWithFormat(0, frame_.size.x, frame_.size.y, 24, SDL_PIXELFORMAT_RGB24),
        SDL_FreeSurface);
    return picture &&
           SDL_RenderReadPixels(renderer_, nullptr, SDL_PIXELFORMAT_RGB24, picture->pixels, picture->pitch) ==
               0 &&
           IMG_SavePNG(picture.get(), file.c_str()) == 0;
}

void Painter::Flush() {
    const int count = static_cast<int>(frame_.vertices.size() - collected_);
    if (count == 0) return;
    // Texture, blend and clip are read here, so callers flush before they change them. With 8
    // vertices collected and 12 present, the batch starts at 8 and counts 4.
    frame_.batches.push_back({texture_, blend_, ClipInPixels(), collected_, count});
    collected_ = frame_.vertices.size();
}

void Painter::UseTexture(SDL_Texture* texture, Blend blend) {
    if (texture == texture_ && blend == blend_) return;
    Flush();
    texture_ = texture;
    blend_ = blend;
}

void Painter::AddQuad(const Vec2 (&corners)[4], const Vec2 (&texture)[4], Color color) {
    // Vertices come in fours, so the count meets the limit exactly and equality is enough.
    if (frame_.vertices.size() - collected_ == mostQuadsPerCall * 4) Flush();
    const SDL_Color tint = ToSdl(color);
    for (int i = 0; i < 4; ++i)
        frame_.vertices.push_back(
            {{corners[i].x, screen_.y - corners[i].y}, tint, {texture[i].x, texture[i].y}});
}

void Painter::AddPatch(const Affine& transform, const Patch& patch, Color color) {
    // Transformed edges are added to one corner, which keeps turned and sheared patches right. The
    // order is lower left, lower right, upper right, upper left.
    const Vec2 corner = transform * patch.area.Min();
    const Vec2 right = transform.right * patch.area.width;
    const Vec2 up = transform.up * patch.area.height;
    AddQuad({corner, corner + right, corner + right + up, corner + up},
            {patch.textureMin,
             {patch.textureMax.x, patch.textureMin.y},
             patch.textureMax,
             {patch.textureMin.x, patch.textureMax.y}},
            color);
}

bool Painter::Outside(const Rect& bounds) const {
    const Rect visible = clips_.empty() ? Rect{0, 0, screen_.x, screen_.y} : clips_.back();
    return !visible.Overlaps(bounds);
}

void Painter::DrawRect(const Affine& transform, const Rect& area, Color color, Blend blend) {
    if (color.a <= 0 || Outside(transform.Bounds(area))) return;
    UseTexture(nullptr, blend);
    AddPatch(transform, {area, {}, {}}, color);
}

void Painter::DrawQuads(const Sprite* sprite, const Affine& transform, std::span<const ParticleQuad> quads,
                        Blend blend) {
    if (!sprite || !sprite->page) return;
    UseTexture(sprite->page, blend);
    // The page's y runs down, so the sprite's lower edge is at pageMax.y.
    const Vec2 lowerLeft{sprite->pageMin.x, sprite->pageMax.y};
    const Vec2 upperRight{sprite->pageMax.x, sprite->pageMin.y};
    for (const ParticleQuad& quad : quads) {
        const Affine placed = transform * Affine::From(quad.center, quad.radians, {1, 1});
        AddPatch(placed, {Rect::Around(quad.size), lowerLeft, upperRight}, quad.color);
    }
}

void Painter::PushClip(const Affine& transform, const Rect& area) {
    // Quads collected so far still belong to the outer clip.
    Flush();
    const Rect outer = clips_.empty() ? Rect{0, 0, screen_.x, screen_.y} : clips_.back();
    clips_.push_back(outer.Intersection(transform.Bounds(area)));
}

void Painter::PopClip() {
    if (clips_.empty()) return;
    Flush();
    clips_.pop_back();
}

SDL_Rect Painter::ClipInPixels() const {
    if (clips_.empty()) return {0, 0, frame_.size.x, frame_.size.y};
    const Rect& clip = clips_.back();
    const auto whole = [](float value) { return static_cast<int>(std::lround(value)); };
    const int top = whole(screen_.y - clip.y - clip.height);
    // Rounds edges, not sizes, so clips that touch leave no gap: 0.4 to 10.6 becomes 0 to 11, and
    // a neighbour from 10.6 starts at 11.
    return {whole(clip.x), top, whole(clip.x + clip.width) - whole(clip.x), whole(screen_.y - clip.y) - top};
}

}  // namespace engine
