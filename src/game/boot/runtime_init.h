#pragma once

#include "base/observable.h"

namespace engine {
class App;
}

namespace platform {
class Analytics;
class Attribution;
class SocialEvents;
}  // namespace platform

namespace QX {

class AdNetworkManager;
class CrossPromotionManager;

// The social network's events are ready.
struct MsgFaceBookInitialized {};

// Starts, once for each run of the program, what works beside the game from the first second: advertisements
// and the services that learn where players come from. Nobody waits for any of it.
class RuntimeInit {
  public:
    RuntimeInit(engine::App& app, CrossPromotionManager& promotion, AdNetworkManager& ads,
                platform::Analytics* analytics, platform::Attribution* attribution,
                platform::SocialEvents* social);
    ~RuntimeInit();
    RuntimeInit(const RuntimeInit&) = delete;
    RuntimeInit& operator=(const RuntimeInit&) = delete;

  private:
    static void InitAttribution(platform::Attribution& service);
    static void InitActivateApp(platform::SocialEvents& service);

    base::Subscription pauses_;
};

}  // namespace QX
