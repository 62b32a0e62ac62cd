#pragma once

namespace QX {

// The places of the home map that the player fills and lets grow.
class ChangeObjectManager final {};

}  // namespace QX
