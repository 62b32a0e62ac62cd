#pragma once

#include "engine/core/scene.h"

namespace QX {

// Binds what every screen of the game scene uses: views, screens, locks, flying rewards. The scene has its
// SceneDisposable, the player's UserData and the boards.
void InstallUI(engine::Scene& scene);

}  // namespace QX
