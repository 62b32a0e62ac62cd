/*
 * Handles the lobby's reward button and the queue of opening actions. The queue is a chain:
 * CheckStart keeps a final callback and takes the first action, an action has to call Next to let
 * the following one run, and an empty queue ends in the callback.
 */
#include "engine/ui/members.h"
#include "game/legacy/framework/localization_text.h"
#include "game/legacy/framework/popup_manager.h"
#include "game/legacy/screens/global_functions.h"
#include "game/legacy/screens/lobby_effects.h"
#include "game/legacy/screens/ui_lobby_main.h"
#include "game/util/debug.h"

namespace Legacy {

void UILobbyStartButton::Members(base::MembersOf<UILobbyStartButton>& list) {
    list.Add("FxArrow", &UILobbyStartButton::fxArrow_);
}

void UILobbyBtnAdReward::OnCreated() {
    auto& button = GetObject().Need<engine::Button>();
    Subscriptions() += button.Clicks().Subscribe([this](base::Unit) { OnClick(); });
}

void UILobbyBtnAdReward::OnClick() {
    // Further clicks are dropped until the first is settled; both ways out clear the flag again.
    if (std::exchange(isClicked_, true)) return;
    if (!GlobalFunctions::IsOffline()) return RewardADResult(false);
    isClicked_ = false;
    LobbyEffects::ShowConnectionLost(LobbyEffects::When::Now);
}

void UILobbyBtnAdReward::RewardADResult(bool adResult) {
    isClicked_ = false;
    if (adResult) return;
    QX::Debug::LogError("광고 보상 획득 실패");
    ShowErrorPopup(LocalizationText::GetText("Earlier_NoGift"));
}

void UILobbyBtnAdReward::ShakeButton() {
    // Built on first use and only restarted later. It lasts 0.6 + 10 + 0.6 = 11.2 seconds.
    if (std::exchange(isShakeBuilt_, true)) return shakeSequence_.Restart();
    shakeSequence_ = engine::Tween::Sequence();
    LobbyEffects::AppendShake(shakeSequence_, GetObject(), 0);
    LobbyEffects::AppendHold(shakeSequence_, GetObject(), 0, 10);
    LobbyEffects::AppendShake(shakeSequence_, GetObject(), 0);
}

void InitialPopUpSequenceController::CheckStart(std::function<void()> onComplete) {
    onComplete_ = std::move(onComplete);
    Next();
}

void InitialPopUpSequenceController::Next() {
    if (actionQueue_.empty()) return Complete();
    // Taken off the queue before it runs, since it may call Next at once.
    const auto action = std::move(actionQueue_.front());
    actionQueue_.pop();
    action();
}

void InitialPopUpSequenceController::Complete() {
    // Emptied first, so that another Next on the empty queue does not call it again.
    if (const auto action = std::exchange(onComplete_, {})) action();
}

ENGINE_COMPONENT(UILobbyStartButton)
ENGINE_COMPONENT(UILobbyBtnAdReward)
ENGINE_COMPONENT(InitialPopUpSequenceController)

}  // namespace Legacy
