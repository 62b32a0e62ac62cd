#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/object.h"
#include "engine/ui/text.h"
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

// The lobby's button for it: full when the fee is ready.
class UIButtonOpenRentalFee final : public engine::Component {
  public:
    void OnClick();
    void ShowStartButtonArrow() { fxArrow_->SetActive(true); }
    void HideStartButtonArrow() { fxArrow_->SetActive(false); }

    static const base::MemberTable& Members();
    void OnStart() override;

  private:
    engine::Ref<engine::Object> fxArrow_, iconFull_;
};

// The lives in the top bar, in one of three looks.
class UILifeTimer final : public engine::Component {
  public:
    void UIShowUnlimitedLife();
    void UIShowTimeCounter();
    void UIShowMaxLife();

    static const base::MemberTable& Members();

  private:
    void Show(bool hasCount, bool isUnlimited);

    engine::Ref<engine::Text> textLifeCount_, textTime_;
    engine::Ref<engine::Object> addLifeButtonObject_, unlimitedIcon_;
};

// Tries the countdowns.
class TimeTest final : public engine::Component {
  public:
    void timeCallBack1(int seconds);
    void timeCallBack2(int seconds);

    static const base::MemberTable& Members();
    void OnStart() override;

  private:
    engine::Ref<engine::Text> text1_, text2_;
    std::string timeStringBuilder_;
};

}  // namespace Legacy
