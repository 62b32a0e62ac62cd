#pragma once

#include "base/container.h"

namespace QX {

// Tells badges how many things wait for the player.
void BindBadgeCounts(base::Container& scene);

}  // namespace QX
