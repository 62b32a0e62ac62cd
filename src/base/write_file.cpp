/*
 * Writes whole files and reports success only after every byte was taken and fsync and close
 * succeeded. A replacement is built beside the old file and renamed over it.
 */
#include "base/write_file.h"

#include <fcntl.h>
#include <unistd.h>

namespace base {

bool WriteFile(const std::filesystem::path& path, std::string_view bytes) {
    const int file = open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    if (file < 0) return false;
    while (!bytes.empty()) {
        // May take only a part: if 4 of 10 bytes are taken, the next round offers the other 6.
        const ssize_t count = write(file, bytes.data(), bytes.size());
        if (count <= 0) break;
        bytes.remove_prefix(static_cast<std::size_t>(count));
    }
    const bool isSafe = bytes.empty() && fsync(file) == 0;
    // close comes first so that it also runs after a failed write.
    return close(file) == 0 && isSafe;
}

bool ReplaceFile(const std::filesystem::path& file, std::string_view bytes) {
    const std::filesystem::path fresh = file.string() + ".new";
    std::error_code error;
    if (WriteFile(fresh, bytes)) {
        std::filesystem::rename(fresh, file, error);
        if (!error) return true;
    }
    std::filesystem::remove(fresh, error);
    return false;
}

}  // namespace base
