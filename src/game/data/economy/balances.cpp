/*
 * Holds the table of balances and the lookups in it. A caller gets a row by its currency or by one
 * of its names, then reads its fields or asks PictureOf for the picture of an amount. The rows are
 * constant and live as long as the program, so the returned pointers stay valid.
 */
#include "game/data/economy/balances.h"

#include <algorithm>

#include "game/data/save/user_data.h"

namespace QX {

namespace {

using Counter = Invalidate::TargetType;

constexpr int CoinHeaps[] = {1590, 3250, 5340, 7820, 10625};
constexpr int DiamondHeaps[] = {125, 330, 800, 1660, 3100};
constexpr int Stars[] = {1, 3, 8, 20};
constexpr int Bolts[] = {1, 5, 15, 40};
// With no limits every count lands on step 1, "Shop/EventCoin_tier1".
constexpr std::span<const int> OnePicture;

constexpr Balance Balances[] = {
    {Currencies::Coin, "Coin", "Coins", "1000", "CurrencyName_Gold", Counter::Gold, &UserData::Gold,
     "Shop/Coins_Tier", CoinHeaps},
    {Currencies::Diamond, "Diamond", "Diamonds", "1001", "CurrencyName_Jewel", Counter::Jewel,
     &UserData::Jewel, "Shop/Diamonds_tier", DiamondHeaps},
    {Currencies::Energy, "Energy", "", "1002", "CurrencyName_Energy", Counter::Energy, &UserData::Energy,
     "InGame/Energy_0", Bolts},
    {Currencies::XP, "XP", "", "", "CurrencyName_XP", Counter::Exp, &UserData::Exp, "InGame/XP_0", Stars},
    {Currencies::EventCoin, "EventCoin", "", "", "CurrencyName_EventCoin", Counter::EventCoin,
     &UserData::EventCoin, "Shop/EventCoin_tier", OnePicture},
};

}  // namespace

std::string Balance::PictureOf(int count) const {
    // Greatest must ascend. 1590 coins give "Shop/Coins_Tier1", 1591 give "Shop/Coins_Tier2", and
    // anything above 10625 gives "Shop/Coins_Tier6".
    const auto step = std::ranges::lower_bound(Greatest, count) - Greatest.begin();
    return std::string(Pictures) + std::to_string(step + 1);
}

std::span<const Balance> Balance::All() {
    return Balances;
}
const Balance* Balance::Find(Currencies currency) {
    const auto* const row = std::ranges::find(Balances, currency, &Balance::Currency);
    return row == std::end(Balances) ? nullptr : row;
}
const Balance* Balance::Named(std::string_view name) {
    // Otherwise an empty name would match Energy, the first row with an empty plural.
    if (name.empty()) return nullptr;
    const auto* const row = std::ranges::find_if(Balances, [name](const Balance& balance) {
        return name == balance.Name || name == balance.Plural || name == balance.ServerId;
    });
    return row == std::end(Balances) ? nullptr : row;
}

}  // namespace QX
