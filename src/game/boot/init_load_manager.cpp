#include "game/boot/init_load_manager.h"

#include "game/data/load_game_data.h"
#include "game/util/debug.h"

namespace QX {

base::Task<> InitLoadManager::AsyncLoad() {
    if (_initTables) co_return;
    co_await base::NextFrame();  // the title is on the screen before the program is busy
    InitTables();
}

bool InitLoadManager::InitTables() {
    if (_initTables) return true;
    try {
        LoadGameData(content_);
        _initTables = true;
    } catch (const std::exception&) {
        GameUtils::LogException("Loading the game's tables failed");
    }
    return _initTables;
}

}  // namespace QX
