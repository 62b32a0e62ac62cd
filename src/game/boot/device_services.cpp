/*
 * Opens the player's store under the folder's lock and hands it, with the sign-in and the
 * analytics, to the platform's global pointers. The objects belong to this class, so its
 * destructor clears the pointers before the members go.
 */
#include "game/boot/device_services.h"

#include "game/data/data_container_base.h"
#include "game/util/debug.h"
#include "platform/device_id.h"
#include "platform/settings.h"

namespace QX {

DeviceServices::DeviceServices(const std::filesystem::path& dataFolder,
                               std::unique_ptr<platform::DataFolderLock> lock)
    : lock_(std::move(lock)), store_(platform::OpenStore(dataFolder / "save.db")) {
    if (store_.DamagedCopy)
        Debug::LogError("The saved data was damaged; it lies in " + store_.DamagedCopy->string());
    platform::DataFolder::Path = dataFolder;
    platform::KeyValueStore::SetDevice(store_.Store.get());
    platform::GuardDeviceId(dataFolder / "device_id");
    if (const std::string address = platform::Settings::Address("SignInServer"); !address.empty())
        platform::SignInService::Facebook = &signIn_.emplace(address);
    DataContainerBase::Folder = dataFolder;
    // Only the last part of the path counts: "logs/a.txt" becomes a.txt in the data folder.
    if (const std::string& file = platform::Settings::Get("AnalyticsFile"); !file.empty())
        platform::Analytics::Instance =
            &analytics_.emplace(dataFolder / std::filesystem::path(file).filename());
}

DeviceServices::~DeviceServices() {
    platform::KeyValueStore::SetDevice(nullptr);
    platform::SignInService::Facebook = nullptr;
    // Cleared only if set here; an instance that someone else put there stays.
    if (analytics_) platform::Analytics::Instance = nullptr;
}

}  // namespace QX
