/*
 * Loads WebP and SVG files into cairo surfaces, recolours or softens them, and writes them out as
 * PNG. Surfaces hold premultiplied pixels, so colour work unpacks a pixel with FromPixel,
 * calculates with straight values from 0 to 1 and packs it again with ToPixel. An SVG passes
 * through ReadSvg, which puts shared definitions into its text, then ParseSvg, then RenderSvg with
 * a size that each loader works out differently. Code that writes through Row has to call
 * MarkDirty before cairo draws from that surface again.
 */
#include "picture.h"

#include <librsvg/rsvg.h>
#include <png.h>
#include <webp/decode.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <memory>
#include <stdexcept>
#include <utility>

#include "common/read_file.h"

namespace art {

namespace {

uint8_t ToByte(double value) {
    return static_cast<uint8_t>(std::lround(std::clamp(value, 0.0, 1.0) * 255));
}

struct Straight {
    double red, green, blue, alpha;
};

// Undoes the premultiplication by dividing each channel by alpha: 0x80400000 has alpha 128/255 and
// red 64/255, which gives a straight red of 0.5. A clear pixel has no colour to recover and would
// divide by zero, so it becomes all zeros. The cap at 1 catches channels that are larger than
// their alpha.
Straight FromPixel(uint32_t pixel) {
    const double alpha = (pixel >> 24) / 255.0;
    if (alpha == 0) {
        return {0, 0, 0, 0};
    }
    const auto channel = [&](int shift) { return std::min(1.0, ((pixel >> shift) & 255) / 255.0 / alpha); };
    return {channel(16), channel(8), channel(0), alpha};
}

// Clamps each channel before multiplying it by alpha, so no stored channel can exceed the stored
// alpha, as premultiplied pixels require. Callers may therefore pass channels outside 0 to 1.
uint32_t ToPixel(const Straight& colour) {
    const auto channel = [&](double value) {
        return static_cast<uint32_t>(ToByte(std::clamp(value, 0.0, 1.0) * colour.alpha));
    };
    return static_cast<uint32_t>(ToByte(colour.alpha)) << 24 | channel(colour.red) << 16 |
           channel(colour.green) << 8 | channel(colour.blue);
}

double Luminance(const Straight& colour) {
    return 0.299 * colour.red + 0.587 * colour.green + 0.114 * colour.blue;
}

void ShiftHue(Straight& colour, double cosine, double sine) {
    // Rotation in the YIQ plane: keeps the luminance, so shading survives.
    const double y = Luminance(colour);
    // The factors in each of these two lines add up to zero, so a grey has i = q = 0 and passes
    // through any rotation unchanged. Strong colours can leave the range 0 to 1 here; ToPixel
    // clamps them later.
    const double i = 0.596 * colour.red - 0.274 * colour.green - 0.322 * colour.blue;
    const double q = 0.211 * colour.red - 0.523 * colour.green + 0.312 * colour.blue;
    const double turnedI = i * cosine - q * sine;
    const double turnedQ = i * sine + q * cosine;
    colour.red = y + 0.956 * turnedI + 0.621 * turnedQ;
    colour.green = y - 0.272 * turnedI - 0.647 * turnedQ;
    colour.blue = y - 1.106 * turnedI + 1.703 * turnedQ;
}

// Keeps only the luminance of the old colour and maps it to a ramp through the tint, which is
// reached at 0.5, where both branches meet. A tint channel of 0.4 gives 0.1 for black, 0.4 for
// middle grey and 0.85 for white. The alpha of the pixel stays, and that of the tint is not used.
void Recolour(Straight& colour, const Colour& tint) {
    const double light = Luminance(colour);
    const auto channel = [&](double target) {
        return light < 0.5 ? target * (0.25 + 1.5 * light) : target + (1 - target) * (light - 0.5) * 1.5;
    };
    colour.red = channel(tint.red);
    colour.green = channel(tint.green);
    colour.blue = channel(tint.blue);
}

// One pass of a moving average along a line of alpha values.
void BlurLine(const float* source, float* target, int count, int stride, int radius) {
    // The window sum is built once for the first element and then slides, so the cost per element
    // doesn't grow with the radius. Elements beyond the ends count as 0, which makes shapes fade
    // at the picture's edge. With radius 1, the values 0, 3, 0 become 1, 1, 1.
    float sum = 0;
    for (int i = -radius; i <= radius; ++i) {
        sum += i >= 0 && i < count ? source[i * stride] : 0;
    }
    const float share = 1.0f / static_cast<float>(2 * radius + 1);
    for (int i = 0; i < count; ++i) {
        target[i * stride] = sum * share;
        const int enters = i + radius + 1;
        // Reads an element whose place in the target is already written, so source and target must
        // be different buffers.
        const int leaves = i - radius;
        sum += enters < count ? source[enters * stride] : 0;
        sum -= leaves >= 0 ? source[leaves * stride] : 0;
    }
}

// A drawing takes in shared definitions with one or more <defs href="FILE"/>, named from its own folder.
void TakeIn(std::string& text, const std::string& path) {
    constexpr std::string_view opening = "<defs href=\"";
    for (size_t start = text.find(opening); start != std::string::npos; start = text.find(opening, start)) {
        const size_t name = start + opening.size();
        const size_t end = text.find("\"/>", name);
        const std::string file = text.substr(name, end - name);
        const std::string definitions = ReadFile(std::filesystem::path(path).parent_path() / file);
        // Without a closing mark, the name runs to the end of the text, hence the cut to 80
        // characters in the message. Empty definitions count as a failure too.
        if (end == std::string::npos || definitions.empty()) {
            throw std::runtime_error(path + ": cannot take in " + file.substr(0, 80));
        }
        const std::string taken = "<defs>" + definitions + "</defs>";
        text.replace(start, end + 3 - start, taken);
        // Goes on behind the inserted text, so a reference inside the definitions themselves is
        // left as it stands, and a file that names itself cannot cause an endless loop.
        start += taken.size();
    }
}

using SvgHandle = std::unique_ptr<RsvgHandle, decltype(&g_object_unref)>;

SvgHandle ParseSvg(const std::string& text, const std::string& path) {
    GError* error = nullptr;
    RsvgHandle* handle =
        rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(text.data()), text.size(), &error);
    if (!handle) {
        // The message belongs to the GError, so it is copied before the error is freed.
        const std::string reason = error ? error->message : "unknown";
        g_clear_error(&error);
        throw std::runtime_error(path + ": " + reason);
    }
    return {handle, &g_object_unref};
}

// A size given in percent has no value in pixels by itself, so such a drawing is refused here.
std::pair<double, double> SizeOf(RsvgHandle* handle, const std::string& path) {
    std::pair<double, double> size;
    if (!rsvg_handle_get_intrinsic_size_in_pixels(handle, &size.first, &size.second)) {
        throw std::runtime_error(path + ": needs a width and a height in pixels");
    }
    return size;
}

Picture RenderSvg(RsvgHandle* handle, const std::string& path, double width, double height) {
    // Rounds up so that a fractional last row or column still fits, while the 0.001 absorbs
    // rounding noise: 64.2 needs 65 pixels, but 64.0000001 needs only 64. The viewport keeps the
    // exact size.
    Picture picture(static_cast<int>(std::ceil(width - 0.001)), static_cast<int>(std::ceil(height - 0.001)));
    cairo_t* context = cairo_create(picture.Surface());
    const RsvgRectangle viewport{0, 0, width, height};
    GError* error = nullptr;
    const bool drawn = rsvg_handle_render_document(handle, context, &viewport, &error);
    // Released before the result is checked, so the throw below doesn't leak it.
    cairo_destroy(context);
    if (!drawn) {
        const std::string reason = error ? error->message : "unknown";
        g_clear_error(&error);
        throw std::runtime_error(path + ": " + reason);
    }
    return picture;
}

// Gives clear pixels beside visible ones the average colour of those neighbours.
void BleedColours(std::vector<uint8_t>& rgba, int width, int height) {
    // Averages are read from an untouched copy. Otherwise pixels filled earlier in the scan could
    // feed later ones, and colour would smear to the right and downwards instead of spreading by
    // one pixel.
    const std::vector<uint8_t> source = rgba;
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            const size_t at = (static_cast<size_t>(y) * width + x) * 4;
            if (source[at + 3] != 0) {
                continue;
            }
            std::array<int, 3> sum{};
            int count = 0;
            for (int ny = std::max(0, y - 1); ny <= std::min(height - 1, y + 1); ++ny) {
                for (int nx = std::max(0, x - 1); nx <= std::min(width - 1, x + 1); ++nx) {
                    const size_t near = (static_cast<size_t>(ny) * width + nx) * 4;
                    if (source[near + 3] == 0) {
                        continue;
                    }
                    ++count;
                    for (size_t c = 0; c < 3; ++c) {
                        sum[c] += source[near + c];
                    }
                }
            }
            // A pixel with no visible neighbour has a count of 0, which skips the loop and with it
            // the division. Alpha is left at 0, so the pixel stays clear and only its hidden
            // colour changes.
            for (size_t c = 0; count && c < 3; ++c) {
                rgba[at + c] = static_cast<uint8_t>(sum[c] / count);
            }
        }
    }
}

}  // namespace

