#pragma once

#include <memory>
#include <string_view>

#include "base/observable.h"
#include "base/task.h"

namespace QX {

struct UserData;
class ServerCopy;
class ServerLogin;

// How the player's document in memory stands to its copies on this device and on the server.
enum class SaveState {
    NotCompared,  // what the server holds is not known: no login came through yet, or none since a long
                  // absence
    Comparing,    // the server is being asked
    Playing,      // this document is the further one and is saved everywhere
    HeldBack,     // the server's copy must stay: it is the further one and the title has to come, a newer
                  // program wrote it, or it found no room on this device
    Replaced,     // another document lies on the device for the next scene; this one is saved nowhere
};

// Published when the server turns out to have the further copy while the game is played. Whoever can then
// leads the player to the title, where the copies are settled.
struct ServerIsFurther {};

// Who may save where. Everybody who saves the player's document asks this first. To keep saving off for a
// while, as a login to another account needs it, hold on to what Hold returns.
class SaveGate {
  public:
    SaveGate(ServerLogin& login, ServerCopy& copy) : login_(login), copy_(copy) {}
    SaveGate(const SaveGate&) = delete;
    SaveGate& operator=(const SaveGate&) = delete;

    SaveState State() const { return question_.expired() ? state_ : SaveState::Comparing; }
    void Settle(SaveState state);  // what the title found out, or whoever stored another document

    // When the player asks for it or leaves.
    bool MaySaveOnDevice() const { return state_ != SaveState::Replaced; }
    // While he plays, on the device and to the server.
    bool MaySaveByItself() const { return MaySaveOnDevice() && !IsHeld() && !IsAway(); }
    // Compares the copies each time: the player may have gone on elsewhere while this window stayed open.
    // Without a connection the answer is no.
    base::Task<bool> MaySendToServer(const UserData& played);

    // No saving by itself, no sending. Leaving the game still saves on the device.
    [[nodiscard]] base::Subscription Hold();
    // The same from an absence until it is decided how the game goes on; only what he left unsent still goes
    // out.
    [[nodiscard]] base::Subscription HoldWhileAway();

    // Asks the server and settles what it means for the document that is played: false when the title has to
    // come.
    base::Task<bool> Compare(const UserData& played);

  private:
    bool IsHeld() const { return holds_ > 0; }
    bool IsAway() const { return absences_ > 0; }
    bool IsServerFurther(const UserData& played, std::string_view serverJson) const;

    ServerLogin& login_;
    ServerCopy& copy_;
    SaveState state_ = SaveState::NotCompared;
    std::weak_ptr<char> question_;  // to the server; forgotten when its answer would come too late
    int holds_ = 0, absences_ = 0;
};

}  // namespace QX
