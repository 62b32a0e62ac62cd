#pragma once

#include <SDL_surface.h>

#include <cstddef>
#include <filesystem>
#include <memory>
#include <span>

#include "engine/draw/math.h"

// Pictures in memory: decoding, measuring without decoding, writing.
namespace engine {

using SurfaceOwner = std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)>;

constexpr int LargestSide = 8192;  // of any picture in pixels

// From the first bytes of a PNG or JPEG; zero when they are neither.
Vec2 PictureSize(std::span<const std::byte> bytes);
// Throws std::runtime_error, like LoadPicture, when the file is missing or no picture.
Vec2 PictureSize(const std::filesystem::path& file);

// A sound PNG or JPEG, ready for a texture: RGBA, and see-through pixels have the colour of their neighbours,
// so that stretched edges do not turn dark.
SurfaceOwner LoadPicture(const std::filesystem::path& file);
// Null for anything but a sound PNG or JPEG of at most that size.
SurfaceOwner DecodePicture(std::span<const std::byte> bytes, int largestSide);

}  // namespace engine
