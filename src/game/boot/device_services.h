#pragma once

#include <filesystem>
#include <memory>
#include <optional>

#include "platform/data_folder.h"
#include "platform/key_value_store.h"
#include "platform/reports.h"
#include "platform/sign_in.h"

namespace QX {

// What the game needs of the device before its first scene, for as long as the program runs.
class DeviceServices {
  public:
    DeviceServices(const std::filesystem::path& dataFolder, std::unique_ptr<platform::DataFolderLock> lock);
    ~DeviceServices();
    DeviceServices(const DeviceServices&) = delete;
    DeviceServices& operator=(const DeviceServices&) = delete;

  private:
    std::unique_ptr<platform::DataFolderLock> lock_;
    platform::OpenedStore store_;
    std::optional<platform::ServerSignIn> signIn_;
    std::optional<platform::FileAnalytics> analytics_;
};

}  // namespace QX
