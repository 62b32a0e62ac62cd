/*
 * Binds a flag and loads the tables, for one scene only.
 */
#include "game/boot/board_editor_installer.h"

#include "game/boot/init_load_manager.h"
#include "game/util/zen_id.h"

namespace QX {

void BoardEditorInstaller::InstallBindings(engine::Scene& scene) {
    if (scene.Name() != "BoardEditor") return;
    scene.Container()
        .Single<bool>()
        .From([](base::Container&) { return std::make_unique<bool>(true); })
        .Id(ZenId::BoardEditor);
    // Returns at once if the tables are there already; a failed load is logged inside and does not
    // stop the scene.
    scene.Container().Resolve<InitLoadManager>().InitTables();
}

}  // namespace QX
