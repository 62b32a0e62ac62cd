/*
 * Holds a set of public values, such as level counts, advertisement flags and the bounds of
 * automatic play, which callers share through the singleton and which start from the defaults
 * given here.
 */
#pragma once

#include <string>

#include "game/legacy/framework/singleton.h"

namespace Legacy {

// What another of the earlier games remembered while it ran.
class TessalyGlobalDataStorage final : public Singleton<TessalyGlobalDataStorage> {
  public:
    bool OnceIngameInit = false;
    std::string path;
    int lastLevelLevelScore = 0;
    bool ShownAdd3moveRewardAD = false;
    int levelSuccessTotalCount = 0, levelFailTotalCount = 0, interstitialShowCount = 0;
    bool canShowInterstitialAD = false;
    int recommendBoosetIID = 0;
    int AutoPlayStartLevel = 1, AutoPlayEndLevel = 100, AutoPlayRepeatCount = 1, AutoCurrentRepeatCount = 1,
        AutoPlayTimeScale = 5;
};

}  // namespace Legacy
