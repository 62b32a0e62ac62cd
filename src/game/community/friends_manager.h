#pragma once

namespace QX {

// The player's friends, and what they ask and send.
class FriendsManager final {};

}  // namespace QX
