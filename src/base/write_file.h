#pragma once

#include <filesystem>
#include <string_view>

namespace base {

// On the disk when it returns true, not only in the system's memory.
bool WriteFile(const std::filesystem::path& file, std::string_view bytes);

// The same, and whatever happens on the way, the file holds either all of the old bytes or all of the new
// ones.
bool ReplaceFile(const std::filesystem::path& file, std::string_view bytes);

}  // namespace base
