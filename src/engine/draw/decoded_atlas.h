#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "engine/draw/picture.h"
#include "engine/draw/sprite.h"

namespace engine {

// An atlas in memory, whole and checked; only its textures are missing.
struct DecodedAtlas {
    struct Page {
        Vec2 size;
        SurfaceOwner pixels{nullptr, SDL_FreeSurface};
    };
    struct Entry {
        std::string name;
        size_t page;
        Sprite sprite;
    };

    std::string name;
    std::vector<Page> pages;
    std::vector<Entry> sprites;
};

// Reads "<Atlas>.json" and the pages beside it, on any thread. Atlases may come from outside: a broken one is
// a std::runtime_error. Without pages the sprites have all their measures, but nothing can be drawn.
DecodedAtlas DecodeAtlas(const std::filesystem::path& description, bool withPages);

}  // namespace engine
