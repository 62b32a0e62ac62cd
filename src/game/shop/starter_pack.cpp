/*
 * Starts a sale that runs for a limited time, and shows the time left on a button and in a popup.
 * The button's Refresh runs on every tick and after purchases; at the right level it starts a
 * coroutine that waits for a quiet moment, stores the end time and opens the popup. That stored
 * end time is what the button and the popup share: both count down to it.
 */
#include "game/shop/starter_pack.h"

#include <algorithm>
#include <cmath>

#include "engine/core/scene.h"
#include "engine/ui/members.h"
#include "engine/ui/view.h"
#include "game/board/messages.h"
#include "game/data/save/shop_local.h"
#include "game/data/save/user_data.h"
#include "game/shop/first_view_manager.h"
#include "game/ui/misc/click_sound.h"
#include "game/ui/quiet_moments.h"
#include "game/ui/view/ui_view_name.h"
#include "game/util/game_time.h"
#include "game/util/time_util.h"

namespace QX {

// Purchase count and end time are saved under this key, so another key would make the pack look
// new to players who had it.
static const std::string PackKey = "StarterPack_0";

// Rounds down and never goes below zero. 59.9 seconds left show as 59 seconds; 150.7 become 150,
// and then 2 whole minutes.
static std::string TimeLeft(const UserData& user) {
    const double left = (user.Shop->GetEndTime(PackKey) - GameUtils::GetGameTime()).TotalSeconds();
    const auto seconds = static_cast<float>(std::max(0.0, std::floor(left)));
    return seconds < 60 ? GameUtils::GetDuration_Sec(seconds)
                        : GameUtils::GetTwoDuration_Min(std::floor(seconds / 60));
}

// --- The popups -----------------------------------------------------------------------------------------

void UIViewStarterPack::InitializeView() {
    // Set once by hand, so that the popup does not open with an old text until the next tick.
    textRemainTime_->SetText(TimeLeft(Player()));
    countdown_ = TimeUtil::IntervalRemainTime().Subscribe([this](base::Unit) { ShowRemainTime(); });
}
void UIViewStarterPack::OnStartHide() {
    UIViewShopItemPopup::OnStartHide();
    // Ends with the start of hiding; a later tick could otherwise call Hide again while the popup
    // is closing.
    countdown_.End();
}
void UIViewStarterPack::ShowRemainTime() {
    if (!StarterPack::IsOnSale(Player())) return Hide();
    textRemainTime_->SetText(TimeLeft(Player()));
}
void UIViewStarterPack::Members(base::MembersOf<UIViewStarterPack>& list) {
    list.Add("TextRemainTime", &UIViewStarterPack::textRemainTime_).Inherit<UIViewShopItemPopup>();
}
ENGINE_COMPONENT(UIViewStarterPack)

void UIViewBoosterPack::InitializeView() {
    auto& views = Player().FirstViewTime;
    // Written only while the key is missing, so later openings keep the first time.
    if (!views.ContainsKey("BoosterPack")) views.Set("BoosterPack", GameUtils::GetGameTime());
}
ENGINE_COMPONENT(UIViewBoosterPack)

// --- ButtonStarterPack ----------------------------------------------------------------------------------

void ButtonStarterPack::Construct(base::Container& scene) {
    userData_ = &scene.Resolve<UserData>();
    // Refresh compares with this value, so the button is switched only when the sale begins or
    // ends from here on.
    wasOnSale_ = StarterPack::IsOnSale(*userData_);
    Subscriptions() += OnClickSoundAsObservable(GetObject().Need<engine::Button>()).Subscribe([](base::Unit) {
        engine::UIView::ShowByName(UIViewName::StarterPack);
    });
    Subscriptions() += TimeUtil::IntervalRemainTime().Subscribe([this](base::Unit) { Refresh(); });
    // Waits a frame, so that Refresh looks once the handling of the purchase in the current frame
    // is over.
    Subscriptions() += base::Receive<PurchaseSucceed>().DelayFrame().Subscribe(
        [this](const PurchaseSucceed&) { Refresh(); });
}

void ButtonStarterPack::Refresh() {
    constexpr int StartLevel = 4;
    // An end time stays stored after the sale has run out, so a pack that expired unbought is not
    // new again.
    const bool isNew = userData_->Shop->GetPurchaseCount(PackKey) == 0 &&
                       userData_->Shop->GetEndTime(PackKey) == base::DateTime();
    // The flag is tested last, so it is set only when the other conditions hold. Without it each
    // tick during the wait would start another coroutine. The level must be exactly 4 at that
    // moment.
    if (isNew && userData_->Level.Value() == StartLevel && !std::exchange(isStarting_, true))
        base::Start(GetLife(), CheckOpenStarterPack());
    const bool isOnSale = StarterPack::IsOnSale(*userData_);
    if (std::exchange(wasOnSale_, isOnSale) != isOnSale) GetObject().SetActive(isOnSale);
    if (textTimer_ && isOnSale) textTimer_->SetText(TimeLeft(*userData_));
}

// The days count from the quiet moment, not from reaching the level. Nothing is stored before it,
// so the pack still counts as new if the wait is cut short.
base::Task<> ButtonStarterPack::CheckOpenStarterPack() {
    const auto& quiet = GetScene().Container().Resolve<QuietMoments>();
    co_await base::Delay(1);
    co_await base::Until([&quiet] { return quiet.IsNow(); });
    const Shop_BaseRow* const period = GameTables::Get<Shop_BaseRow>("StarterPack_Period");
    // With 3 in the row the sale ends three days from now. Without a row it ends at once, yet the
    // stored time still keeps the pack from starting again.
    userData_->Shop->SetEndTime(
        PackKey, GameUtils::GetGameTime() + base::TimeSpan::FromDays(period ? period->Var_3 : 0));
    // Cleared after the end time is stored: the Refresh below then no longer finds the pack new
    // and does not start a second round.
    isStarting_ = false;
    Refresh();
    if (StarterPack::IsOnSale(*userData_)) engine::UIView::ShowByName(UIViewName::StarterPack);
}

void ButtonStarterPack::Members(base::MembersOf<ButtonStarterPack>& list) {
    list.Add("TextTimer", &ButtonStarterPack::textTimer_);
}
ENGINE_COMPONENT(ButtonStarterPack)

}  // namespace QX
