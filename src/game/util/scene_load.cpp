/*
 * Starts scene loads through the engine's app.
 */
#include "game/util/scene_load.h"

namespace QX {

base::Task<std::shared_ptr<engine::SceneLoad>> SceneLoad::LoadSceneAsync(std::string sceneName) {
    const auto load = engine::App::Instance()->BeginLoad(std::move(sceneName));
    // Waits for 0.9, not 1: the rest is left to activation.
    co_await base::Until([load] { return load->Progress() >= 0.9f; });
    co_return load;
}

void SceneLoad::LoadScene(const std::string& sceneName) {
    engine::App::Instance()->LoadScene(sceneName);
}

}  // namespace QX
