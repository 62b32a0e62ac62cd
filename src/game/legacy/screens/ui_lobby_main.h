#pragma once

#include <functional>
#include <queue>
#include <vector>

#include "engine/core/template.h"
#include "engine/tween/tween.h"
#include "engine/ui/button.h"
#include "game/legacy/screens/ui_top_ui_group_info.h"

namespace Legacy {

class LobbyScene final : public engine::Component {};

// The lobby: a bar at the bottom, a column of buttons at the side and the bar at the top, which slide in and
// out.
class UILobbyMain final : public engine::Component {
  public:
    static constexpr float MoveSize = 180, TweenDuration = 0.5f;

    static UILobbyMain* Instance() { return instance_.Get(); }  // the one made last
    static void UpdateTopUIInfo() {}
    static void UpdateCashInfo() {}
    static void PlayJewelObtainEffect(int amount);

    void HideObjects();
    void ShowObjects(bool isFirstInLobby = false);
    void DisableColliders();
    void EnableColliders();
    void OnCompleteHideTween() { DisableColliders(); }
    void OnCompleteSwhoTween() { EnableColliders(); }
    void ControlRandomLevelStartButton();
    void ShowCoinEffect();
    bool CheckAndShowCoinEffect() { return false; }
    base::Task<> CoCoinCollectEffect(int earnedCoins);
    void TopUISortingOrder_UpFront();
    void TopUISortingOrder_Restore();
    void UpdateUIInfo() {}
    void OnShowBluePrint();

    static void Members(base::MembersOf<UILobbyMain>& list);
    void OnCreated() override;

  private:
    void PlayJewelObtainEffectInternal(int amount);
    void Slide(float bottomHeight, float columnX, void (UILobbyMain::*completed)());

    static inline engine::Ref<UILobbyMain> instance_;
    engine::Tween inSequence_;
    engine::Ref<engine::Object> bottomObjects_;
    std::vector<engine::Ref<engine::Button>> buttons_;
    engine::Ref<UITopUIGroupInfo> topUIGroupInfo_;
    engine::Ref<engine::Object> lobbyContentsButtons_;
    engine::Ref<engine::Button> btnMaxLevel_;
    const engine::Template* coinEffect_ = nullptr;
    int collectedCoins_ = 0;  // since the lobby opened
};

class UILobbyStartButton final : public engine::Component {
  public:
    void ShowStartButtonArrow() { SwitchArrow(true); }
    void HideStartButtonArrow() { SwitchArrow(false); }

    static void Members(base::MembersOf<UILobbyStartButton>& list);
    void OnStart() override { ShowStartButtonArrow(); }

  private:
    void SwitchArrow(bool on) {
        if (fxArrow_) fxArrow_->SetActive(on);
    }
    engine::Ref<engine::Object> fxArrow_;
};

// Offers a reward for an advertisement. The earlier game has none to show: it says so at once.
class UILobbyBtnAdReward final : public engine::Component {
  public:
    void OnClick();
    void RewardADResult(bool adResult);
    void ShakeButton();
    void CheckAdLimit() {}

    void OnCreated() override;

  private:
    bool isClicked_ = false, isShakeBuilt_ = false;
    engine::Tween shakeSequence_;
};

// Runs what the lobby has to say when it opens, one after another: each action calls Next when it is done.
class InitialPopUpSequenceController final : public engine::Component {
  public:
    void RegisterAction(std::function<void()> action) { actionQueue_.push(std::move(action)); }
    void CheckStart(std::function<void()> onComplete);
    void Next();
    void Complete();

  private:
    std::queue<std::function<void()>> actionQueue_;
    std::function<void()> onComplete_;
};

}  // namespace Legacy