Colour ParseColour(const std::string& text) {
    // The length is tested first, so text[0] exists, and the digits are tested before std::stoi
    // sees them, so it cannot fail or accept signs and spaces. "#ff8000" gives 1, 128/255 and 0
    // with alpha 1.
    const bool wellFormed = (text.size() == 7 || text.size() == 9) && text[0] == '#' &&
                            text.find_first_not_of("0123456789abcdefABCDEF", 1) == std::string::npos;
    if (!wellFormed) {
        throw std::runtime_error("not a colour: " + text);
    }
    const auto channel = [&](size_t at) { return std::stoi(text.substr(at, 2), nullptr, 16) / 255.0; };
    return {channel(1), channel(3), channel(5), text.size() == 9 ? channel(7) : 1};
}

Picture::Picture(int width, int height)
    : surface_(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height)) {
    if (cairo_surface_status(surface_) != CAIRO_STATUS_SUCCESS) {
        // Cairo reports failure through an error surface rather than null, and the destructor
        // doesn't run when a constructor throws, so the surface is released by hand.
        cairo_surface_destroy(surface_);
        throw std::runtime_error("no memory for a picture");
    }
}

Picture::Picture(Picture&& other) noexcept : surface_(std::exchange(other.surface_, nullptr)) {}

// Swapping hands the old surface to the other picture, whose destructor releases it; assigning a
// picture to itself is harmless.
Picture& Picture::operator=(Picture&& other) noexcept {
    std::swap(surface_, other.surface_);
    return *this;
}

