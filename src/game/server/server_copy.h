#pragma once

#include <string>
#include <vector>

namespace QX {

struct UserData;

// The game on which this device and the server last agreed. When their copies differ, it tells who went on
// since: if only one did, that one goes on; if both did, or the server fell back, the player decides. It is
// kept on the device. What a device sent last also stands in the game itself: he may go on from it elsewhere
// while its answer got lost.
class ServerCopy {
  public:
    ServerCopy();

    enum class GoesOn { Local, Server, PlayerDecides };

    GoesOn Compare(const UserData& local, const UserData& server) const;
    bool IsNews(const UserData& local) const;     // the player went on here since they agreed
    bool WasHere(const std::string& copy) const;  // the game on this device went on from it

    // The server has it, and the game on this device goes on from it.
    void Agree(const std::string& server);
    // What is sent now, of which the game itself tells from then on.
    std::string Sign(UserData& local) const;
    // It may be there from now on, also without an answer. What the device had no room for is remembered only
    // as long as the program runs: the next start goes on from the server's copy then.
    void Sending(const std::string& sent, bool isOnDevice);
    // Another account has this copy. Without one, a new game begins on this device, perhaps in place of one
    // that was lost: it has nothing of what the server holds, however far it gets.
    void BeginAnew(const std::string& server = {});

  private:
    void Remember(const std::string& copy, std::size_t place);
    void Store() const;

    // First the one on which they agreed, then others that this device sent: what was sent may arrive after
    // all.
    std::vector<std::string> known_;
    std::vector<std::string> sentFromMemory_;
};

}  // namespace QX
