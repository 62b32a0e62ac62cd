#pragma once

#include <functional>
#include <string>

#include "base/reactive.h"
#include "base/task.h"
#include "game/reports/event_categories.h"

namespace QX {

// A source of advertisements.
class IAdNetwork {
  public:
    using Callback = std::function<void()>;

    virtual ~IAdNetwork() = default;
    // Called whenever one that gives a reward opens and closes.
    virtual void Init(Callback open, Callback close) = 0;
    virtual const base::ReactiveProperty<bool>& IsLoadedReward() const = 0;
    // Does nothing while none is loaded. Else it always calls back, once: with true as soon as the reward is
    // earned, with false when it is closed before that or could not be shown.
    virtual void ShowRewardAd(std::function<void(bool)> rewardCallBack, const std::string& AdsType) = 0;
    virtual void ShowInterstitial() = 0;
};

// What every network does: keep one advertisement loaded, show it, pay and load the next one. Deriving ones
// pass on the five orders to their service, and call the events when the service tells them.
class AdNetwork : public IAdNetwork {
  public:
    void Init(Callback open, Callback close) override;
    const base::ReactiveProperty<bool>& IsLoadedReward() const override { return isLoadedReward_; }
    void ShowRewardAd(std::function<void(bool)> rewardCallBack, const std::string& AdsType) override;
    void ShowInterstitial() override { AdInterstitial(); }

  protected:
    virtual base::Task<> Init() = 0;  // sets the service up, then has it load
    virtual bool AdShowReward() = 0;  // false: it is not ready any more
    virtual void AdLoadReward() = 0;
    virtual void AdInterstitial() = 0;
    virtual void InterstialLoadReward() = 0;

    void OnLoadReward();
    void OnFailedLoadReward();
    void OnOpenReward();
    void OnSuccessReward();
    void OnCloseReward();  // also when it could not be shown
    void OnClosedInterstitial();

  private:
    base::Task<> LoadAgainAfterFailure();
    base::Task<> TellOpen();
    base::Task<> FinishReward();
    void Answer(bool isEarned);  // the first one counts
    base::Task<> LoadInterstitialAgain();
    void LogAppEvent(eAppEvent event) const;

    Callback actionOpen_, actionClose_;
    std::function<void(bool)> actionReward_;
    base::ReactiveProperty<bool> isLoadedReward_{false};
    std::string adsType_;  // what the last one was asked for; empty: nobody needs to know how it went on
    base::Life life_;
};

}  // namespace QX
