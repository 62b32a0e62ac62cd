#pragma once

#include "engine/core/ref.h"
#include "game/board/neighbours.h"
#include "game/util/disposables.h"

namespace QX {

struct IAdNetworkManager;
struct TimeSkipRewardAdLocal;
struct UserData;

// Now and then offers to watch an advertisement in place of paying for the end of a wait: to players who have
// been here for a week and never bought anything, a few times a day, and only for waits that are worth it.
class TimeSkipRewardAdManager final : public ITimeSkipRewardAdManager, public engine::Referable {
  public:
    TimeSkipRewardAdManager(UserData& userData, SceneDisposable& disposable, IAdNetworkManager& ads);
    ~TimeSkipRewardAdManager() override;
    static inline TimeSkipRewardAdManager* Instance = nullptr;

    bool IsPossible(int fullPrice, float secondsDone, float secondsTotal,
                    bool ignoreThePauseBetweenAds) const override;
    void TrySpeedUpAd(std::function<void()> reward, ItemType type) override;
    void WatchAd();  // counts one
    void CheckDay();

  private:
    TimeSkipRewardAdLocal& saved_;
    IAdNetworkManager& ads_;
    bool possibleNonPayDay_;
};

}  // namespace QX
