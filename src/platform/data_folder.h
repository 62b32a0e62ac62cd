#pragma once

#include <filesystem>
#include <stdexcept>

namespace platform {

// The folder for everything that is kept between runs. Empty before the device's services are there.
struct DataFolder {
    static inline std::filesystem::path Path;
};

class DataFolderInUse : public std::runtime_error {
  public:
    using std::runtime_error::runtime_error;
};

// Keeps a second program off the folder: whichever ended last would write its player's game over the other's.
// It ends with the process, however that ends.
class DataFolderLock {
  public:
    explicit DataFolderLock(const std::filesystem::path& folder);  // throws DataFolderInUse
    ~DataFolderLock();
    DataFolderLock(const DataFolderLock&) = delete;
    DataFolderLock& operator=(const DataFolderLock&) = delete;

  private:
    int file_;
};

}  // namespace platform
