#pragma once

#include <cstdint>
#include <vector>

#include "engine/draw/sprite.h"

struct SDL_Renderer;

namespace engine {

// How opaque each pixel of a picture is.
class AlphaMap {
  public:
    AlphaMap() = default;  // opaque everywhere
    // Read back from the texture, which takes a moment. Opaque where nothing is drawn.
    AlphaMap(SDL_Renderer* renderer, const Sprite& sprite);

    // From 0 to 1, at a place told in shares of the picture from its lower left corner.
    float At(Vec2 share) const;

  private:
    int width_ = 0, height_ = 0;
    std::vector<std::uint32_t> pixels_;  // alpha is the highest byte
};

}  // namespace engine
