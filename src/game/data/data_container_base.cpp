#include "game/data/data_container_base.h"

#include <fcntl.h>
#include <unistd.h>

#include <stdexcept>

namespace QX {

namespace {

// On the disk when it returns true, not only in the system's memory.
bool WriteFile(const std::filesystem::path& path, const std::string& text) {
    const int file = open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    if (file < 0) return false;
    std::size_t written = 0;
    while (written < text.size()) {
        const ssize_t count = write(file, text.data() + written, text.size() - written);
        if (count <= 0) break;
        written += static_cast<std::size_t>(count);
    }
    const bool isSafe = written == text.size() && fsync(file) == 0;
    return close(file) == 0 && isSafe;
}

}  // namespace

void DataContainerBase::SaveDataToTextFile() {
    const std::filesystem::path path = Folder / FileName;
    const std::filesystem::path fresh = path.string() + ".new";
    std::error_code error;
    if (WriteFile(fresh, ToText())) {
        std::filesystem::rename(fresh, path, error);
        if (!error) return;
    }
    std::filesystem::remove(fresh, error);
    throw std::runtime_error("cannot write " + path.string());
}

}  // namespace QX
