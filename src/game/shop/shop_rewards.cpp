/*
 * Turns an offer into goods, grants them and lets the player see them arrive. ChooseRewards fixes
 * what the offer yields, Provide hands each piece to ProvideOne, and Show later takes the same
 * list, so that what flies to the counters is what was granted. Granting and showing stay apart
 * because the goods can be saved, or an advertisement closed, between the two. The last part reads
 * and spends single currencies and tells the counters afterwards.
 */
#include <algorithm>

#include "game/data/economy/balances.h"
#include "game/data/economy/counter_messages.h"
#include "game/data/economy/energy_manager.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/economy/reward.h"
#include "game/data/economy/reward_manager.h"
#include "game/data/enums/item_names.h"
#include "game/data/save/user_data.h"
#include "game/reports/app_event_manager.h"
#include "game/shop/data_shop.h"
#include "game/shop/offer_screen.h"
#include "game/shop/shop_manager.h"
#include "game/shop/ui_view_get_reward.h"
#include "game/sound/game_sound_manager.h"
#include "game/ui/hud/flights/shown_reward.h"
#include "game/ui/hud/top_bar/shown_balances.h"
#include "game/util/random.h"

// What an offer holds, and how it reaches the player.
namespace QX {

namespace {

// The first screen that shows the reward decides where it starts. With none, Show still plays the
// sound but lets nothing fly.
std::optional<engine::Vec2> FindPlace(const std::string& shopKey, int place) {
    for (const IOfferScreen* const screen : IOfferScreen::All())
        if (const auto found = screen->FindReward(shopKey, place)) return found;
    return std::nullopt;
}

}  // namespace

ShopManager::Goods ShopManager::ChooseRewards(const ShopBaseData& data) const {
    // Keys and counts belong together by index, so a surplus in the longer list is ignored: three
    // keys and two counts give two rewards.
    const std::size_t count = std::min(data.ItemKey.size(), data.ItemCount.size());
    Goods rewards;
    // Without chances the offer gives everything it lists, and each reward keeps its index as its
    // place on the screen.
    if (data.ItemRandomChance.empty()) {
        for (std::size_t i = 0; i < count; ++i)
            rewards.push_back({data.ItemKey[i], data.ItemCount[i], static_cast<int>(i)});
        return rewards;
    }
    // The list of chances may be longer than the goods, so the index is checked before use. A
    // negative one would become huge through the cast and fail the same check; the result is then
    // empty.
    const auto chosen = static_cast<std::size_t>(GameUtils::RandomWeightedList(data.ItemRandomChance));
    if (chosen >= count) return rewards;
    // The second list holds upper ends, and counts only if it is as long as the first. With 5 in
    // ItemCount and 10 in ItemCountRandom the draw runs from 5 towards 10; without a matching list
    // it is 5.
    const bool isRange = data.ItemCountRandom.size() == data.ItemCount.size();
    const int least = data.ItemCount[chosen];
    rewards.push_back({data.ItemKey[chosen],
                       isRange ? GameUtils::RandomRange(least, data.ItemCountRandom[chosen]) : least, 0});
    return rewards;
}

ShopManager::Goods ShopManager::Provide(const ShopBaseData& data) {
    Goods goods = ChooseRewards(data);
    for (const Chosen& chosen : goods) ProvideOne(data, chosen);
    return goods;
}
// Grants everything the offer yields but reports just the last piece. An unknown key, or a draw
// without result, gives a default DataRewardsInfo.
DataRewardsInfo ShopManager::JustProvideItems(const std::string& shopKey) {
    const auto data = DataShop::GetData(shopKey);
    const Goods goods = data ? Provide(*data) : Goods();
    return goods.empty() ? DataRewardsInfo() : DataRewardsInfo{goods.back().Key, goods.back().Count};
}

void ShopManager::PlayTaken(const Reward& reward) const {
    if (reward.Currency == Currencies::Diamond) sound_.PlaySfx(SFX::qx_tap_jewel);
    if (reward.Currency == Currencies::Coin) sound_.PlaySfx(SFX::qx_tap_coin);
    if (reward.Currency == Currencies::Energy) sound_.PlaySfx(SFX::qx_tap_energy);
}

// Needs the list that was granted: choosing again here could draw something else.
void ShopManager::Show(const ShopBaseData& data, const Goods& goods) const {
    for (const Chosen& chosen : goods) {
        const Reward reward = Reward::Of(chosen.Key, chosen.Count);
        PlayTaken(reward);
        if (const auto from = FindPlace(data.Key, chosen.Place))
            ShownReward::Fly(effects_, reward, *from, DataShop::IsEventSaleTab(data.TabID));
    }
}

base::Task<> ShopManager::AdClosed() {
    // The subscription is a named local, so it lives in the coroutine across the wait and the
    // counters stay held back until the advertisement has closed. A temporary would end before the
    // wait began.
    const base::Subscription held = ShownBalances::HoldBack(ShownBalances::Counter::All);
    co_await ads_.Closed();
}

// Grants nothing itself. The view is looked up after the wait, since it may have come or gone
// meanwhile, and the sound is chosen before the reward is moved away.
base::Task<> ShopManager::ShowReward(DataRewardsInfo reward) {
    co_await AdClosed();
    PlayTaken(Reward::Of(reward.ItemKey, reward.Count));
    if (UIViewGetReward::Instance) UIViewGetReward::Instance->SetView({std::move(reward)});
}

void ShopManager::ProvideOne(const ShopBaseData& data, const Chosen& chosen) {
    const Reward reward = Reward::Of(chosen.Key, chosen.Count);
    // The source of coins follows from the offer's key alone, not from how it was paid; diamonds
    // have one source here.
    rewards_.Grant(reward, {.Coins = data.Key == "AdsInteraction_0" ? CoinEarnedBy::LobbyAds
                                                                    : CoinEarnedBy::Purchased_with_Money,
                            .Diamonds = JewelEarnedBy::Purchased_with_Money,
                            .IsForEvent = DataShop::IsEventSaleTab(data.TabID)});
    if (reward.Currency == Currencies::Energy) {
        AppEventManager::LogDBEvent(AppEventType::buy_energy);
        AppEventManager::LogEvent_CHARGE_ENERGE(screen_.LiveBoard(), data.Key);
    }
    // One event for each piece: three energy boxes in one reward are reported three times.
    for (int i = 0; i < reward.Count; ++i) {
        if (reward.Item == ItemType::EnergyBox_01) AppEventManager::LogDBEvent(AppEventType::buy_energy_box);
        if (reward.Item == ItemType::Bank_01) AppEventManager::LogDBEvent(AppEventType::buy_safe);
    }
}

// --- For quests -----------------------------------------------------------------------------------------

int ShopManager::GetCurrentCurrency(Currencies currency) const {
    // The table entry names the member of the save that holds the amount; a currency without an
    // entry counts as 0.
    const Balance* const balance = Balance::Find(currency);
    return balance ? (userData_.*balance->Amount).Value() : 0;
}

// Gives no answer about success, so a caller who must know asks GetCurrentCurrency first. Each
// message goes out after the spending, so that whoever hears it reads the new balance.
void ShopManager::ConsumeCurrency(Currencies currency, int amount) {
    using Counter = Invalidate::TargetType;
    switch (currency) {
        case Currencies::Coin:
            fund_.UseGold(amount, CoinSpent::ETC);
            return Invalidate::Publish(Counter::Gold);
        case Currencies::Diamond:
            fund_.UseJewel(amount, JewelSpent::Etc);
            return Invalidate::Publish(Counter::Jewel);
        case Currencies::Energy:
            energy_.UseEnergy(amount);
            Invalidate::Publish(Counter::Energy);
            // Looked at after the spending: using 5 of 5 on a live board is reported, using 4 of 5
            // is not.
            if (const MergeBoardIdent board = screen_.LiveBoard();
                userData_.Energy.Value() < 1 && board != MergeBoardIdent::None)
                AppEventManager::LogEvent_ZERO_ENERGE(board, {});
            return;
        case Currencies::EventCoin:
            fund_.UseEventCoin(amount);
            return Invalidate::Publish(Counter::EventCoin);
        // Named instead of left to a default, so that a compiler can warn when a new currency has
        // no case.
        case Currencies::XP:
        case Currencies::None:
            return;
    }
}

}  // namespace QX
