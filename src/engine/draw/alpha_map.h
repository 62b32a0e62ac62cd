#pragma once

#include <cstdint>
#include <vector>

#include "engine/draw/sprite.h"

struct SDL_Renderer;

namespace engine {

// A picture read back from its texture, which takes a moment. Empty where nothing is drawn.
struct SpritePixels {
    SpritePixels() = default;
    SpritePixels(SDL_Renderer* renderer, const Sprite& sprite);

    int width = 0, height = 0;
    std::vector<std::uint32_t> colors;  // alpha is the highest byte, then red, green and blue
};

// How opaque each pixel of a picture is.
class AlphaMap {
  public:
    AlphaMap() = default;  // opaque everywhere
    // Opaque where nothing is drawn.
    AlphaMap(SDL_Renderer* renderer, const Sprite& sprite) : pixels_(renderer, sprite) {}

    // From 0 to 1, at a place told in shares of the picture from its lower left corner.
    float At(Vec2 share) const;

  private:
    SpritePixels pixels_;
};

}  // namespace engine
