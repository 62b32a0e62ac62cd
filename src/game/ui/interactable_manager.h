#pragma once

namespace QX {

// Locks the screen's controls where only one thing may be touched.
class InteractableManager final {};

}  // namespace QX
