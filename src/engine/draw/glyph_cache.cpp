/*
 * Draws glyphs with FreeType and collects them on large textures, so that each form of a glyph is
 * rendered once. Find looks up the key and on a miss sends the glyph through Render, which makes a
 * coverage bitmap, and Store, which copies it onto the newest page. MakeRoom fills a page in rows
 * from the top and begins another when the height runs out; older pages are not filled further.
 * Trim empties the whole cache once there are too many pages.
 */
#include "engine/draw/glyph_cache.h"

#include <SDL_render.h>
#include <ft2build.h>

#include <algorithm>

#include "engine/draw/font.h"

#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H

namespace engine {
namespace {

constexpr int pageSide = 2048;
constexpr size_t mostPages = 4;
constexpr int margin = 1;  // keeps neighbours out when a picture is drawn between pixels

// From the top: 8 bits for the font, 24 for the glyph, 12 for the size, 12 for the outline, 8 for
// the half pixel. Font 1, glyph 5, size 32, outline 2 and a half pixel give 0x0100000502000201.
// Sizes and outlines must stay below 4096 to keep their keys apart.
uint64_t KeyOf(const Font& font, uint32_t glyph, const GlyphForm& form) {
    return static_cast<uint64_t>(font.Id()) << 56 | static_cast<uint64_t>(glyph & 0xffffff) << 32 |
           static_cast<uint64_t>(form.pixelSize & 0xfff) << 20 |
           static_cast<uint64_t>(form.outline & 0xfff) << 8 | static_cast<uint64_t>(form.halfPixelRight);
}

void Thicken(FT_GlyphSlotRec_& glyph, float pixels) {
    if (pixels <= 0 || glyph.format != FT_GLYPH_FORMAT_OUTLINE) return;
    // FreeType counts in 64ths of a pixel. A thickening of 0.02 em at 50 pixels is one pixel:
    // strength 64, moved back by 32.
    const auto strength = static_cast<FT_Pos>(pixels * 64);
    FT_Outline_Embolden(&glyph.outline, strength);
    // It grows to the right and upwards: back to the middle.
    FT_Outline_Translate(&glyph.outline, -strength / 2, -strength / 2);
}

// Replaces the glyph by the shape within its outer border. The radius is in 64ths of a pixel: an
// outline of 3 gives 96, one and a half pixels. Without a stroker the glyph stays as it is.
void Widen(FT_Glyph& glyph, int halfPixels) {
    FT_Stroker stroker = nullptr;
    if (FT_Stroker_New(glyph->library, &stroker) != 0) return;
    FT_Stroker_Set(stroker, halfPixels * 32, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    FT_Glyph_StrokeBorder(&glyph, stroker, false, true);
    FT_Stroker_Done(stroker);
}

}  // namespace

// Coverage 0..255, rows from the top.
struct GlyphCache::Bitmap {
    int width = 0;
    int height = 0;
    // Distance in pixels from the origin to the left edge; top is the height of the upper edge
    // above the baseline.
    int left = 0;
    int top = 0;
    std::vector<uint8_t> coverage;

