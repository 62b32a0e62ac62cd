#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "game/data/save/episode_data_local.h"

namespace Legacy {

// The rental fee that the earlier game pays every six hours. While it counts down, the messages tell
// what is left ("05:59:59"), and once that it is ready.
struct CoinTimeSecondData {
    std::string RemainTimeString;
};
struct CoinTimeSecondComplete {};

class CoinSaveManager final : public engine::Component {
  public:
    static constexpr const char* CoinSaveTimeKey = "CoinSaveTimeKey";
    static CoinSaveManager* Instance() { return instance_.Get(); }  // the one made last

    std::vector<QX::EpisodeProgressInfo> currentClearedEpisodes;  // each adds its reward to the fee

    int CalCollectingCoint() const;
    int GetCollectableCoinAmount() const { return CalCollectingCoint(); }
    void CollectingCoin();
    void RegisterTime(float seconds);  // each call adds one more listener to the countdown
    static bool IsTimeOver();
    void OnTickSaveCoin(float secondsLeft);
    static void NotifyTimeOver();

    void OnCreated() override { instance_ = *this; }

  private:
    static inline engine::Ref<CoinSaveManager> instance_;
    std::vector<base::Subscription> listeners_;
};

}  // namespace Legacy
