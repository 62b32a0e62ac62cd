#pragma once

#include <vector>

#include "game/data/save/user_data_extensions.h"

namespace QX {

// The game that the server holds, as this device last saw or sent it. Whoever finds another one there knows
// that the player went on elsewhere, whatever the clocks of his devices say. It is kept on the device.
class ServerCopy {
  public:
    enum class GoesOn { Local, Server, PlayerDecides };  // the last: both went on, each by itself

    GoesOn Compare(const UserData& local, const UserData& server) const;

    // It is there, and the game on this device goes on from it.
    void Agree(const UserDataExtensions::Played& server);
    // It may be there from now on, also without an answer. What the device had no room for is remembered only
    // as long as the program runs: the next start goes on from the server's copy then.
    void Sending(const UserDataExtensions::Played& sent, bool isOnDevice);

  private:
    std::vector<UserDataExtensions::Played> sentFromMemory_;
};

}  // namespace QX
