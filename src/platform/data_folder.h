#pragma once

#include <filesystem>

namespace platform {

// The folder for everything that is kept between runs. Empty before the device's services are there.
struct DataFolder {
    static inline std::filesystem::path Path;
};

}  // namespace platform
