#pragma once

namespace QX {

class UserDataSaveManager;

// The only way from a running game back to the title, which begins anew with what lies on the device. What
// cannot be saved before would be lost there: then the game stays, the player is told why, and the answer is
// false.
bool ReturnToTitle(UserDataSaveManager& played);

}  // namespace QX
