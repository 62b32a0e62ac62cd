#pragma once

#include <functional>
#include <string>

#include "base/reactive.h"

namespace QX {

// A source of advertisements.
class IAdNetwork {
  public:
    using Callback = std::function<void()>;

    virtual ~IAdNetwork() = default;
    // Called whenever one that gives a reward opens and closes.
    virtual void Init(Callback open, Callback close) = 0;
    virtual const base::ReactiveProperty<bool>& IsLoadedReward() const = 0;
    // Always calls back, once, when it is closed: with true when the reward was earned.
    virtual void ShowRewardAd(std::function<void(bool)> rewardCallBack, const std::string& AdsType) = 0;
    virtual void ShowInterstitial() = 0;
};

}  // namespace QX
