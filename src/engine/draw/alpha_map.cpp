/*
 * Copies a sprite out of its page by drawing it into a texture of its own size and reading that
 * back, then answers how opaque it is at a given place. When a step fails the pixels stay empty,
 * which AlphaMap reads as opaque.
 */
#include "engine/draw/alpha_map.h"

#include <SDL_render.h>

#include <algorithm>
#include <cmath>
#include <memory>

namespace engine {

SpritePixels::SpritePixels(SDL_Renderer* renderer, const Sprite& sprite) {
    if (!renderer || !sprite.page) return;
    const int w = static_cast<int>(sprite.pixels.x), h = static_cast<int>(sprite.pixels.y);
    const std::unique_ptr<SDL_Texture, void (*)(SDL_Texture*)> target(
        SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_TARGET, w, h),
        SDL_DestroyTexture);
    int pageWidth = 0, pageHeight = 0;
    SDL_QueryTexture(sprite.page, nullptr, nullptr, &pageWidth, &pageHeight);
    if (!target || SDL_SetRenderTarget(renderer, target.get()) != 0) return;

    const auto pixel = [](float share, int size) {
        // Rounded, since a share that comes out as 255.99 pixels would otherwise be cut to 255.
        return static_cast<int>(std::lround(share * static_cast<float>(size)));
    };
    const SDL_Rect source{pixel(sprite.pageMin.x, pageWidth), pixel(sprite.pageMin.y, pageHeight), w, h};
    std::vector<std::uint32_t> pixels(static_cast<size_t>(w) * static_cast<size_t>(h));
    SDL_BlendMode blend = SDL_BLENDMODE_BLEND;
    SDL_GetTextureBlendMode(sprite.page, &blend);
    // Without blending the page's alpha arrives unchanged instead of being mixed with what the
    // target holds. The page is shared with other drawing, so its mode is put back after the copy.
    SDL_SetTextureBlendMode(sprite.page, SDL_BLENDMODE_NONE);
    SDL_RenderCopy(renderer, sprite.page, &source, nullptr);
    SDL_SetTextureBlendMode(sprite.page, blend);
    const bool isRead =
        SDL_RenderReadPixels(renderer, nullptr, SDL_PIXELFORMAT_ARGB8888, pixels.data(), w * 4) == 0;
    SDL_SetRenderTarget(renderer, nullptr);
    if (!isRead) return;
    colors = std::move(pixels);
    width = w;
    height = h;
}

float AlphaMap::At(Vec2 share) const {
    if (pixels_.colors.empty()) return 1;
    const auto place = [](float part, int size) {
        // A share of 1 in a width of 64 gives 64, one past the end, and is held at 63.
        return std::clamp(static_cast<int>(part * static_cast<float>(size)), 0, size - 1);
    };
    // Rows are stored from the top, shares count from the bottom.
    const int column = place(share.x, pixels_.width), row = place(1 - share.y, pixels_.height);
    return static_cast<float>(pixels_.colors[static_cast<size_t>(row * pixels_.width + column)] >> 24) / 255;
}

}  // namespace engine
