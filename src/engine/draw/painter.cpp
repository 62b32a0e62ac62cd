#include "engine/draw/painter.h"

#include <SDL_image.h>
#include <SDL_render.h>

#include <algorithm>

namespace engine {
namespace {

constexpr size_t mostQuadsPerCall = 4096;

Uint8 ToByte(float part) {
    return static_cast<Uint8>(std::clamp(part, 0.0f, 1.0f) * 255 + 0.5f);
}

SDL_Color ToSdl(Color color) {
    return {ToByte(color.r), ToByte(color.g), ToByte(color.b), ToByte(color.a)};
}

SDL_BlendMode ToSdl(Blend blend) {
    switch (blend) {
        case Blend::Normal:
            return SDL_BLENDMODE_BLEND;
        case Blend::Additive:
            return SDL_BLENDMODE_ADD;
        case Blend::Replace:
            return SDL_BLENDMODE_NONE;
    }
    return SDL_BLENDMODE_BLEND;
}

std::vector<int> QuadIndices() {
    std::vector<int> indices;
    indices.reserve(mostQuadsPerCall * 6);
    for (int first = 0; first < static_cast<int>(mostQuadsPerCall) * 4; first += 4)
        for (const int corner : {0, 1, 2, 0, 2, 3}) indices.push_back(first + corner);
    return indices;
}

}  // namespace

Painter::Painter(SDL_Renderer* renderer) : renderer_(renderer), glyphs_(renderer), indices_(QuadIndices()) {
    vertices_.reserve(mostQuadsPerCall * 4);
}

Painter::~Painter() = default;

void Painter::Begin(Color background) {
    int width = 0;
    int height = 0;
    SDL_GetRendererOutputSize(renderer_, &width, &height);
    screen_ = {static_cast<float>(width), static_cast<float>(height)};
    clips_.clear();
    vertices_.clear();
    collected_ = 0;
    glyphs_.Trim();
    SDL_RenderSetClipRect(renderer_, nullptr);
    const SDL_Color color = ToSdl(background);
    SDL_SetRenderDrawColor(renderer_, color.r, color.g, color.b, color.a);
    SDL_RenderClear(renderer_);
}

void Painter::End() {
    Flush();
    for (const Batch& batch : batches_) Submit(batch);
    batches_.clear();
    vertices_.clear();
    collected_ = 0;
}

void Painter::Flush() {
    const int count = static_cast<int>(vertices_.size() - collected_);
    if (count == 0) return;
    const std::optional<Rect> clip = clips_.empty() ? std::nullopt : std::optional(clips_.back());
    batches_.push_back({texture_, blend_, clip, collected_, count});
    collected_ = vertices_.size();
}

void Painter::Submit(const Batch& batch) {
    ApplyClip(batch.clip);
    if (batch.texture)
        SDL_SetTextureBlendMode(batch.texture, ToSdl(batch.blend));
    else
        SDL_SetRenderDrawBlendMode(renderer_, ToSdl(batch.blend));
    SDL_RenderGeometry(renderer_, batch.texture, vertices_.data() + batch.first, batch.count, indices_.data(),
                       batch.count / 4 * 6);
}

void Painter::UseTexture(SDL_Texture* texture, Blend blend) {
    if (texture == texture_ && blend == blend_) return;
    Flush();
    texture_ = texture;
    blend_ = blend;
}

void Painter::AddQuad(const Vec2 (&corners)[4], const Vec2 (&texture)[4], Color color) {
    if (vertices_.size() - collected_ == mostQuadsPerCall * 4) Flush();
    const SDL_Color tint = ToSdl(color);
    for (int i = 0; i < 4; ++i)
        vertices_.push_back({{corners[i].x, screen_.y - corners[i].y}, tint, {texture[i].x, texture[i].y}});
}

void Painter::AddPatch(const Affine& transform, const Patch& patch, Color color) {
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
    const Vec2 lowerLeft{sprite->pageMin.x, sprite->pageMax.y};
    const Vec2 upperRight{sprite->pageMax.x, sprite->pageMin.y};
    for (const ParticleQuad& quad : quads) {
        const Affine placed = transform * Affine::From(quad.center, quad.radians, {1, 1});
        AddPatch(placed, {Rect::Around(quad.size), lowerLeft, upperRight}, quad.color);
    }
}

void Painter::PushClip(const Affine& transform, const Rect& area) {
    Flush();
    const Rect outer = clips_.empty() ? Rect{0, 0, screen_.x, screen_.y} : clips_.back();
    clips_.push_back(outer.Intersection(transform.Bounds(area)));
}

void Painter::PopClip() {
    if (clips_.empty()) return;
    Flush();
    clips_.pop_back();
}

void Painter::ApplyClip(const std::optional<Rect>& area) {
    if (!area) {
        SDL_RenderSetClipRect(renderer_, nullptr);
        return;
    }
    const Rect& clip = *area;
    const auto whole = [](float value) { return static_cast<int>(std::lround(value)); };
    const int top = whole(screen_.y - clip.y - clip.height);
    const SDL_Rect rect{whole(clip.x), top, whole(clip.x + clip.width) - whole(clip.x),
                        whole(screen_.y - clip.y) - top};
    SDL_RenderSetClipRect(renderer_, &rect);
}

bool Painter::SavePicture(const std::filesystem::path& file) {
    End();
    const int width = static_cast<int>(screen_.x);
    const int height = static_cast<int>(screen_.y);
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, width, height, 24, SDL_PIXELFORMAT_RGB24);
    const bool saved = surface &&
                       SDL_RenderReadPixels(renderer_, nullptr, SDL_PIXELFORMAT_RGB24, surface->pixels,
                                            surface->pitch) == 0 &&
                       IMG_SavePNG(surface, file.c_str()) == 0;
    SDL_FreeSurface(surface);
    return saved;
}

}  // namespace engine
