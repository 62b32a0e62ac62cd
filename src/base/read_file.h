#pragma once

#include <filesystem>
#include <optional>
#include <string>

namespace base {

// All bytes of a file; nothing when it cannot be opened.
std::optional<std::string> ReadFile(const std::filesystem::path& file);

}  // namespace base
