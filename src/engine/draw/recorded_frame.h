#pragma once

#include <SDL_render.h>

#include <vector>

#include "engine/draw/math.h"

namespace engine {

enum class Blend {
    Normal,
    Additive,
    Replace,  // hides what is behind; cheaper than Normal where the processor draws
};

// All that one frame draws, in order, made of quads of four vertices. Rows count from the top.
struct RecordedFrame {
    // Neighbours that share all of this.
    struct Batch {
        SDL_Texture* texture;
        Blend blend;
        SDL_Rect clip;
        size_t first;  // vertex
        int count;
    };

    SDL_Point size{0, 0};
    SDL_Color background{0, 0, 0, 255};
    std::vector<SDL_Vertex> vertices;
    std::vector<Batch> batches;
};

}  // namespace engine
