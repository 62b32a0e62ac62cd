/*
 * Earns and spends coins, diamonds and event coins, whose balances lie in the user data. Spending
 * coins or diamonds follows one path: check the balance, take the price, end the click series,
 * tell the counter, report the spending. When the check fails nothing is taken, and
 * DialogNotEnoughResource shows a toast and leads to the shop. Event coins take a shorter way,
 * without counter message, analytics or shop.
 */
#include "game/data/economy/fund_manager.h"

#include "engine/ui/input_system.h"
#include "game/data/economy/counter_messages.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/user_data.h"
#include "game/util/loc_format.h"
#include "game/util/toast_helper.h"

namespace QX {

FundManager::FundManager(UserData& userData, IEconomyScreen& screen, IEconomyEvents& events)
    : userData_(userData), screen_(screen), events_(events) {
    Instance = this;
}
FundManager::~FundManager() {
    // Leaves Instance alone when a later wallet has taken it over.
    if (Instance == this) Instance = nullptr;
}

const ObscuredIntReactiveProperty& FundManager::Gold() const {
    return userData_.Gold;
}
const ObscuredIntReactiveProperty& FundManager::Jewel() const {
    return userData_.Jewel;
}
const ObscuredIntReactiveProperty& FundManager::EventCoin() const {
    return userData_.EventCoin;
}

void FundManager::AddGold(int value, CoinEarnedBy earnedBy) {
    Add(userData_.Gold, value);
    events_.LogEvent_Currency_CoinEarned(value, earnedBy);
}
void FundManager::AddJewel(int value, JewelEarnedBy earnedBy) {
    Add(userData_.Jewel, value);
    events_.LogEvent_Currency_JewelEarned(value, earnedBy);
}
void FundManager::AddEventCoin(int value) {
    Add(userData_.EventCoin, value);
    // Counts what was acquired: UseEventCoin leaves it alone, so it does not fall with spending.
    Increase(userData_.EventDataLocal->AppEventData.EventCoinAcquired, value);
}

bool FundManager::EnoughGold(int value) const {
    return userData_.Gold.Value() >= value;
}
bool FundManager::EnoughJewel(int value) const {
    return userData_.Jewel.Value() >= value;
}
bool FundManager::EnoughEventCoin(int value) const {
    return userData_.EventCoin.Value() >= value;
}

// A double click pays once, whatever button it hits.
static void EndClicks() {
    if (engine::InputSystem* const input = engine::InputSystem::Instance()) input->EndSeries();
}

bool FundManager::UseGold(int value, CoinSpent coinSpent) {
    if (!EnoughGold(value)) {
        DialogNotEnoughResource("Coins", value);
        return false;
    }
    Add(userData_.Gold, -std::int64_t{value});
    // Reached only after a payment: a refused click has returned above and does not end the series
    // here.
    EndClicks();
    Invalidate::Publish(Invalidate::TargetType::Gold);
    events_.LogEvent_Currency_CoinSpent(value, coinSpent);
    events_.LogEvent_CURRENCY_USED_AFTER_PURCHASE(coinSpent, value);
    return true;
}

bool FundManager::UseJewel(int value, JewelSpent spent, std::optional<SkippedTime> skipped) {
    if (!EnoughJewel(value)) {
        DialogNotEnoughResource("Diamonds", value);
        return false;
    }
    Add(userData_.Jewel, -std::int64_t{value});
    EndClicks();
    Invalidate::Publish(Invalidate::TargetType::Jewel);
    // A caller may pass the skipped time with any reason, but it is reported only for Time_Skip.
    if (spent != JewelSpent::Time_Skip) skipped.reset();
    events_.LogEvent_Currency_JewelSpent(value, spent, skipped);
    events_.LogEvent_CURRENCY_USED_AFTER_PURCHASE(spent, value);
    return true;
}

bool FundManager::UseEventCoin(int value) {
    if (!EnoughEventCoin(value)) return false;
    Add(userData_.EventCoin, -std::int64_t{value});
    return true;
}

void FundManager::DialogNotEnoughResource(std::string_view resource, int price) {
    constexpr float JumpSeconds = 0.5F;
    const bool isCoins = resource == "Coins";
    // With a price of 500 and a balance of 120 the toast names 380. Any resource other than
    // "Coins" is reckoned in diamonds.
    const int missing = price - (isCoins ? userData_.Gold : userData_.Jewel).Value();
    ToastHelper::Refuse(
        GameUtils::LocFormat(isCoins ? "Toast_NotEnoughCoins" : "Toast_NotEnoughDiamonds", {missing}));
    // A shop that is already open only moves to the tab; if it is closed, or no tab is named,
    // ShowShop is asked instead.
    if (screen_.CheckView("Shop") && !resource.empty())
        screen_.JumpShopTo(resource, JumpSeconds);
    else
        screen_.ShowShop(resource, ShopFromLiveBoard());
}

ShopFrom FundManager::ShopFromLiveBoard() const {
    switch (screen_.LiveBoard()) {
        // The main board counts as the lobby, just like having no board.
        case MergeBoardIdent::None:
        case MergeBoardIdent::Main:
            return ShopFrom::Lobby;
        case MergeBoardIdent::FlowerGarden:
            return ShopFrom::InGameFlower;
        case MergeBoardIdent::LemonTree:
        case MergeBoardIdent::Test:
        case MergeBoardIdent::Editor1:
            return ShopFrom::InGameEvent;
    }
    // The switch has no default, so that the compiler can warn when a new board has no case. A
    // value outside the enum ends here and counts as an event.
    return ShopFrom::InGameEvent;
}

}  // namespace QX
