#pragma once

#include "game/board/neighbours.h"
#include "game/data/economy/economy_neighbours.h"

namespace QX {

// The steps of a player's very first start.
enum class FirstProgress { App_Launched = 0, Title_Screen = 1, Loading_Resources_Finished = 2 };

// What the player does, for analytics. No service is connected: it listens and keeps nothing.
class AppEventManager final : public IAppEventManager, public IEconomyEvents {
  public:
    static void RuntimeInit() {
        ReportProgress(FirstProgress::App_Launched);
        ReportProgress(FirstProgress::Title_Screen);
    }
    static void ReportProgress(FirstProgress) {}
    static void LogEvent_AppLaunched() {}
};

}  // namespace QX
