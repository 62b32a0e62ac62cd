#pragma once

#include <memory>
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
// its id is kept on the device.
class PlatformLoginManager {
  public:
    static constexpr const char* KeyGoogleId = "GoogleId";
    static constexpr const char* KeyFacebookId = "FaceBookId";  // spelt so in the store of every player
    static constexpr const char* KeyAppleId = "AppleId";

    static PlatformLoginManager& Instance();  // made on first use, from what is stored
    static void ReloadDomain() { instance_.reset(); }

    const std::string& GoogleId() const { return googleId_; }
    const std::string& FacebookId() const { return facebookId_; }
    std::string AppleId() const { return {}; }  // stored, but never sent with later requests

    void LogoutAll();
    void SetGoogleId(const std::string& id);
    void SetFacebookId(const std::string& id);
    void SetAppleId(const std::string& id);

    // Ask the player to sign in. The account's id, or an empty text: refused, failed or never answered.
    // Nothing is linked by it.
    base::Task<std::string> LoginGoogle();
    base::Task<std::string> LoginFacebook();
    base::Task<std::string> LoginApple();

  private:
    PlatformLoginManager();

    static inline std::unique_ptr<PlatformLoginManager> instance_;
    std::string googleId_;
    std::string facebookId_;
};

}  // namespace QX
