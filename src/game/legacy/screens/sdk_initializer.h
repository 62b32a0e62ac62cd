#pragma once

#include <functional>
#include <memory>

#include "base/task.h"
#include "game/legacy/framework/log.h"
#include "game/legacy/framework/singleton.h"

namespace Legacy {

// Starts the services that count visits, once for each run of the program. On the first one ever it tells
// them every five seconds how long the player has stayed.
class SDKInitializer final : public engine::Component {
  public:
    static SDKInitializer* Instance() { return instance_.Get(); }
    static void CreateSDKInitializer();

    void Init();
    void AttributionInit();
    void FacebookSDKInit();
    void OnInitComplete();
    static base::Task<> CoSendAppEvent();

  private:
    static inline engine::Ref<SDKInitializer> instance_;
};

// Signs the player in to the social network.
class FacebookLogin final : public Singleton<FacebookLogin> {
  public:
    void FBLogin(std::function<void(bool isSignedIn)> onLoginComplete);
    void FBLogout();
    static bool IsLoggedIn();

  private:
    base::Task<> Ask();
    void AuthCallback(bool isSignedIn);

    TLog myLog_{"FacebookLogin", true};
    std::function<void(bool)> onLoginComplete_;
    base::Life question_;  // the last one
};

}  // namespace Legacy
