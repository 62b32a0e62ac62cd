#pragma once

namespace QX {

// Tells analytics which screen the player sees.
class AppEventScreenManager final {};

}  // namespace QX
