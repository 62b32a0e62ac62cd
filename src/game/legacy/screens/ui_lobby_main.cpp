/*
 * Slides the lobby's bars and buttons in and out, and passes coin and jewel effects on to the top
 * bar. HideObjects and ShowObjects both go through Slide, which switches the buttons when the
 * movement ends, not when it starts. The top bar is looked up once, in OnCreated, and may be
 * missing, so each use checks for it. The static jewel effect also works without a lobby, by
 * turning to the top bar's own instance.
 */
#include "game/legacy/screens/ui_lobby_main.h"

#include "engine/core/app.h"
#include "engine/ui/members.h"
#include "game/legacy/screens/app_events.h"
#include "game/legacy/screens/lobby_effects.h"

namespace Legacy {

void UILobbyMain::Members(base::MembersOf<UILobbyMain>& list) {
    list.Add("BottomObjects", &UILobbyMain::bottomObjects_)
        .Add("Buttons", &UILobbyMain::buttons_)
        .Add("LobbyContentsButtons", &UILobbyMain::lobbyContentsButtons_)
        .Add("BtnMaxLevel", &UILobbyMain::btnMaxLevel_)
        .Add("CoinEffect", &UILobbyMain::coinEffect_);
}

void UILobbyMain::OnCreated() {
    instance_ = this;
    topUIGroupInfo_ = GetScene().FindActive<UITopUIGroupInfo>();
    // The scale belongs to the app and not to the scene, so a value set earlier would carry over
    // into the lobby.
    GetScene().GetApp().SetTimeScale(1);
}

void UILobbyMain::Slide(float bottomHeight, float columnX, void (UILobbyMain::*completed)()) {
    inSequence_.Kill();  // a slide the other way would still switch the buttons at its end
    inSequence_ = engine::Tween::Sequence();
    inSequence_.Insert(0, engine::MoveYTo(*bottomObjects_, bottomHeight, TweenDuration))
        .OnComplete([this, completed] { (this->*completed)(); });
    if (lobbyContentsButtons_) engine::MoveXTo(*lobbyContentsButtons_, columnX, TweenDuration);
}

void UILobbyMain::HideObjects() {
    // ShowObjects undoes this with 0 and -75, the resting places; a change to the layout has to be
    // made there too.
    Slide(-240, 400, &UILobbyMain::OnCompleteHideTween);
    if (topUIGroupInfo_) topUIGroupInfo_->HideObjects();
}

void UILobbyMain::ShowObjects(bool) {
    Slide(0, -75, &UILobbyMain::OnCompleteSwhoTween);
    ShowCoinEffect();
    ControlRandomLevelStartButton();
}

void UILobbyMain::DisableColliders() {
    for (const auto& button : buttons_)
        if (button) button->SetInteractable(false);
}
void UILobbyMain::EnableColliders() {
    for (const auto& button : buttons_)
        if (button) button->SetInteractable(true);
}

void UILobbyMain::ControlRandomLevelStartButton() {
    // Only hides the button, so each ShowObjects takes it away again if something has turned it
    // on.
    if (btnMaxLevel_) btnMaxLevel_->GetObject().SetActive(false);
}

void UILobbyMain::ShowCoinEffect() {
    if (topUIGroupInfo_) topUIGroupInfo_->ShowObjects();
}

base::Task<> UILobbyMain::CoCoinCollectEffect(int earnedCoins) {
    constexpr int coinsInOne = 500;
    co_await base::Delay(1);
    const engine::Object* const target = GetScene().FindActive("CoinCollectEffectTarget");
    if (!target) co_return;
    // Whole division, so one coin is asked for per full 500: 1750 earned makes 3, and 499 makes
    // none, though the count below still rises by the full amount.
    co_await LobbyEffects::FlyTo(coinEffect_, earnedCoins / coinsInOne, GetObject(),
                                 target->GetTransform().WorldRect().Center());
    // The total is read after the flight, so an effect that finished in the meantime is included.
    // With 300 collected and 200 earned, the count runs from 300 to 500.
    const int before = std::exchange(collectedCoins_, collectedCoins_ + earnedCoins);
    if (topUIGroupInfo_) topUIGroupInfo_->PlayCoinObtainCountEffect(before, collectedCoins_);
}

void UILobbyMain::TopUISortingOrder_UpFront() {
    // The buttons stay off while the top bar is in front, until TopUISortingOrder_Restore or the
    // end of a ShowObjects slide turns them on.
    DisableColliders();
    if (topUIGroupInfo_) topUIGroupInfo_->TopUISortingOrder_UpFront();
}
void UILobbyMain::TopUISortingOrder_Restore() {
    EnableColliders();
    if (topUIGroupInfo_) topUIGroupInfo_->TopUISortingOrder_Restore();
}

void UILobbyMain::OnShowBluePrint() {
    AppEventManagerCorvale::AppEvent_BUTTON_CLICKED(Enum_AppEvent_ButtonType::BluePrint);
}

void UILobbyMain::PlayJewelObtainEffect(int amount) {
    if (instance_)
        instance_->PlayJewelObtainEffectInternal(amount);
    else if (UITopUIGroupInfo::Instance())
        UITopUIGroupInfo::Instance()->PlayJewelObtainEffect(amount);
}
void UILobbyMain::PlayJewelObtainEffectInternal(int amount) {
    if (topUIGroupInfo_) topUIGroupInfo_->PlayJewelObtainEffect(amount);
}

ENGINE_COMPONENT(LobbyScene)
ENGINE_COMPONENT(UILobbyMain)

}  // namespace Legacy
