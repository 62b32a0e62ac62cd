#pragma once

#include "base/container.h"

namespace QX::ManagerInstaller {

// Binds the managers of the game scene, which has a SceneDisposable, the player's UserData and the engine's
// Audio. Their order is that of their hooks.
void Install(base::Container& scene);

}  // namespace QX::ManagerInstaller
