#pragma once

#include <filesystem>
#include <functional>
#include <stdexcept>
#include <string_view>

namespace QX {

// The device has no room for the files, or refuses to take them.
class NotWritten : public std::runtime_error {
  public:
    using std::runtime_error::runtime_error;
};

// Writes the files of a tar archive into a folder, all of them or none. Archives come from outside: one that
// is cut off or empty, or holds anything but files with plain names, is refused with std::runtime_error. So
// is one that the check throws at; it sees the files before they take their place. NotWritten tells that the
// archive is not to blame.
void Unpack(std::string_view archive, const std::filesystem::path& folder,
            const std::function<void(const std::filesystem::path& files)>& check = {});

// Letters, digits, "_" and "-", and inside a file's name also dots: nothing that leads elsewhere.
bool IsPlainName(std::string_view name, bool withDots = false);

}  // namespace QX