Picture::~Picture() {
    // Null after a default construction or after being moved from. Such a picture may only be
    // destroyed or assigned to.
    if (surface_) {
        cairo_surface_destroy(surface_);
    }
}

int Picture::Width() const {
    return cairo_image_surface_get_width(surface_);
}
int Picture::Height() const {
    return cairo_image_surface_get_height(surface_);
}

// Cairo wants a flush before its pixels are touched directly. The stride counts bytes and may be
// larger than four times the width, so it is added before the cast, and one row's pointer must not
// be run on into the next. The caller keeps y between 0 and Height() - 1.
uint32_t* Picture::Row(int y) {
    cairo_surface_flush(surface_);
    const int stride = cairo_image_surface_get_stride(surface_);
    return reinterpret_cast<uint32_t*>(cairo_image_surface_get_data(surface_) +
                                       static_cast<size_t>(y) * stride);
}

const uint32_t* Picture::Row(int y) const {
    return const_cast<Picture*>(this)->Row(y);
}

Picture Picture::Copy() const {
    Picture copy(Width(), Height());
    for (int y = 0; y < Height(); ++y) {
        std::copy_n(Row(y), Width(), copy.Row(y));
    }
    copy.MarkDirty();
    return copy;
}

Picture LoadWebp(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    const std::vector<uint8_t> bytes{std::istreambuf_iterator<char>(file), {}};
    int width = 0;
    int height = 0;
    uint8_t* pixels = WebPDecodeBGRA(bytes.data(), bytes.size(), &width, &height);
    // A file that cannot be opened gives no bytes, so it ends here as well, like one with damaged
    // contents.
    if (!pixels) {
        throw std::runtime_error("cannot read " + path);
    }
    Picture picture(width, height);
    for (int y = 0; y < height; ++y) {
        uint32_t* row = picture.Row(y);
        for (int x = 0; x < width; ++x) {
            const uint8_t* p = pixels + (static_cast<size_t>(y) * width + x) * 4;
            // The decoder delivers blue, green, red, alpha with straight alpha, so the order is
            // turned round here and ToPixel premultiplies.
            row[x] = ToPixel({p[2] / 255.0, p[1] / 255.0, p[0] / 255.0, p[3] / 255.0});
        }
    }
    WebPFree(pixels);
    picture.MarkDirty();
    return picture;
}

