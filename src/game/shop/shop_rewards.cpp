#include <algorithm>

#include "game/data/data_currencies.h"
#include "game/boardview/info/item_picture.h"
#include "game/data/economy/counter_messages.h"
#include "game/data/economy/energy_manager.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/economy/reward_manager.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_item.h"
#include "game/reports/app_event_manager.h"
#include "game/shop/data_shop.h"
#include "game/shop/offer_screen.h"
#include "game/shop/shop_manager.h"
#include "game/sound/game_sound_manager.h"
#include "game/ui/hud/get_effect_manager.h"
#include "game/util/debug.h"
#include "game/util/random.h"

// What an offer holds, and how it reaches the player.
namespace QX {

namespace {

const ItemRow* FindItem(const std::string& key) {
    const ItemRow* row = nullptr;
    return DataItem::GetDataByName(key, row) ? row : nullptr;
}

void Play(SFX sound) {
    if (GameSoundManager::Instance) GameSoundManager::Instance->PlaySfx(sound);
}

void Fly(std::string_view sprite, const std::optional<engine::Vec2>& from) {
    if (from && GetEffectManager::Instance) GetEffectManager::Instance->Get(sprite, *from);
}
void Fly(ItemType type, const std::optional<engine::Vec2>& from, bool isEventItem) {
    if (from && GetEffectManager::Instance) GetEffectManager::Instance->Get(type, *from, isEventItem);
}

std::optional<engine::Vec2> FindPlace(const std::string& shopKey, int place) {
    for (const IOfferScreen* const screen : IOfferScreen::All())
        if (const auto found = screen->FindReward(shopKey, place)) return found;
    return std::nullopt;
}

}  // namespace

bool ShopManager::CanProvide(const ShopBaseData& data) const {
    const bool canAll = data.ItemCount.size() >= data.ItemKey.size() &&
                        std::ranges::all_of(data.ItemKey, [](const std::string& key) {
                            return DataCurrencies::CheckCurrency(key) || FindItem(key);
                        });
    if (!canAll) GameUtils::Error("The offer " + data.Key + " holds something that nobody knows");
    return canAll;
}

std::vector<ShopManager::Reward> ShopManager::ChooseRewards(const ShopBaseData& data) const {
    const std::size_t count = std::min(data.ItemKey.size(), data.ItemCount.size());
    std::vector<Reward> rewards;
    if (data.ItemRandomChance.empty()) {
        for (std::size_t i = 0; i < count; ++i)
            rewards.push_back({data.ItemKey[i], data.ItemCount[i], static_cast<int>(i)});
        return rewards;
    }
    const auto chosen = static_cast<std::size_t>(GameUtils::RandomWeightedList(data.ItemRandomChance));
    if (chosen >= count) return rewards;
    const bool isRange = data.ItemCountRandom.size() == data.ItemCount.size();
    const int least = data.ItemCount[chosen];
    rewards.push_back({data.ItemKey[chosen],
                       isRange ? GameUtils::RandomRange(least, data.ItemCountRandom[chosen]) : least, 0});
    return rewards;
}

ShopManager::Granted ShopManager::ProvideItems(const ShopBaseData& data, const Places& from) {
    return Provide(data, true, from);
}
ShopManager::Granted ShopManager::JustProvideItems(const ShopBaseData& data) {
    return Provide(data, false, {});
}
DataRewardsInfo ShopManager::JustProvideItems(const std::string& shopKey) {
    const auto data = DataShop::GetData(shopKey);
    if (!data) return {};
    auto [key, count] = JustProvideItems(*data);
    return {std::move(key), count};
}

ShopManager::Granted ShopManager::Provide(const ShopBaseData& data, bool withEffects, const Places& from) {
    Granted last;
    for (const Reward& reward : ChooseRewards(data)) {
        std::optional<engine::Vec2> start;
        if (withEffects)
            start = from.empty() ? FindPlace(data.Key, reward.Place) : std::optional(from.front());
        ProvideOne(data, reward, start);
        last = {reward.Key, reward.Count};
    }
    return last;
}

// Granted first, then shown: the counters hold back what is on its way to them.
void ShopManager::ProvideOne(const ShopBaseData& data, const Reward& reward,
                             std::optional<engine::Vec2> from) {
    const int count = reward.Count;
    if (reward.Key == "Diamond") {
        fund_.AddJewel(count, JewelEarnedBy::Purchased_with_Money);
        Play(SFX::qx_tap_jewel);
        return Fly(ItemPicture::NameOf(Currencies::Diamond, count), from);
    }
    if (reward.Key == "Coin") {
        const bool isFound = data.Key == "AdsInteraction_0";
        fund_.AddGold(count, isFound ? CoinEarnedBy::LobbyAds : CoinEarnedBy::Purchased_with_Money);
        Play(SFX::qx_tap_coin);
        return Fly(ItemPicture::NameOf(Currencies::Coin, count), from);
    }
    if (reward.Key == "Energy") {
        energy_.AddEnergy(count);
        Play(SFX::qx_tap_energy);
        Fly(DataCurrencies::GetEnergyIcon(count), from, false);
        AppEventManager::LogDBEvent(AppEventType::buy_energy);
        AppEventManager::LogEvent_CHARGE_ENERGE(screen_.LiveBoard(), data.Key);
        return;
    }
    const ItemRow* const item = FindItem(reward.Key);
    if (!item) return GameUtils::Error("The offer " + data.Key + " holds an unknown item: " + reward.Key);
    const ItemType type = item->ItemType();
    const bool isEventItem = DataShop::IsEventSaleTab(data.TabID);
    for (int i = 0; i < count; ++i) {
        rewards_.GetReward(type, isEventItem);
        if (type == ItemType::EnergyBox_01) AppEventManager::LogDBEvent(AppEventType::buy_energy_box);
        if (type == ItemType::Bank_01) AppEventManager::LogDBEvent(AppEventType::buy_safe);
    }
    Fly(type, from, isEventItem);
}

// --- For quests -----------------------------------------------------------------------------------------

int ShopManager::GetCurrentCurrency(Currencies currency) const {
    switch (currency) {
        case Currencies::Coin:
            return userData_.Gold.Value();
        case Currencies::Diamond:
            return userData_.Jewel.Value();
        case Currencies::XP:
            return userData_.Exp.Value();
        case Currencies::Energy:
            return userData_.Energy.Value();
        case Currencies::EventCoin:
            return userData_.EventCoin.Value();
        case Currencies::None:
            break;
    }
    return 0;
}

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
            if (const MergeBoardIdent board = screen_.LiveBoard();
                userData_.Energy.Value() < 1 && board != MergeBoardIdent::None)
                AppEventManager::LogEvent_ZERO_ENERGE(board, {});
            return;
        case Currencies::EventCoin:
            fund_.UseEventCoin(amount);
            return Invalidate::Publish(Counter::EventCoin);
        case Currencies::XP:
        case Currencies::None:
            return;
    }
}

}  // namespace QX
