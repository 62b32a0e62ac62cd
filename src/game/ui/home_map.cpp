/*
 * Destroys the home map, if there is one, before it loads the title scene.
 */
#include "game/ui/home_map.h"

#include "game/util/scene_load.h"

namespace QX {

base::Task<> LoadTitleScene() {
    if (IHomeMap::Instance) {
        IHomeMap::Instance->Root().Destroy();
        co_await base::NextFrame();
    }
    SceneLoad::LoadScene("SceneTitle");
}

}  // namespace QX
