#pragma once

#include <string>

#include "base/waits.h"

namespace platform {

// Asks the player to sign in with an account of an outside service.
class SignInService {
  public:
    virtual ~SignInService() = default;

    virtual std::string SignedInUser() = 0;  // empty: nobody
    // The user's id once the player answered; empty when he refused or it failed. It may never come.
    virtual base::Completion<std::string> SignIn(const std::string& permission) = 0;
    virtual void SignOut() {}

    // Null where the platform does not have the service.
    static inline SignInService* Facebook = nullptr;
    static inline SignInService* Apple = nullptr;
};

// For the desktop, which has no such service to ask: a server whose address a setting names says who it is.
class ServerSignIn final : public SignInService {
  public:
    explicit ServerSignIn(std::string address) : address_(std::move(address)) {}

    std::string SignedInUser() override { return {}; }
    base::Completion<std::string> SignIn(const std::string& permission) override;

  private:
    std::string address_;
};

}  // namespace platform
