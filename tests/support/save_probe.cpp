/*
 * Hooks two functions into the GameProbe: one writes a save document straight into the store under
 * a data folder, the other turns the user data of the running game into JSON.
 */
#include "game/data/save/user_data_extensions.h"
#include "game/server/user_data_save_manager.h"
#include "platform/key_value_store.h"
#include "tests/support/game_driver.h"
#include "tests/support/game_probe.h"

static const ProbeRegistration saves([](GameProbe& probe) {
    probe.placeSave = [](const std::string& dataFolder, const std::string& document) {
        platform::OpenStore(std::filesystem::path(dataFolder) / "save.db")
            .Store->Set(QX::UserDataSaveManager::Key, document);
    };
    probe.savedDocument = [] {
        // Without a game there is no instance to dereference.
        if (!QX::UserData::Instance) throw DriverFailure("no game is being played");
        return QX::UserDataExtensions::ToJson(*QX::UserData::Instance);
    };
});
