#include "platform/data_folder.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>

namespace platform {

namespace fs = std::filesystem;

// The files hold the player's login. What he has forbidden himself stays so.
static void KeepFromOthers(const fs::path& folder) {
    constexpr fs::perms others = fs::perms::group_all | fs::perms::others_all;
    std::error_code failure;
    fs::permissions(folder, others, fs::perm_options::remove, failure);
    for (const auto& entry : fs::directory_iterator(folder, failure))
        if (entry.is_regular_file(failure))
            fs::permissions(entry.path(), others, fs::perm_options::remove, failure);
}

DataFolderLock::DataFolderLock(const fs::path& folder) {
    std::error_code failure;  // the store tells what is wrong with the folder
    fs::create_directories(folder, failure);
    KeepFromOthers(folder);
    file_ = open((folder / "lock").c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0600);
    if (file_ < 0 || flock(file_, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) return;
    close(file_);
    throw DataFolderInUse("the game is open already, with the data in " + folder.string());
}

DataFolderLock::~DataFolderLock() {
    if (file_ >= 0) close(file_);
}

}  // namespace platform
