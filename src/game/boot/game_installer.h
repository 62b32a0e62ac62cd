#pragma once

#include "engine/core/scene.h"

namespace QX::GameInstaller {

// Fills the container of "SceneGame" and gives the scene its home map. The player's document is read here, so
// the game begins with what the title left on the device.
void InstallBindings(engine::Scene& scene);

}  // namespace QX::GameInstaller
