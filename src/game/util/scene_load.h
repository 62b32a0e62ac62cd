#pragma once

#include <memory>
#include <string>

#include "base/task.h"
#include "engine/core/app.h"

namespace QX::SceneLoad {

// Loads a scene in the background, up to the point where the caller activates it.
base::Task<std::shared_ptr<engine::SceneLoad>> LoadSceneAsync(std::string sceneName);
void LoadScene(const std::string& sceneName);  // at the start of the next frame

}  // namespace QX::SceneLoad
