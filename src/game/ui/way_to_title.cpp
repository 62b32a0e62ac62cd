/*
 * Saves first, unless IsReplaced() holds, and loads the title scene only if that went well.
 */
#include "game/ui/way_to_title.h"

#include "game/data/save/user_data.h"
#include "game/server/user_data_save_manager.h"
#include "game/util/scene_load.h"

namespace QX {

bool ReturnToTitle(UserDataSaveManager& played) {
    if (!played.IsReplaced() && !played.Save()) return false;
    SceneLoad::LoadScene("SceneTitle");
    return true;
}

}  // namespace QX
