// Painter's way from a text layout to glyph quads.
#include "engine/draw/font.h"
#include "engine/draw/painter.h"
#include "engine/draw/text.h"

namespace engine {
namespace {

constexpr int largestGlyph = 400;

// Halves go up for negative values too: -2.5 gives -2, where std::round would give -3.
float Whole(float value) {
    return std::floor(value + 0.5f);
}
Vec2 Whole(Vec2 point) {
    return {Whole(point.x), Whole(point.y)};
}

bool SameScale(const Affine& a, const Affine& b) {
    return a.right == b.right && a.up == b.up;
}

}  // namespace

void Painter::DrawText(const TextLayout& layout, const Affine& transform, Color tint, int visibleCharacters) {
    if (layout.Glyphs().empty() || tint.a <= 0) return;
    const TextStyle& style = layout.Style();
    const float reach = layout.FontSize() + style.outline.width;
    // Leaves before drawn_ is updated, so text out of sight is later compared with the place where
    // it was last drawn.
    if (Outside(transform.Bounds(layout.Bounds().Grown(reach)))) return;

    // Text at rest stands on whole pixels and is sharp. While it moves or grows that would make it tremble.
    const bool resting = !layout.wasDrawn_ || layout.drawn_ == transform;
    // Must be read before drawn_ is overwritten. A turn counts as scaling too, since it changes
    // right and up.
    const bool scaling = layout.wasDrawn_ && !SameScale(layout.drawn_, transform);
    layout.drawn_ = transform;
    layout.wasDrawn_ = true;

    GlyphRow row;
    row.transform = transform;
    row.tint = tint;
    row.visible = visibleCharacters;
    // The root of the area's growth: scales of 2 and 8 give 4, and mirroring does not matter.
    const float scale = std::sqrt(std::abs(transform.Determinant()));
    const float pixels = layout.FontSize() * scale;
    // Few steps while the size changes, so that an animation does not fill the pages.
    const float step = scaling ? 8.0f : 1.0f;
    // While scaling, 45 pixels become 48, the nearest multiple of 8; otherwise they stay 45.
    row.form.pixelSize = std::clamp(static_cast<int>(Whole(pixels / step) * step), 6, largestGlyph);
    // Makes up for rounding and clamping, so that the text keeps its true size.
    row.unitsPerPixel = layout.FontSize() / static_cast<float>(row.form.pixelSize);
    // Pictures are then placed unscaled and unturned, which only fits an upright, evenly scaled
    // transform.
    row.onPixels = resting && transform.Upright() && transform.right.x == transform.up.y &&
                   transform.up.y > 0 && pixels < largestGlyph;

    const auto toPixels = [&row](float units) { return static_cast<int>(Whole(units / row.unitsPerPixel)); };
    // In half pixels, and at least 1, so that a thin outline does not vanish.
    const int outline = style.outline.width > 0 ? std::max(1, toPixels(style.outline.width * 2)) : 0;
    if (outline > 0) {
        GlyphRow around = row;
        around.form.outline = outline;
        around.color = &style.outline.color;
        // Goes first, so that the letters lie on top of all outlines.
        DrawGlyphs(layout, around);
    }
    DrawGlyphs(layout, row);
}

void Painter::DrawGlyphs(const TextLayout& layout, const GlyphRow& row) {
    const Affine& transform = row.transform;
    const Vec2 origin = Whole(transform.origin);
    GlyphForm form = row.form;
    for (const TextLayout::Glyph& glyph : layout.Glyphs()) {
        if (glyph.character >= row.visible) continue;
        // Relative to the origin, so that a text looks the same wherever it stands.
        const Vec2 pen = transform.Direction(glyph.position);
        // A pen at 3.3 gives 7 half pixels: left is 3 and the glyph is asked for half a pixel
        // further right.
        const float halfPixels = Whole(pen.x * 2);
        const float left = std::floor(halfPixels / 2);
        form.halfPixelRight = row.onPixels && halfPixels > left * 2;
        const GlyphCache::Picture& picture = glyphs_.Find(*glyph.font, glyph.index, form);
        if (!picture.page) continue;

        UseTexture(picture.page, Blend::Normal);
        const Color color = (row.color ? *row.color : glyph.color) * row.tint;
        const float unitsPerPixel = row.onPixels ? 1 : row.unitsPerPixel;
        // Screen pixels with an identity transform when on pixels, otherwise the text's own units.
        const Vec2 start = row.onPixels ? origin + Vec2{left, Whole(pen.y)} : glyph.position;
        const Vec2 corner = start + picture.lowerLeft * unitsPerPixel;
        const Vec2 size = picture.size * unitsPerPixel;
        AddPatch(row.onPixels ? Affine{} : transform,
                 {{corner.x, corner.y, size.x, size.y},
                  {picture.pageMin.x, picture.pageMax.y},
                  {picture.pageMax.x, picture.pageMin.y}},
                 color);
    }
}

}  // namespace engine
