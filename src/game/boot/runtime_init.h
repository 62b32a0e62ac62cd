#pragma once

#include "base/observable.h"

namespace QX {

// The social network's events are ready.
struct MsgFaceBookInitialized {};

// Starts, once for each run of the program, what works beside the game from the first second: advertisements
// and the services that learn where players come from. Nobody waits for any of it.
class RuntimeInit {
  public:
    explicit RuntimeInit(const base::Observable<bool>& pauses);
    ~RuntimeInit();
    RuntimeInit(const RuntimeInit&) = delete;
    RuntimeInit& operator=(const RuntimeInit&) = delete;

  private:
    static void InitCrossPromotion();
    static void InitAttribution();
    static void InitActivateApp();

    base::Subscription pauses_;
};

}  // namespace QX
