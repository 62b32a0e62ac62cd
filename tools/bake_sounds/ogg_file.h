/*
 * Declares the function that writes a stereo mix out to a file.
 */
#pragma once

#include <filesystem>

#include "mix.h"

namespace sound {

void WriteOgg(const std::filesystem::path& file, const Stereo& mix);

}  // namespace sound
