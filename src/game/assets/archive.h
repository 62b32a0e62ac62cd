#pragma once

#include <filesystem>
#include <string_view>

namespace QX {

// Writes the files of a tar archive into a folder, all of them or none. Archives come from outside: one that
// holds anything but files with plain names is refused with std::runtime_error.
void Unpack(std::string_view archive, const std::filesystem::path& folder);

// Letters, digits, "_" and "-", and inside a file's name also dots: nothing that leads elsewhere.
bool IsPlainName(std::string_view name, bool withDots = false);

}  // namespace QX
