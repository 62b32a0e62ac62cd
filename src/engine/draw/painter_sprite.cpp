// Painter's way from a sprite and its options to quads.
#include <array>
#include <numbers>

#include "engine/draw/painter.h"

namespace engine {
namespace {

// Where the three strips of a sliced sprite begin and end along one axis.
std::array<float, 4> Strips(float start, float length, float first, float last) {
    // Too small for both edges: they share what there is.
    const float shrink = std::min(1.0f, length / std::max(first + last, 0.0001f));
    // Edges of 8 and 12 in a length of 10 shrink by half to 4 and 6, which leaves the middle strip
    // empty. The small minimum above avoids a division by zero when both edges are 0.
    return {start, start + first * shrink, start + length - last * shrink, start + length};
}

}  // namespace

// Patches are collected once in the area's own space and may be drawn twice, the second time for
// the flash.
void Painter::DrawSprite(const Sprite* sprite, const Affine& transform, const Rect& area, Color color,
                         const SpriteOptions& options) {
    if (!sprite || !sprite->page || color.a <= 0 || Outside(transform.Bounds(area))) return;
    CollectPatches(*sprite, area, options);
    // Opaque pixels at full alpha leave nothing of the background to mix in, so normal blending
    // can give way to Replace.
    const bool hidesAll = sprite->opaque && color.a >= 1 && options.blend == Blend::Normal;
    UseTexture(sprite->page, hidesAll ? Blend::Replace : options.blend);
    AddPatches(transform, area, color, options);
    if (options.flashAmount <= 0) return;
    // The same picture once more as light.
    UseTexture(sprite->page, Blend::Additive);
    // The flash fades with the sprite: alpha 0.5 and an amount of 0.4 give 0.2.
    AddPatches(transform, area, options.flashColor.WithAlpha(color.a * options.flashAmount), options);
}

void Painter::CollectPatches(const Sprite& sprite, const Rect& area, const SpriteOptions& options) {
    // patches_ is shared scratch space that keeps its memory between sprites; its content holds
    // only until the next collection.
    patches_.clear();
    if (options.mode == SpriteMode::Sliced && !sprite.border.Empty())
        CollectSliced(sprite, area, options.hollow);
    else if (options.mode == SpriteMode::Tiled)
        CollectTiled(sprite, area);
    else
        patches_.push_back(
            {area, {sprite.pageMin.x, sprite.pageMax.y}, {sprite.pageMax.x, sprite.pageMin.y}});
    // A radial fill is not cut here, as it does not leave rectangles; AddRadial shapes it while
    // drawing.
    if (options.fill == FillMode::Horizontal || options.fill == FillMode::Vertical) CutPatches(area, options);
}

void Painter::CollectSliced(const Sprite& sprite, const Rect& area, bool hollow) {
    const SpriteBorder& border = sprite.border;
    const float scale = sprite.scale;
    // Borders are in picture pixels and scale is pixels per unit: a border of 8 at scale 2 covers
    // 4 units, yet still 8 pixels of the texture.
    const auto x = Strips(area.x, area.width, border.left / scale, border.right / scale);
    const auto y = Strips(area.y, area.height, border.bottom / scale, border.top / scale);
    // The share of the page that one picture pixel takes.
    const Vec2 pixel = (sprite.pageMax - sprite.pageMin) / sprite.pixels;
    const float u[] = {sprite.pageMin.x, sprite.pageMin.x + border.left * pixel.x,
                       sprite.pageMax.x - border.right * pixel.x, sprite.pageMax.x};
    // Runs from pageMax.y to pageMin.y because the rows of patches go upwards while the page goes
    // down.
    const float v[] = {sprite.pageMax.y, sprite.pageMax.y - border.bottom * pixel.y,
                       sprite.pageMin.y + border.top * pixel.y, sprite.pageMin.y};
    for (size_t row = 0; row < 3; ++row)
        for (size_t column = 0; column < 3; ++column) {
            if (hollow && row == 1 && column == 1) continue;
            const Rect part = Rect::FromCorners({x[column], y[row]}, {x[column + 1], y[row + 1]});
            // Drops strips of no size, such as those of a missing border; CutPatches would divide
            // by their size.
            if (!part.Empty()) patches_.push_back({part, {u[column], v[row]}, {u[column + 1], v[row + 1]}});
        }
}

void Painter::CollectTiled(const Sprite& sprite, const Rect& area) {
    const Vec2 tile = sprite.NativeSize();
    // A step of zero would never get to the end of the loops below.
    if (tile.x <= 0 || tile.y <= 0) return;
    const Vec2 page = sprite.pageMax - sprite.pageMin;
    for (float y = 0; y < area.height; y += tile.y)
        for (float x = 0; x < area.width; x += tile.x) {
            // The last tiles are cut, not squeezed: an area 25 wide with tiles of 10 gets 10, 10
            // and 5, and the last shows half of the picture's width.
            const Vec2 size{std::min(tile.x, area.width - x), std::min(tile.y, area.height - y)};
            const Vec2 start{sprite.pageMin.x, sprite.pageMax.y};
            patches_.push_back({{area.x + x, area.y + y, size.x, size.y},
                                start,
                                start + Vec2{page.x, -page.y} * size / tile});
        }
}

// Leaves of every patch what lies within the filled share of the area.
void Painter::CutPatches(const Rect& area, const SpriteOptions& options) {
    const float amount = std::clamp(options.fillAmount, 0.0f, 1.0f);
    Rect filled = area;
    float& length = options.fill == FillMode::Horizontal ? filled.width : filled.height;
    float& start = options.fill == FillMode::Horizontal ? filled.x : filled.y;
    // Must come before the length shrinks. A width of 100 filled to 0.3 from the end starts at 70
    // and is 30 wide.
    if (options.fillFromEnd) start += length * (1 - amount);
    length *= amount;
    for (Patch& patch : patches_) {
        const Rect left = patch.area.Intersection(filled);
        // May be negative along y, where the texture runs against the area; the sums below hold
        // for both signs.
        const Vec2 perUnit = (patch.textureMax - patch.textureMin) / patch.area.Size();
        const Vec2 origin = patch.textureMin;
        patch.textureMin = origin + (left.Min() - patch.area.Min()) * perUnit;
        patch.textureMax = origin + (left.Max() - patch.area.Min()) * perUnit;
        // Replaced last, since the texture corners are measured from the uncut area.
        patch.area = left;
    }
    // Patches wholly outside the filled part have an empty intersection by now.
    std::erase_if(patches_, [](const Patch& patch) { return patch.area.Empty(); });
}

void Painter::AddPatches(const Affine& transform, const Rect& area, Color color,
                         const SpriteOptions& options) {
    Affine placed = transform;
    if (options.flipX || options.flipY) {
        const Vec2 mirror{options.flipX ? -1.0f : 1.0f, options.flipY ? -1.0f : 1.0f};
        const Vec2 center = area.Center();
        // Read from right to left: centre to the origin, mirror, and back. In an area from 10 to
        // 30, x = 12 becomes -8, 8 and then 28. The fill is mirrored along with the picture.
        placed =
            transform * Affine::Translation(center) * Affine::Scaling(mirror) * Affine::Translation(-center);
    }
    for (const Patch& patch : patches_) {
        if (options.fill == FillMode::Radial)
            AddRadial(placed, patch, color, options);
        else
            AddPatch(placed, patch, color);
    }
}

// A fan around the centre, from the top. Its stops are the end of the fill and the corners before it.
void Painter::AddRadial(const Affine& transform, const Patch& patch, Color color,
                        const SpriteOptions& options) {
    constexpr float corners[] = {0.125f, 0.375f, 0.625f, 0.875f, 1.0f};
    const float amount = std::clamp(options.fillAmount, 0.0f, 1.0f);
    const Vec2 page = patch.textureMax - patch.textureMin;
    // Shares of the patch, 0..1, of the point on its edge at that share of a full turn.
    const auto onEdge = [&options](float turn) {
        const float radians = turn * 2 * std::numbers::pi_v<float>;
        const Vec2 direction{(options.fillFromEnd ? -1.0f : 1.0f) * std::sin(radians), std::cos(radians)};
        // Stretches the direction until its longer part reaches the edge: an eighth of a turn
        // gives (1, 1), the upper right corner, and a quarter gives (1, 0.5).
        const float reach = std::max(std::abs(direction.x), std::abs(direction.y));
        return Vec2{0.5f, 0.5f} + direction / (2 * reach);
    };
    const auto place = [&](Vec2 share) { return transform * (patch.area.Min() + patch.area.Size() * share); };
    const auto texture = [&](Vec2 share) { return patch.textureMin + page * share; };
    const Vec2 center{0.5f, 0.5f};
    float from = 0;
    for (const float corner : corners) {
        // An amount of 0.5 stops at 0.125, 0.375 and 0.5; the next round makes no progress and
        // ends the loop.
        const float to = std::min(corner, amount);
        if (to <= from) break;
        const Vec2 a = onEdge(from);
        const Vec2 b = onEdge(to);
        // AddQuad takes four corners, so the triangle repeats its last one.
        AddQuad({place(center), place(a), place(b), place(b)},
                {texture(center), texture(a), texture(b), texture(b)}, color);
        from = to;
    }
}

}  // namespace engine
