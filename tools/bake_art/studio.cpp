/*
 * Draws the finished picture of a sprite from its recipe. Draw chooses between a single drawing, a
 * view of drawings in shared coordinates, and a composition of layers on a square. For a
 * composition, Compose calls Place for each layer, Place gets the art from Source, and Source may
 * call Compose again for a sprite within a sprite, with the depth counting these steps. Only the
 * outermost composition gets a margin, a shadow and a glow.
 */
#include "studio.h"

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <stdexcept>
#include <utility>

#include "common/read_file.h"

namespace art {

namespace {

// Draw starts at depth 0 and each nested composition adds 1, so a recipe that contains itself is
// stopped at depth 9 instead of recursing without end.
constexpr int kMaxDepth = 8;
constexpr double kInset = 0.92;

// Code points of a character in the way the picture package names its files: "1f468-1f33e".
std::string CodePoints(const std::string& text, bool withSelector) {
    std::string name;
    for (size_t i = 0; i < text.size();) {
        const auto lead = static_cast<unsigned char>(text[i]);
        const size_t length = lead < 0x80 ? 1 : lead < 0xe0 ? 2 : lead < 0xf0 ? 3 : 4;
        // Keeps the payload bits of the first UTF-8 byte; the loop then adds six bits for each
        // following byte. The bytes f0 9f 91 a8 build up as 0, 1f, 7d1, 1f468.
        unsigned code = length == 1 ? lead : lead & (0xffu >> (length + 1));
        for (size_t k = 1; k < length && i + k < text.size(); ++k) {
            code = code << 6 | (static_cast<unsigned char>(text[i + k]) & 0x3f);
        }
        i += length;
        if (code == 0xfe0f && !withSelector) {
            continue;
        }
        char digits[16];
        // Pads to at least four digits, so '#' becomes "0023". The hyphen depends on what has been
        // written so far, so a skipped selector leaves no stray one.
        std::snprintf(digits, sizeof digits, "%s%04x", name.empty() ? "" : "-", code);
        name += digits;
    }
    return name;
}

// The visible part alone, so that a size in a recipe means what one sees.
Picture Trim(const Picture& picture) {
    // Starts as an inverted box, so a picture in which nothing is visible ends with right < left
    // and is copied whole. Alpha of 8 or less counts as invisible, which keeps faint fringes from
    // widening the box.
    int left = picture.Width(), right = -1, top = picture.Height(), bottom = -1;
    for (int y = 0; y < picture.Height(); ++y) {
        const uint32_t* row = picture.Row(y);
        for (int x = 0; x < picture.Width(); ++x) {
            if (row[x] >> 24 > 8) {
                left = std::min(left, x);
                right = std::max(right, x);
                top = std::min(top, y);
                bottom = std::max(bottom, y);
            }
        }
    }
    if (right < left) {
        return picture.Copy();
    }
    // Both borders lie inside the box, hence the + 1.
    Picture trimmed(right - left + 1, bottom - top + 1);
    for (int y = top; y <= bottom; ++y) {
        std::copy_n(picture.Row(y) + left, trimmed.Width(), trimmed.Row(y - top));
    }
    trimmed.MarkDirty();
    return trimmed;
}

void Paint(cairo_t* canvas, const Picture& picture, double x, double y, double alpha = 1) {
    cairo_set_source_surface(canvas, picture.Surface(), x, y);
    cairo_paint_with_alpha(canvas, alpha);
}

// Puts a soft shadow, and a glow if wanted, under a finished composition.
Picture Ground(const Picture& picture, const Recipe& recipe, int size) {
    Picture grounded(picture.Width(), picture.Height());
    cairo_t* canvas = cairo_create(grounded.Surface());
    if (!recipe.glow.empty()) {
        Paint(canvas, SoftShape(picture, std::max(1, size / 22), ParseColour(recipe.glow), 1.6), 0, 0);
    }
    if (recipe.shadow) {
        const Colour shade = ParseColour("#3a2412");
        Paint(canvas, SoftShape(picture, std::max(1, size / 50), shade, 1), 0, size * 0.025, 0.42);
    }
    Paint(canvas, picture, 0, 0);
    cairo_destroy(canvas);
    return grounded;
}

}  // namespace

Studio::Studio(const std::map<std::string, Recipe>& recipes, std::string artFolder, std::string emojiFolder)
    : recipes_(recipes), artFolder_(std::move(artFolder)), emojiFolder_(std::move(emojiFolder)) {
    // Read once for all parts. It uses the member, because the parameter has already been moved
    // from.
    materials_ = ReadFile(artFolder_ + "/parts/materials.xml");
}

Picture Studio::Draw(const std::string& name) const {
    // Stands outside the try block, so an unknown name throws without the sprite prefix that later
    // errors get.
    const Recipe& recipe = recipes_.at(name);
    try {
        if (!recipe.svg.empty()) {
            return LoadSvg(recipe.svg, recipe.scale);
        }
        if (!recipe.view.empty()) {
            return View(recipe);
        }
        return Ground(Compose(recipe, recipe.size, 0), recipe, recipe.size);
    } catch (const std::exception& error) {
        throw std::runtime_error(name + ": " + error.what());
    }
}

// Drawings of one room share its coordinates, so they find their places by themselves.
Picture Studio::View(const Recipe& recipe) const {
    // The width of the view decides the scale: a view of 320 by 180 with size 640 gives scale 2
    // and a picture of 640 by 360.
    const double scale = recipe.size / recipe.view[2];
    Picture picture(recipe.size, static_cast<int>(std::lround(recipe.view[3] * scale)));
    cairo_t* canvas = cairo_create(picture.Surface());
    for (const Layer& layer : recipe.layers) {
        const auto found = recipes_.find(SpriteOf(layer));
        if (found == recipes_.end() || found->second.svg.empty()) {
            throw std::runtime_error("a view shows drawings only, not " + layer.art);
        }
        PlacedPicture drawing = LoadPlacedSvg(found->second.svg, scale);
        Grade(drawing.picture, layer.grading);
        // Shifts from the drawing's coordinates to those of the view. At scale 2, a view box
        // starting at x 40 in a view starting at 10 lands at 80 - 20 = 60. The places and the flip
        // of the layer play no part here.
        Paint(canvas, drawing.picture, drawing.x - recipe.view[0] * scale, drawing.y - recipe.view[1] * scale,
              layer.alpha);
    }
    cairo_destroy(canvas);
    return picture;
}

Picture Studio::Compose(const Recipe& recipe, int size, int depth) const {
    if (depth > kMaxDepth) {
        throw std::runtime_error("a sprite is made of itself");
    }
    Picture picture(size, size);
    cairo_t* canvas = cairo_create(picture.Surface());
    // Nested sprites skip this, or they would shrink again at each level. At 160 pixels, the
    // content lies between 6.4 and 153.6.
    if (depth == 0) {
        // Leaves room for the shadow, the glow and what reaches a little over the edge.
        cairo_translate(canvas, size * (1 - kInset) / 2, size * (1 - kInset) / 2);
        cairo_scale(canvas, kInset, kInset);
    }
    for (const Layer& layer : recipe.layers) {
        Place(canvas, layer, size, depth);
    }
    cairo_destroy(canvas);
    return picture;
}

void Studio::Place(cairo_t* canvas, const Layer& layer, int size, int depth) const {
    double largest = 0;
    // Written as art::Place because the method Place hides the type of that name here.
    for (const art::Place& place : layer.places) {
        largest = std::max(largest, place.size);
    }
    // The art is fetched and graded once, at the largest size needed, and the smaller places scale
    // it down.
    Picture source = Source(layer.art, std::max(1, static_cast<int>(std::lround(largest * size))), depth);
    Grade(source, layer.grading);
    const double longer = std::max(source.Width(), source.Height());
    for (const art::Place& place : layer.places) {
        cairo_save(canvas);
        // Cairo applies the transformation set last to the picture first: it is centred on the
        // origin, scaled and mirrored, then turned, then moved to its place. A flip therefore
        // doesn't reverse the turn.
        cairo_translate(canvas, place.x * size, place.y * size);
        cairo_rotate(canvas, place.turn * M_PI / 180);
        // Fits the longer side: size 0.5 on 160 pixels wants 80, so a source 200 pixels long is
        // scaled by 0.4.
        const double scale = place.size * size / longer;
        cairo_scale(canvas, layer.flip ? -scale : scale, scale);
        Paint(canvas, source, -source.Width() / 2.0, -source.Height() / 2.0, layer.alpha);
        cairo_restore(canvas);
    }
}

Picture Studio::Source(const std::string& art, int pixels, int depth) const {
    if (art.starts_with("part:")) {
        // Not trimmed, since the empty space around a part holds its position relative to other
        // parts.
        return LoadSvgFitted(artFolder_ + "/parts/" + art.substr(5) + ".svg", pixels, materials_);
    }
    if (art.starts_with("sprite:")) {
        const auto found = recipes_.find(art.substr(7));
        if (found == recipes_.end()) {
            throw std::runtime_error("no recipe in this atlas for " + art);
        }
        // A drawing is made at twice the size because Trim may cut away much of it; Place measures
        // what remains and scales it to fit.
        return found->second.svg.empty() ? Compose(found->second, pixels, depth + 1)
                                         : Trim(LoadSvgFitted(found->second.svg, 2 * pixels));
    }
    // Emoji come at the size stored in their file, whatever number of pixels was asked for.
    return Trim(LoadWebp(EmojiPath(art)));
}

std::string Studio::EmojiPath(const std::string& character) const {
    // The package keeps the variation selector in some names and drops it in others.
    for (const bool withSelector : {true, false}) {
        const std::string path = emojiFolder_ + "/" + CodePoints(character, withSelector) + ".webp";
        if (std::filesystem::exists(path)) {
            return path;
        }
    }
    // Covers text without the selector whose file name ends with it: for 2764 both tries above
    // look for "2764.webp", and this one finds "2764-fe0f.webp".
    const std::string selected = emojiFolder_ + "/" + CodePoints(character, false) + "-fe0f.webp";
    if (std::filesystem::exists(selected)) {
        return selected;
    }
    throw std::runtime_error("no picture for " + character);
}

}  // namespace art
