#pragma once

namespace QX {

// What the back key closes.
class BackButtonManager final {};

}  // namespace QX