    // Puts empty pixels around the picture; left and top move along so that the glyph stays in
    // place. With a border of 1, a 10 x 12 picture becomes 12 x 14, and its first row starts at
    // index 13.
    void Grow(int border) {
        std::vector<uint8_t> grown(static_cast<size_t>((width + 2 * border) * (height + 2 * border)));
        for (int row = 0; row < height; ++row)
            std::copy_n(coverage.begin() + row * width, width,
                        grown.begin() + (row + border) * (width + 2 * border) + border);
        coverage = std::move(grown);
        width += 2 * border;
        height += 2 * border;
        left -= border;
        top += border;
    }
};

const GlyphCache::Picture& GlyphCache::Find(const Font& font, uint32_t glyph, const GlyphForm& form) {
    const uint64_t key = KeyOf(font, glyph, form);
    const auto found = pictures_.find(key);
    if (found != pictures_.end()) return found->second;
    // Empty pictures are kept as well, so a space or a glyph that failed is not rendered again.
    return pictures_[key] = Store(Render(font, glyph, form));
}

// Destroys the textures, so pictures found earlier must no longer be used. The position within the
// page needs no reset: MakeRoom does it when it finds no page.
void GlyphCache::Trim() {
    if (pages_.size() <= mostPages) return;
    pictures_.clear();
    pages_.clear();
}

GlyphCache::Bitmap GlyphCache::Render(const Font& font, uint32_t index, const GlyphForm& form) {
    FT_Face face = font.Face();
    // The face is shared by all sizes of the font, so the size is set before each load.
    FT_Set_Pixel_Sizes(face, 0, static_cast<FT_UInt>(form.pixelSize));
    FT_Glyph glyph = nullptr;
    // Without hinting, so that widths agree with the layout at every size.
    if (FT_Load_Glyph(face, index, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0) return {};
    // Works on the face's own slot and therefore has to come before FT_Get_Glyph, which copies it.
    Thicken(*face->glyph, font.Thickening() * static_cast<float>(form.pixelSize));
    if (FT_Get_Glyph(face->glyph, &glyph) != 0) return {};
    if (form.outline > 0) Widen(glyph, form.outline);
    Bitmap result;
    FT_Vector origin{form.halfPixelRight ? 32 : 0, 0};
    // On success this replaces the outline by a bitmap and frees the outline; on failure the glyph
    // stays. Either way FT_Done_Glyph below releases what is left.
    if (FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, &origin, true) == 0) {
        const auto* drawn = reinterpret_cast<FT_BitmapGlyph>(glyph);
        result.width = static_cast<int>(drawn->bitmap.width);
        result.height = static_cast<int>(drawn->bitmap.rows);
        result.left = drawn->left;
        result.top = drawn->top;
        for (int row = 0; row < result.height; ++row) {
            // Rows may be padded, so the pitch leads to the next one, and only the width is
            // copied.
            const uint8_t* start = drawn->bitmap.buffer + row * drawn->bitmap.pitch;
            result.coverage.insert(result.coverage.end(), start, start + result.width);
        }
    }
    FT_Done_Glyph(glyph);
    return result;
}

// With x_ at 2040 a width of 20 would end at 2060, beyond 2048, so a new row starts below the
// tallest picture of the old one. Store has already turned away what exceeds a page.
void GlyphCache::MakeRoom(int width, int height) {
    if (x_ + width > pageSide) {
        x_ = 0;
        y_ += rowHeight_;
        rowHeight_ = 0;
    }
    if (pages_.empty() || y_ + height > pageSide) {
        SDL_Texture* page = SDL_CreateTexture(renderer_, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC,
                                              pageSide, pageSide);
        pages_.emplace_back(page, SDL_DestroyTexture);
        x_ = y_ = rowHeight_ = 0;
    }
    rowHeight_ = std::max(rowHeight_, height);
}

GlyphCache::Picture GlyphCache::Store(const Bitmap& source) {
    if (source.width == 0 || source.height == 0) return {};
    Bitmap bitmap = source;
    bitmap.Grow(margin);
    if (bitmap.width > pageSide || bitmap.height > pageSide) return {};
    MakeRoom(bitmap.width, bitmap.height);

    // White, with the coverage as alpha: multiplied by a colour, the glyph takes on that colour.
    std::vector<uint8_t> pixels(bitmap.coverage.size() * 4, 255);
    for (size_t i = 0; i < bitmap.coverage.size(); ++i) pixels[i * 4 + 3] = bitmap.coverage[i];
    const SDL_Rect place{x_, y_, bitmap.width, bitmap.height};
    SDL_UpdateTexture(pages_.back().get(), &place, pixels.data(), bitmap.width * 4);
    x_ += bitmap.width;

    const Vec2 size{static_cast<float>(bitmap.width), static_cast<float>(bitmap.height)};
    const Vec2 corner{static_cast<float>(place.x), static_cast<float>(place.y)};
    // lowerLeft is measured from the origin, upwards positive. A 10 x 12 glyph with left 1 and top
    // 9 has grown to 12 x 14 with left 0 and top 10, which gives 0, -4.
    return {.page = pages_.back().get(),
            .pageMin = corner / pageSide,
            .pageMax = (corner + size) / pageSide,
            .lowerLeft = {static_cast<float>(bitmap.left), static_cast<float>(bitmap.top - bitmap.height)},
            .size = size};
}

}  // namespace engine
