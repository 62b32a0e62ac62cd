/*
 * Measures PNG and JPEG data from its header fields and decodes it into RGBA surfaces. Both public
 * ways in rest on PictureSize over bytes: the variant for files hands it the start of the file,
 * and DecodePicture asks it for the size before SDL_image may allocate pixels. LoadPicture reads a
 * whole file and turns a null from DecodePicture into an exception, so code with a path catches
 * while code with bytes tests for null. Decoded surfaces go through Prepared, which ColorEdges
 * relies on for four bytes in each pixel.
 */
#include "engine/draw/picture.h"

#include <SDL_image.h>

#include <algorithm>
#include <cstring>
#include <fstream>
#include <iterator>
#include <stdexcept>
#include <vector>

#include "base/read_file.h"

namespace engine {
namespace {

// Checks no range, and neither does Word: the caller compares the size first.
int Byte(std::span<const std::byte> bytes, size_t at) {
    return std::to_integer<int>(bytes[at]);
}
// High byte first, as both formats store numbers: 0x07 0x80 gives 1920.
int Word(std::span<const std::byte> bytes, size_t at) {
    return Byte(bytes, at) << 8 | Byte(bytes, at + 1);
}

bool IsPng(std::span<const std::byte> bytes) {
    // 24 bytes reach to the end of the height: 8 of signature, 8 for the first chunk's length and
    // name, 4 each for width and height.
    return bytes.size() >= 24 && std::memcmp(bytes.data(), "\x89PNG\r\n\x1a\n", 8) == 0;
}

Vec2 PngSize(std::span<const std::byte> bytes) {
    const auto side = [&](size_t at) {
        // In float, because a high half from 0x8000 on would overflow an int when shifted.
        return static_cast<float>(Word(bytes, at)) * 65536.0f + static_cast<float>(Word(bytes, at + 2));
    };
    return {side(16), side(20)};
}

// The library reads on for ever behind the end of a file that lacks its last chunk.
bool HasWholeChunks(std::span<const std::byte> bytes) {
    constexpr size_t signature = 8, frame = 12;  // length, name and checksum around each chunk's content
    for (size_t at = signature; at + frame <= bytes.size();) {
        const size_t length =
            static_cast<size_t>(Word(bytes, at)) << 16 | static_cast<size_t>(Word(bytes, at + 2));
        // Subtracting cannot wrap, since the loop's condition holds at + frame within the size;
        // adding a huge length to `at` could.
        if (length > bytes.size() - at - frame) return false;
        if (std::memcmp(&bytes[at + 4], "IEND", 4) == 0) return true;
        at += frame + length;
    }
    return false;
}

// Walks from marker to marker until a frame header, which holds the size.
Vec2 JpegSize(std::span<const std::byte> bytes) {
    // Starts behind the two bytes of the start marker. The nine bytes reach to the end of the
    // width in a frame header.
    for (size_t at = 2; at + 9 <= bytes.size() && Byte(bytes, at) == 0xff;) {
        const int marker = Byte(bytes, at + 1);
        // Extra 0xff bytes may pad the space before a marker.
        if (marker == 0xff) {
            ++at;
            continue;
        }
        // The three exceptions lie in the same range but hold tables or are reserved, not frame
        // headers.
        const bool frame =
            marker >= 0xc0 && marker <= 0xcf && marker != 0xc4 && marker != 0xc8 && marker != 0xcc;
        if (frame) return {static_cast<float>(Word(bytes, at + 7)), static_cast<float>(Word(bytes, at + 5))};
        // The length counts its own two bytes but not the marker's: a length of 16 moves on by 18.
        // Even a length of 0 moves on, so the loop ends.
        at += 2 + static_cast<size_t>(Word(bytes, at + 2));
    }
    return {};
}

constexpr uint32_t alphaBits = SDL_BYTEORDER == SDL_LIL_ENDIAN ? 0xff000000 : 0x000000ff;

// Gives see-through pixels at an edge the colour of a visible neighbour. Pages are large and mostly such
// pixels, so the common case looks at four neighbours at once.
void ColorEdges(SDL_Surface& surface) {
    const int stride = surface.pitch / 4;
    auto* const pixels = static_cast<uint32_t*>(surface.pixels);
    for (int y = 0; y < surface.h; ++y) {
        uint32_t* const row = pixels + y * stride;
        const uint32_t* const above = y > 0 ? row - stride : row;
        const uint32_t* const below = y + 1 < surface.h ? row + stride : row;
        for (int x = 0; x < surface.w; ++x) {
            if (row[x] & alphaBits) continue;
            const uint32_t near[] = {row[std::max(x - 1, 0)], row[std::min(x + 1, surface.w - 1)], above[x],
                                     below[x]};
            if (((near[0] | near[1] | near[2] | near[3]) & alphaBits) == 0) continue;
            // Takes the most opaque neighbour and clears its alpha. The pixel stays invisible, so
            // it never serves as a source for the next one and the colour spreads by one pixel
            // only.
            const uint32_t visible =
                *std::ranges::max_element(near, {}, [](uint32_t p) { return p & alphaBits; });
            row[x] = visible & ~alphaBits;
        }
    }
}

SurfaceOwner Prepared(SDL_Surface* decoded) {
    SurfaceOwner surface(decoded, SDL_FreeSurface);
    // The conversion runs before reset frees the old surface; if it fails, the owner holds null
    // and that is returned.
    if (surface && surface->format->format != SDL_PIXELFORMAT_RGBA32)
        surface.reset(SDL_ConvertSurfaceFormat(surface.get(), SDL_PIXELFORMAT_RGBA32, 0));
    if (surface) ColorEdges(*surface);
    return surface;
}

}  // namespace

Vec2 PictureSize(std::span<const std::byte> bytes) {
    if (IsPng(bytes)) return PngSize(bytes);
    if (bytes.size() > 3 && Word(bytes, 0) == 0xffd8) return JpegSize(bytes);
    return {};
}

Vec2 PictureSize(const std::filesystem::path& file) {
    std::vector<char> start(65536);
    std::ifstream stream(file, std::ios::binary);
    stream.read(start.data(), static_cast<std::streamsize>(start.size()));
    // A short file sets the stream's fail state, so the count of bytes read decides. A missing
    // file gives none and ends in the same exception.
    const Vec2 size =
        PictureSize(std::as_bytes(std::span(start).first(static_cast<size_t>(stream.gcount()))));
    if (size.x < 1 || size.y < 1) throw std::runtime_error("no picture: " + file.string());
    return size;
}

SurfaceOwner LoadPicture(const std::filesystem::path& file) {
    const auto bytes = base::ReadFile(file);
    if (!bytes) throw std::runtime_error("cannot read " + file.string());
    SurfaceOwner picture = DecodePicture(std::as_bytes(std::span(*bytes)), LargestSide);
    if (!picture) throw std::runtime_error("cannot decode " + file.string());
    return picture;
}

SurfaceOwner DecodePicture(std::span<const std::byte> bytes, int largestSide) {
    // Measured first: a few bytes can claim a picture that fills the memory.
    const Vec2 size = PictureSize(bytes);
    const auto largest = static_cast<float>(largestSide);
    if (size.x < 1 || size.y < 1 || size.x > largest || size.y > largest) return {nullptr, SDL_FreeSurface};
    if (IsPng(bytes) && !HasWholeChunks(bytes)) return {nullptr, SDL_FreeSurface};
    SDL_RWops* source = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
    // The 1 makes SDL_image close the source, also on failure.
    return Prepared(IMG_LoadTyped_RW(source, 1, IsPng(bytes) ? "PNG" : "JPG"));
}

}  // namespace engine
