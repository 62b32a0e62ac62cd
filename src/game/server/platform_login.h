#pragma once

#include <string>

#include "base/task.h"

namespace QX {

enum class PlatformLoginType { Google = 1, Apple = 2, Facebook = 3 };

// The accounts that a request names instead of the linked ones, while a link is being made.
struct PlatformLoginId {
    std::string Google;
    std::string Apple;
    std::string Facebook;
};

// The outside account by which the game server finds the player on another device. One at most is linked;
// its id is kept on the device. One manager for the whole process.
class PlatformLoginManager {
  public:
    static constexpr const char* KeyGoogleId = "GoogleId";
    static constexpr const char* KeyFacebookId = "FaceBookId";  // spelt so in the store of every player
    static constexpr const char* KeyAppleId = "AppleId";

    static PlatformLoginManager& Instance() { return *instance_; }

    PlatformLoginManager();  // reads what is stored
    ~PlatformLoginManager() { instance_ = nullptr; }
    PlatformLoginManager(const PlatformLoginManager&) = delete;
    PlatformLoginManager& operator=(const PlatformLoginManager&) = delete;

    const std::string& GoogleId() const { return googleId_; }
    const std::string& FacebookId() const { return facebookId_; }
    std::string AppleId() const { return {}; }  // stored, but never sent with later requests

    void LogoutAll();
    void SetGoogleId(const std::string& id);
    void SetFacebookId(const std::string& id);
    void SetAppleId(const std::string& id);
    void ReadStored();  // in place of a link that could not be stored

    // Ask the player to sign in. The account's id, or an empty text: refused, failed or never answered.
    // Nothing is linked by it.
    base::Task<std::string> LoginGoogle();
    base::Task<std::string> LoginFacebook();
    base::Task<std::string> LoginApple();

  private:
    static inline PlatformLoginManager* instance_ = nullptr;
    std::string googleId_;
    std::string facebookId_;
};

}  // namespace QX
