#pragma once

namespace QX {

// Changes between the home map and the boards.
class ScreenManager final {};

}  // namespace QX
