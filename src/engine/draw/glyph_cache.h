#pragma once

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/draw/math.h"

struct SDL_Renderer;
struct SDL_Texture;

namespace engine {

class Font;

// How a glyph is drawn, in whole pixels of the screen.
struct GlyphForm {
    int pixelSize = 0;
    int outline = 0;              // half pixels around the letter
    bool halfPixelRight = false;  // keeps the distances between sharp letters even

    bool operator==(const GlyphForm&) const = default;
};

// White pictures of glyphs, drawn once for each size and packed onto few texture pages.
class GlyphCache {
  public:
    struct Picture {
        SDL_Texture* page = nullptr;  // null: nothing to draw, a space for example
        Vec2 pageMin;                 // shares of the page, upper left
        Vec2 pageMax;
        Vec2 lowerLeft;  // pixels from the glyph's origin, y up
        Vec2 size;       // pixels
    };

    explicit GlyphCache(SDL_Renderer* renderer) : renderer_(renderer) {}

    const Picture& Find(const Font& font, uint32_t glyph, const GlyphForm& form);
    // Between frames: starts afresh once sizes and languages of long ago fill too many pages.
    void Trim();

  private:
    struct Bitmap;
    using TextureOwner = std::unique_ptr<SDL_Texture, void (*)(SDL_Texture*)>;

    static Bitmap Render(const Font& font, uint32_t glyph, const GlyphForm& form);
    Picture Store(const Bitmap& bitmap);
    void MakeRoom(int width, int height);

    SDL_Renderer* renderer_;
    std::unordered_map<uint64_t, Picture> pictures_;
    std::vector<TextureOwner> pages_;
    // The free place: rows grow to the right, then upwards.
    int x_ = 0;
    int y_ = 0;
    int rowHeight_ = 0;
};

}  // namespace engine
