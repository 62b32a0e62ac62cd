#pragma once

namespace QX {

// The flower garden's opening and levels.
class FlowerGardenManager final {};

}  // namespace QX
