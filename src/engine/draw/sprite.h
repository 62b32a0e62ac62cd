#pragma once

#include "engine/draw/math.h"

struct SDL_Texture;

namespace engine {

// What a stretched sprite keeps of its edges, in sprite pixels.
struct SpriteBorder {
    float left = 0;
    float bottom = 0;
    float right = 0;
    float top = 0;

    constexpr bool Empty() const { return left == 0 && bottom == 0 && right == 0 && top == 0; }
};

// One picture on a texture page. A SpriteLibrary owns it and keeps it at the same address as long as the
// library lives; a released sprite loses its page and from then on draws nothing.
struct Sprite {
    SDL_Texture* page = nullptr;
    // Where it lies on the page, as shares of the page; the page's origin is its upper left corner.
    Vec2 pageMin = {};
    Vec2 pageMax = {};
    Vec2 pixels = {};
    Vec2 pivot{0.5f, 0.5f};
    SpriteBorder border = {};
    // Pixels for each unit of the canvas.
    float scale = 1;
    bool opaque = false;  // nothing behind it shows through any of its pixels

    constexpr Vec2 NativeSize() const { return pixels / scale; }
    constexpr Rect NativeRect() const { return RectFor(NativeSize()); }
    // The rectangle of that size with the sprite's pivot on the origin.
    constexpr Rect RectFor(Vec2 size) const { return Rect::Around(size, pivot); }
};

}  // namespace engine
