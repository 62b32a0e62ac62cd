#include "game/ui/way_to_title.h"

#include "game/server/save_gate.h"
#include "game/server/user_data_save_manager.h"
#include "game/util/scene_load.h"

namespace QX {

bool ReturnToTitle() {
    UserDataSaveManager* const played = UserDataSaveManager::Instance;
    const bool isReplaced = !SaveGate::Instance().MaySaveOnDevice();  // the next game lies there already
    if (played && !isReplaced && !played->Save()) return false;
    SceneLoad::LoadScene("SceneTitle");
    return true;
}

}  // namespace QX
