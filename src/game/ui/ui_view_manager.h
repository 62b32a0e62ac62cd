#pragma once

namespace QX {

// Which views are open, and in which order they close.
class UIViewManager final {};

}  // namespace QX
