/*
 * Fills the scene's container in layers: sound and the player's document first, then those who
 * save it, then the interface, the managers and the board, and at last the home map. Process-wide
 * services such as SaveGate and ServerCopy are not bound here, because BindAccount has done so for
 * the whole program.
 */
#include "game/boot/game_installer.h"

#include "engine/audio/audio.h"
#include "engine/core/app.h"
#include "game/board/in_game_installer.h"
#include "game/boardview/board_view_installer.h"
#include "game/boot/app_focus_check.h"
#include "game/boot/manager_installer.h"
#include "game/data/save/user_data.h"
#include "game/data/save/user_id_manager.h"
#include "game/devtools/install_dev_tools.h"
#include "game/map/out_game.h"
#include "game/reports/app_event_manager.h"
#include "game/server/save_gate.h"
#include "game/server/server_copy.h"
#include "game/server/server_login.h"
#include "game/server/user_data_save_manager.h"
#include "game/server/user_data_save_server_manager.h"
#include "game/ui/install_ui.h"

namespace QX {

void GameInstaller::InstallBindings(engine::Scene& scene) {
    base::Container& container = scene.Container();
    // The App's own audio is shared, not a second one made for the scene.
    container.Single<engine::Audio>().Instance(scene.GetApp().GetAudio());

    container.Single<SceneDisposable>();
    // The document is read when the first service asks for UserData, and those who need it
    // afterwards share that one object.
    container.Single<UserData>().From([](base::Container& services) {
        return UserDataSaveManager::Load(services.Resolve<ServerCopy>(), true);
    });
    // Before those who save: it tells since when the player is away.
    container.Single<AppFocusCheck>()
        .Needs<IIndicator, UserData, UserDataSaveManager, SaveGate, UserIdManager>();
    // AtOnce asks for this one without waiting until somebody needs it.
    container.Single<UserDataSaveManager>().Needs<UserData, SceneDisposable, SaveGate>().AtOnce();
    container.Single<UserDataSaveServerManager>()
        .Needs<UserData, SceneDisposable, UserDataSaveManager, SaveGate, ServerLogin, ServerCopy>();
    InstallUI(scene);
    ManagerInstaller::Install(container);
    InGameInstaller::Install(container);
    BoardViewInstaller::Install(container);
    // After the installers, so that what the map brings into the scene can find their bindings.
    OutGame::InstantiateOutGame(scene);
    InstallDevTools();
    // Last, so that an installation that throws is not logged as a launch.
    AppEventManager::LogEvent_AppLaunched();
}

}  // namespace QX
