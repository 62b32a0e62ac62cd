#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "base/date_time.h"
#include "base/task.h"
#include "game/server/replies.h"

namespace QX {

class UserIdManager;
struct PlatformLoginId;

// Who is logged in at the game server, and since when. The title logs in first; while the game is played,
// UserDataSaveServerManager does it again before each save, and after a failure until one succeeds. Whoever
// needs the server (letters, friends) doesn't log in by himself but receives LoggedIn:
//
//   subscriptions_ += base::Receive<LoggedIn>().Subscribe([this](const LoggedIn&) { Refresh(); });
class ServerLogin {
  public:
    explicit ServerLogin(UserIdManager& account) : account_(account) {}

    // The server's copy of the player's game, empty when it has none; nothing when the login failed.
    base::Task<std::optional<std::string>> LogIn();
    // The request alone. An answer can lie unread for hours, while the window is minimised or the computer
    // sleeps, and he may have played elsewhere since: one that is old by the clock is asked for again.
    static base::Task<RecvLogin> Ask(const PlatformLoginId* accounts = nullptr);

    bool IsConnected() const { return isConnected_; }  // the last login succeeded
    std::int64_t Id() const;                           // also from earlier runs; 0: never logged in
    const std::optional<base::DateTime>& Since() const { return since_; }  // the last success in this run

  private:
    UserIdManager& account_;
    bool isConnected_ = false;
    std::optional<base::DateTime> since_;
};

// Published after each login, at the title too.
struct LoggedIn {
    List<RecvLogin::MessageInfo> Mails;  // that it brought
};

}  // namespace QX
