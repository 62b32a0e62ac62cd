#pragma once

#include <functional>
#include <string>

#include "base/life.h"
#include "base/task.h"
#include "game/legacy/framework/net_message.h"
#include "game/legacy/framework/singleton.h"

namespace Legacy {

// Asks the server who the player is.
struct LoginMessage final : NetEvent {
    LoginMessage();
    std::string ToJson() const override;
    std::string TypeName() const override;
};

// Something that the player gained or spent, which the server must learn.
struct AmountMessage final : NetEvent {
    AmountMessage() = default;
    AmountMessage(Enum_NetMessageType type, std::string uri, int amount);
    std::string ToJson() const override;
    std::string TypeName() const override;
    static void Members(base::MembersOf<AmountMessage>& list);

    int amount = 0;
};

// Logs the player in, and goes on trying while he plays already: the game needs no server to be played.
class LoginSession final : public Singleton<LoginSession> {
  public:
    void Login(std::function<void()> answered);  // called once, also when no answer came
    bool IsLoggedIn() const { return isLoggedIn_; }

  private:
    base::Task<> CoLogin(std::function<void()> answered);

    bool isLoggedIn_ = false;
    base::Life attempts_;
};

}  // namespace Legacy
