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

    // Null where the platform does not have the service.
    static inline SignInService* Facebook = nullptr;
    static inline SignInService* Apple = nullptr;
};

// For the desktop, which has no such service to ask: signs in the user whom a setting names, or nobody.
class SettingSignIn : public SignInService {
  public:
    explicit SettingSignIn(std::string setting) : setting_(std::move(setting)) {}

    std::string SignedInUser() override { return user_; }
    base::Completion<std::string> SignIn(const std::string& permission) override;

  private:
    std::string setting_;
    std::string user_;
};

}  // namespace platform
