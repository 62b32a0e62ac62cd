#pragma once

#include "base/container.h"

namespace QX {

// What the board needs of the screen to be seen and touched.
class BoardViewInstaller {
  public:
    static void Install(base::Container& scene);
};

}  // namespace QX
