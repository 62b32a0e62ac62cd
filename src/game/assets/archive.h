#pragma once

#include <filesystem>
#include <functional>
#include <string_view>

namespace QX {

// Writes the files of a tar archive into a folder, all of them or none. Archives come from outside: one that
// is cut off or empty, or holds anything but files with plain names, is refused with std::runtime_error. So
// is one that the check throws at; it sees the files before they take their place.
void Unpack(std::string_view archive, const std::filesystem::path& folder,
            const std::function<void(const std::filesystem::path& files)>& check = {});

// Letters, digits, "_" and "-", and inside a file's name also dots: nothing that leads elsewhere.
bool IsPlainName(std::string_view name, bool withDots = false);

}  // namespace QX
