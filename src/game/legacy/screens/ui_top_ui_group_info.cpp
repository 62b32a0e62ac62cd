/*
 * Wires the bar's buttons, lifts the bar in front of popups and plays its coin and jewel effects.
 * TopUI_UpFront and TopUI_Restore belong in pairs: both go to the lobby's main screen if there is
 * one, otherwise to the bar created last. Lifting records the canvas order and which optional
 * parts were on show, and restoring reads these fields back. The jewel counter runs on a total
 * kept here.
 */
#include "game/legacy/screens/ui_top_ui_group_info.h"

#include <algorithm>

#include "engine/ui/members.h"
#include "game/legacy/framework/popup_library.h"
#include "game/legacy/framework/popup_manager.h"
#include "game/legacy/presentation/number_auto_count_effect.h"
#include "game/legacy/screens/app_events.h"
#include "game/legacy/screens/global_functions.h"
#include "game/legacy/screens/lobby_effects.h"
#include "game/legacy/screens/ui_lobby_main.h"

namespace Legacy {

void UITopUIGroupInfo::Members(base::MembersOf<UITopUIGroupInfo>& list) {
    list.Add("HeartCount", &UITopUIGroupInfo::heartCount_)
        .Add("LifeTimer", &UITopUIGroupInfo::lifeTimer_)
        .Add("CoinCount", &UITopUIGroupInfo::coinCount_)
        .Add("CoinIcon", &UITopUIGroupInfo::coinIcon_)
        .Add("BtnCapture", &UITopUIGroupInfo::btnCapture_)
        .Add("CashCount", &UITopUIGroupInfo::cashCount_)
        .Add("CashIcon", &UITopUIGroupInfo::cashIcon_)
        .Add("OptionButton", &UITopUIGroupInfo::optionButton_)
        .Add("CoinShopButton", &UITopUIGroupInfo::coinShopButton_)
        .Add("Buttons", &UITopUIGroupInfo::buttons_)
        .Add("OptionalParts", &UITopUIGroupInfo::goOptionButton_)
        .Add("TopObjects", &UITopUIGroupInfo::topObjects_)
        .Add("JewelEffect", &UITopUIGroupInfo::jewelEffect_);
}

void UITopUIGroupInfo::OnCreated() {
    instance_ = this;
    const auto bind = [this](const engine::Ref<engine::Button>& button, void (UITopUIGroupInfo::*action)()) {
        if (button)
            Subscriptions() += button->Clicks().Subscribe([this, action](base::Unit) { (this->*action)(); });
    };
    bind(optionButton_, &UITopUIGroupInfo::OnOptionButton);
    bind(coinShopButton_, &UITopUIGroupInfo::OnOpenCoinShop);
    bind(btnCapture_, &UITopUIGroupInfo::OnScreenShot);
}

void UITopUIGroupInfo::SlideTo(float height) {
    engine::MoveYTo(*topObjects_, height, TweenDuration);
}

// ---- Before a popup

void UITopUIGroupInfo::TopUI_UpFront() {
    if (UILobbyMain* const lobby = UILobbyMain::Instance()) return lobby->TopUISortingOrder_UpFront();
    if (!instance_) return;
    // TopUI_Restore leaves the bar slid away at height 180, so it has to slide back to 0 here.
    instance_->ShowObjects();
    instance_->TopUISortingOrder_UpFront();
}

void UITopUIGroupInfo::TopUI_Restore() {
    if (UILobbyMain* const lobby = UILobbyMain::Instance()) return lobby->TopUISortingOrder_Restore();
    if (!instance_) return;
    instance_->HideObjects();
    instance_->TopUISortingOrder_Restore();
}

void UITopUIGroupInfo::TopUISortingOrder_UpFront() {
    constexpr int lift = 100;
    // The canvas and its own order are read only at the first lift. A second lift without a
    // restore therefore sets the same value again: with an order of 5 both give 105, not 205.
    if (!topUICanvas_) {
        topUICanvas_ = topObjects_->GetInParents<engine::Canvas>();
        defaultSortingOrder_ = topUICanvas_->SortOrder();
    }
    topUICanvas_->SetSortOrder(defaultSortingOrder_ + lift);
    ShowOnlyMainInfo(true);
}

void UITopUIGroupInfo::TopUISortingOrder_Restore() {
    if (topUICanvas_) topUICanvas_->SetSortOrder(defaultSortingOrder_);
    ShowOnlyMainInfo(false);
}

void UITopUIGroupInfo::ShowOnlyMainInfo(bool set) {
    for (const auto& button : buttons_)
        if (button) button->SetInteractable(!set);
    // A second lift would record as off the parts that the first one hid, and a restore without a
    // lift would index an empty formerState_.
    if (isLifted_ == set) return;  // what was on show is known already, or was never recorded
    isLifted_ = set;
    if (set) formerState_.clear();
    for (std::size_t i = 0; i < goOptionButton_.size(); ++i) {
        engine::Object* const part = goOptionButton_[i].Get();
        // A missing part is recorded as false, so that index i means the same part in both lists.
        // Parts that are on, off and missing give true, false, false, and the restore switches on
        // only the first.
        if (set) formerState_.push_back(part && part->ActiveSelf());
        if (part) part->SetActive(!set && formerState_[i]);
    }
    if (!set) formerState_.clear();
}

// ---- Effects

void UITopUIGroupInfo::PlayCoinObtainCountEffect(int previousCoins, int totalCoins) {
    coinCount_->SetText(std::to_string(previousCoins));
    coinCount_->GetObject().Need<NumberAutoCountEffect>().Play(previousCoins, totalCoins, TweenDuration);
}

void UITopUIGroupInfo::PlayJewelObtainEffect(int amount) {
    if (amount > 0) base::Start(GetLife(), CoJewelCollectEffect(amount));
}

base::Task<> UITopUIGroupInfo::CoJewelCollectEffect(int amount) {
    constexpr int mostThings = 10;
    co_await base::Delay(1);
    // At most ten things fly, so 25 jewels send 10. The counter starts only once the flight has
    // ended.
    co_await LobbyEffects::FlyTo(jewelEffect_, std::min(amount, mostThings), GetObject(),
                                 cashIcon_->GetTransform().WorldRect().Center());
    // The total grows after the flight, so later collections continue from it: 3 and then 5 jewels
    // count from 0 to 3 and from 3 to 8.
    const int before = std::exchange(collectedJewels_, collectedJewels_ + amount);
    cashCount_->GetObject().Need<NumberAutoCountEffect>().Play(before, collectedJewels_, TweenDuration);
}

void UITopUIGroupInfo::ShakeCoinButton() {
    // Built at the first call and replayed afterwards. The icon's x is read only while building,
    // so a replay shakes around that same place.
    if (std::exchange(isShakeBuilt_, true)) return shakeSequence_.Restart();
    const float x = coinIcon_->GetTransform().Position().x;
    shakeSequence_ = engine::Tween::Sequence();
    LobbyEffects::AppendHold(shakeSequence_, *coinIcon_, x, 1);
    LobbyEffects::AppendShake(shakeSequence_, *coinIcon_, x);
    LobbyEffects::AppendHold(shakeSequence_, *coinIcon_, x, 10);
    LobbyEffects::AppendShake(shakeSequence_, *coinIcon_, x);
}

// ---- Buttons

void UITopUIGroupInfo::OnOptionButton() {
    AppEventManagerCorvale::AppEvent_BUTTON_CLICKED(Enum_AppEvent_ButtonType::Option);
    ShowPopup(&PopupLibrary::OptionPopup, {.AfterActive = true});
}

void UITopUIGroupInfo::OnOpenCoinShop() {
    AppEventManagerCorvale::AppEvent_BUTTON_CLICKED(Enum_AppEvent_ButtonType::Jewel);
    // The click is reported before this check, so it counts offline too, where the shop does not
    // open.
    if (GlobalFunctions::IsOffline())
        return LobbyEffects::ShowConnectionLost(LobbyEffects::When::AfterActive);
    ShowPopup(&PopupLibrary::CoinShopPopup, {.AfterActive = true});
}

ENGINE_COMPONENT(UITopUIGroupInfo)

}  // namespace Legacy
