#pragma once

#include "base/container.h"

namespace QX::InGameInstaller {

// Binds the boards and all that belongs to them in the game scene, which has a SceneDisposable, the player's
// UserData and the economy. Whatever else the board needs of the scene is looked up when the first board is
// entered; what the scene does not have does nothing.
void Install(base::Container& scene);

}  // namespace QX::InGameInstaller
