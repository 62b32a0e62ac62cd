#include "platform/data_folder.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>

namespace platform {

DataFolderLock::DataFolderLock(const std::filesystem::path& folder) {
    std::error_code failure;  // the store tells what is wrong with the folder
    std::filesystem::create_directories(folder, failure);
    file_ = open((folder / "lock").c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0600);
    if (file_ < 0 || flock(file_, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) return;
    close(file_);
    throw DataFolderInUse("the game is open already, with the data in " + folder.string());
}

DataFolderLock::~DataFolderLock() {
    if (file_ >= 0) close(file_);
}

}  // namespace platform
