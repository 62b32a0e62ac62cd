/*
 * Adds the console component beside OutGame, provided a DeveloperConsole exists to receive its
 * actions.
 */
#include "game/devtools/install_dev_tools.h"

#include "game/devtools/console/developer_console.h"
#include "game/devtools/console/out_game_console.h"

namespace QX {

void InstallDevTools() {
    if (!DeveloperConsole::Instance) return;
    OutGame::Instance->GetObject().Add<OutGameConsole>();
}

}  // namespace QX
