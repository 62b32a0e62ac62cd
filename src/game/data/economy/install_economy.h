#pragma once

#include "base/container.h"

namespace QX {

// Binds the economy's managers in the game scene, where UserData, SceneDisposable, IEconomyScreen and
// IEconomyEvents are bound too.
void InstallEconomy(base::Container& container);

}  // namespace QX
