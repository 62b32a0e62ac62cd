/*
 * Handles the buttons that lead to the shop and to the energy popups, and the red dot on the shop
 * button. A click jumps to a tab if the shop is already open; otherwise it closes the other views,
 * reports the click and opens the shop or popup. The dot depends on the time of the shop's next
 * change, which is kept in the player's save as RedDotTime, and on whether the daily gift can
 * still be had. CheckRedDot works that time out anew whenever the shop closes, and watches the
 * clock while the dot is off.
 */
#include "game/shop/shop_buttons.h"

#include <algorithm>

#include "engine/ui/members.h"
#include "engine/ui/view.h"
#include "game/board/messages.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/shop_local.h"
#include "game/data/save/user_data.h"
#include "game/reports/app_event_manager.h"
#include "game/shop/shop_manager.h"
#include "game/shop/ui_view_shop.h"
#include "game/ui/misc/click_sound.h"
#include "game/ui/screen_transition.h"
#include "game/ui/ui_view_manager.h"
#include "game/ui/view/ui_view_name.h"
#include "game/util/game_time.h"
#include "game/util/loc_format.h"
#include "game/util/time_util.h"
#include "game/util/toast_helper.h"

namespace QX {

static constexpr float JumpSeconds = 0.5f;
static const char* const DailyGift = "DailyDeals_0";

static bool IsInLobby() {
    return ScreenTransition::ScreenState() == ScreenState::Lobby;
}

// --- ButtonShop -----------------------------------------------------------------------------------------

void ButtonShop::Construct(base::Container& scene) {
    userData_ = &scene.Resolve<UserData>();
    possible_ = &scene.Resolve<IContentPossible>();
    fund_ = &scene.Resolve<FundManager>();
    views_ = &scene.Resolve<UIViewManager>();
    Subscriptions() +=
        OnClickSoundAsObservable(GetObject().Need<engine::Button>()).Subscribe([this](base::Unit) {
            OnClick();
        });
    // Buttons without a dot only lead to their tab; they neither follow the shop's closing nor
    // touch RedDotTime.
    if (!redDot_) return;
    Subscriptions() += base::Receive<UIViewPop>().Subscribe([this](const UIViewPop& pop) {
        if (pop.UIView->ViewName() == UIViewName::Shop) CheckRedDot();
    });
    InitRedDot();
}

bool ButtonShop::CantEnable() const {
    return !possible_->PossibleShopSale();
}

// Compares with the time saved earlier. If that change has come since, the dot is lit at once
// without CheckRedDot, which would overwrite the saved time with a later one and lose the news.
// The dot then stays until the shop is closed. MaxValue means that no change was awaited.
void ButtonShop::InitRedDot() {
    const base::DateTime change = userData_->Shop->RedDotTime;
    const bool isNew = change != base::DateTime::MaxValue() && change < GameUtils::GetGameTime();
    if (!isNew && DataShop::GetPurchasableCount(*userData_, DailyGift) == 0) return CheckRedDot();
    redDot_->SetActive(true);
}

// Takes the earliest end among the repeating chains, the boards and the daily deals, but nothing
// later than start. With a start of 18:00, a chain due at 15:00 and deals ending at 20:00 the
// result is 15:00; with nothing earlier, start comes back unchanged.
base::DateTime ButtonShop::GetLatestUpdateTime(base::DateTime start) const {
    const ShopLocal& shop = *userData_->Shop;
    for (const auto& [tab, chain] : shop.RepeatItems) start = std::min(start, chain.CoolTime);
    const bool isEvent =
        userData_->EventDataLocal->IsProgress();  // else its board's offers are over for good
    for (const auto& [ident, board] : shop.Board)
        if (isEvent || !EnumExtensions::IsEventBoard(ident)) start = std::min(start, board.End);
    if (const auto* deals = shop.ShopItems.Find("DailyDeals")) start = std::min(start, deals->End);
    return start;
}

void ButtonShop::CheckRedDot() {
    // Ends the watch of an earlier call, so that no more than one is running.
    check_.End();
    const base::DateTime next = GetLatestUpdateTime(base::DateTime::MaxValue());
    // Saved for InitRedDot, which compares it with the clock when the button is next constructed.
    userData_->Shop->RedDotTime = next;
    // Quiet needs all three: a known next change, one that has not passed, and no daily gift left
    // to take. If no change is known at all, the dot is lit.
    const bool isQuiet = next != base::DateTime::MaxValue() && GameUtils::GetGameTime() <= next &&
                         DataShop::GetPurchasableCount(*userData_, DailyGift) == 0;
    redDot_->SetActive(!isQuiet);
    if (!isQuiet) return;
    // By the clock: the device may sleep until then.
    check_ = TimeUtil::IntervalRemainTime().Subscribe([this, next](base::Unit) {
        // Strictly later, to match the <= above: at exactly next the shop still counts as
        // unchanged, and checking then would only start the same watch again.
        if (GameUtils::GetGameTime() > next) CheckRedDot();
    });
}

void ButtonShop::OnClick() const {
    if (!possible_->PossibleShopSale())
        return ToastHelper::Refuse(GameUtils::LocFormat("Toast_text_shoplater"));
    if (!UIView_Shop::Instance) return;
    // With the shop already open nothing is hidden and only the tab changes. The button with the
    // dot reports no click in this case.
    if (UIViewManager::CheckView(UIViewName::Shop)) {
        if (!redDot_) SendShopAppEvent();
        return UIView_Shop::Instance->JumpToData(tabType_, JumpSeconds);
    }
    // Must come before Show, or the shop would be hidden with the rest.
    views_->HideAll();
    if (redDot_)
        AppEventManager::LogEvent_Ingame_ButtonClicked(IngameButtonCategory::Shop);
    else
        SendShopAppEvent();
    UIView_Shop::Instance->Show(tabType_, fund_->ShopFromLiveBoard());
}

// Only the Coins and Diamonds tabs have a category of their own; a button for any other tab
// reports nothing.
void ButtonShop::SendShopAppEvent() const {
    const bool isCoins = tabType_ == "Coins";
    if (!isCoins && tabType_ != "Diamonds") return;
    if (IsInLobby())
        AppEventManager::LogEvent_Lobby_ButtonClicked(isCoins ? LobbyButtonCategory::Coin
                                                              : LobbyButtonCategory::Jewel);
    else
        AppEventManager::LogEvent_Ingame_ButtonClicked(isCoins ? IngameButtonCategory::Coin
                                                               : IngameButtonCategory::Jewel);
}

void ButtonShop::Members(base::MembersOf<ButtonShop>& list) {
    list.Add("RedDot", &ButtonShop::redDot_).Add("Tab", &ButtonShop::tabType_);
}
ENGINE_COMPONENT(ButtonShop)

// --- ButtonBuyEnergy ------------------------------------------------------------------------------------

void ButtonBuyEnergy::Construct(base::Container& scene) {
    views_ = &scene.Resolve<UIViewManager>();
}

void ButtonBuyEnergy::OnStart() {
    Subscriptions() +=
        OnClickSoundAsObservable(GetObject().Need<engine::Button>()).Subscribe([this](base::Unit) {
            OnClick();
        });
}

// An open shop is scrolled to its Energy tab instead of being covered by the popup. If the popup
// is open already the click does nothing, so it is neither closed and reopened nor reported twice.
void ButtonBuyEnergy::OnClick() const {
    if (UIViewManager::CheckView(UIViewName::Shop) && UIView_Shop::Instance)
        return UIView_Shop::Instance->JumpToData("Energy", JumpSeconds);
    if (UIViewManager::CheckView(UIViewName::BuyEnergy)) return;
    if (IsInLobby())
        AppEventManager::LogEvent_Lobby_ButtonClicked(LobbyButtonCategory::Energy);
    else
        AppEventManager::LogEvent_Ingame_ButtonClicked(IngameButtonCategory::Energy);
    views_->HideAll();
    engine::UIView::ShowByName(UIViewName::BuyEnergy);
}
ENGINE_COMPONENT(ButtonBuyEnergy)

// --- ButtonBuyEventBoard --------------------------------------------------------------------------------

void ButtonBuyEventBoard::Construct(base::Container& scene) {
    // The subscription has to go on while the button is inactive, since it is also what brings the
    // button back when the player returns to an event board.
    Subscriptions() += scene.Resolve<MergeBoardManager>().BoardIdent().Subscribe(
        [this](MergeBoardIdent board) { GetObject().SetActive(EnumExtensions::IsEventBoard(board)); });
    Subscriptions() += OnClickSoundAsObservable(GetObject().Need<engine::Button>()).Subscribe([](base::Unit) {
        engine::UIView::ShowByName("BuyEventBoard");
    });
}
ENGINE_COMPONENT(ButtonBuyEventBoard)

}  // namespace QX