std::string ReadSvg(const std::string& path, const std::string& definitions) {
    std::string text = ReadFile(path);
    const size_t root = text.find("<svg");
    if (root == std::string::npos) {
        throw std::runtime_error(path + ": not a drawing");
    }
    // Drops whatever stands before the root element, such as an XML declaration. The first '>' in
    // the text is then the end of the root's opening tag, which the insertion below relies on.
    text.erase(0, root);
    TakeIn(text, path);
    // Inserted after TakeIn has run, so references within these definitions are not followed.
    if (!definitions.empty()) {
        text.insert(text.find('>') + 1, "<defs>" + definitions + "</defs>");
    }
    return text;
}

Picture LoadSvg(const std::string& path, double scale) {
    const SvgHandle handle = ParseSvg(ReadSvg(path), path);
    const auto [width, height] = SizeOf(handle.get(), path);
    return RenderSvg(handle.get(), path, width * scale, height * scale);
}

Picture LoadSvgFitted(const std::string& path, int pixels, const std::string& definitions) {
    const SvgHandle handle = ParseSvg(ReadSvg(path, definitions), path);
    const auto [width, height] = SizeOf(handle.get(), path);
    // Fits the longer side and keeps the proportions: a drawing of 200 by 100 asked for at 50
    // pixels gets the scale 0.25 and becomes 50 by 25.
    const double scale = pixels / std::max(width, height);
    return RenderSvg(handle.get(), path, width * scale, height * scale);
}

PlacedPicture LoadPlacedSvg(const std::string& path, double scale) {
    const SvgHandle handle = ParseSvg(ReadSvg(path), path);
    gboolean hasWidth, hasHeight, hasBox;
    RsvgLength width, height;
    RsvgRectangle box;
    rsvg_handle_get_intrinsic_dimensions(handle.get(), &hasWidth, &width, &hasHeight, &height, &hasBox, &box);
    // Size and position both come from the view box; the width and height of the root element are
    // ignored. A box of "40 10 100 50" at scale 2 gives 200 by 100 pixels placed at 80, 20.
    if (!hasBox) {
        throw std::runtime_error(path + ": needs a view box");
    }
    return {RenderSvg(handle.get(), path, box.width * scale, box.height * scale), box.x * scale,
            box.y * scale};
}

// Changes the pixels in place in a fixed order: hue, tint, saturation, light. Recolour looks only
// at the luminance, which ShiftHue keeps, so next to a tint a hue shift has practically no effect.
void Grade(Picture& picture, const Grading& grading) {
    if (grading.IsPlain()) {
        return;
    }
    const double angle = grading.hue * M_PI / 180;
    const double cosine = std::cos(angle);
    const double sine = std::sin(angle);
    const Colour tint = grading.tint.empty() ? Colour{} : ParseColour(grading.tint);
    for (int y = 0; y < picture.Height(); ++y) {
        uint32_t* row = picture.Row(y);
        for (int x = 0; x < picture.Width(); ++x) {
            Straight colour = FromPixel(row[x]);
            if (grading.hue != 0) {
                ShiftHue(colour, cosine, sine);
            }
            if (!grading.tint.empty()) {
                Recolour(colour, tint);
            }
            // Measured after hue and tint, because saturation stretches the distance from the
            // current grey. A channel of 0.8 with grey 0.5, saturation 0.5 and light 1.2 becomes
            // (0.5 + 0.15) * 1.2 = 0.78.
            const double grey = Luminance(colour);
            for (double* channel : {&colour.red, &colour.green, &colour.blue}) {
                *channel = (grey + (*channel - grey) * grading.saturation) * grading.light;
            }
            row[x] = ToPixel(colour);
        }
    }
    picture.MarkDirty();
}

