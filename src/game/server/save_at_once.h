#pragma once

#include "game/server/user_data_save_manager.h"
#include "game/server/user_data_save_server_manager.h"

namespace QX {

// After what must not be lost: on the device now, at the server as soon as it can be.
inline void SaveAtOnce() {
    if (UserDataSaveManager::Instance) UserDataSaveManager::Instance->Save();
    if (UserDataSaveServerManager::Instance) UserDataSaveServerManager::Instance->RequestAsync();
}

}  // namespace QX