// The result has the size of the source, so softness that would reach beyond the edge is cut off;
// the source needs a margin for it. Two passes spread the shape by up to twice the radius.
Picture SoftShape(const Picture& source, int radius, const Colour& colour, double strength) {
    const int width = source.Width();
    const int height = source.Height();
    std::vector<float> alpha(static_cast<size_t>(width) * height);
    std::vector<float> other(alpha.size());
    for (int y = 0; y < height; ++y) {
        const uint32_t* row = source.Row(y);
        for (int x = 0; x < width; ++x) {
            alpha[static_cast<size_t>(y) * width + x] = static_cast<float>(row[x] >> 24) / 255.0f;
        }
    }
    // Two moving averages in each direction look like a proper soft blur.
    for (int pass = 0; pass < 2; ++pass) {
        for (int y = 0; y < height; ++y) {
            const size_t start = static_cast<size_t>(y) * width;
            BlurLine(&alpha[start], &other[start], width, 1, radius);
        }
        // Columns are read from the buffer that the rows were written to and go back into the
        // first one, so each pass ends with its result in alpha. Stepping by the width walks down
        // a column.
        for (int x = 0; x < width; ++x) {
            BlurLine(&other[static_cast<size_t>(x)], &alpha[static_cast<size_t>(x)], height, width, radius);
        }
    }
    Picture result(width, height);
    for (int y = 0; y < height; ++y) {
        uint32_t* row = result.Row(y);
        for (int x = 0; x < width; ++x) {
            // With a strength of 1.6, a softened alpha of 0.5 becomes 0.8, and everything from
            // 0.625 up is fully covered.
            const double value = std::min(1.0, alpha[static_cast<size_t>(y) * width + x] * strength);
            row[x] = ToPixel({colour.red, colour.green, colour.blue, value * colour.alpha});
        }
    }
    result.MarkDirty();
    return result;
}

void SavePng(const Picture& picture, const std::string& path) {
    const int width = picture.Width();
    const int height = picture.Height();
    std::vector<uint8_t> rgba(static_cast<size_t>(width) * height * 4);
    uint8_t* target = rgba.data();
    for (int y = 0; y < height; ++y) {
        const uint32_t* row = picture.Row(y);
        for (int x = 0; x < width; ++x, target += 4) {
            const uint32_t alpha = row[x] >> 24;
            target[3] = static_cast<uint8_t>(alpha);
            for (int c = 0; alpha && c < 3; ++c) {
                const uint32_t value = (row[x] >> (16 - 8 * c)) & 255;
                // Divides by alpha with rounding: value 64 at alpha 128 gives (16320 + 64) / 128 =
                // 128. Clear pixels skip the loop, which avoids dividing by zero and leaves them
                // black until BleedColours fills them.
                target[c] = static_cast<uint8_t>(std::min(255u, (value * 255 + alpha / 2) / alpha));
            }
        }
    }
    BleedColours(rgba, width, height);
    // Libpng expects this structure zeroed, with the version set, before it is used.
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = static_cast<png_uint_32>(width);
    image.height = static_cast<png_uint_32>(height);
    image.format = PNG_FORMAT_RGBA;
    // Prefers quick compression over the smallest file.
    image.flags = PNG_IMAGE_FLAG_FAST;
    // The second zero is the row stride, which tells libpng that the rows are packed without gaps.
    if (!png_image_write_to_file(&image, path.c_str(), 0, rgba.data(), 0, nullptr)) {
        throw std::runtime_error("cannot write " + path + ": " + image.message);
    }
}

}  // namespace art
