/*
 * Chooses the texts and pictures that stand for balances. StepOf turns an amount into a step from
 * 1 upwards, which becomes either the number at the end of a shop picture's name or the level of
 * the item whose picture is used.
 */
#include "game/data/data_currencies.h"

#include <algorithm>
#include <array>

#include "game/util/loc_format.h"

namespace QX {

namespace {

// From 1: the first step whose greatest count is not exceeded, or the one behind the last.
template <std::size_t Steps>
int StepOf(int count, const std::array<int, Steps>& greatest) {
    // lower_bound needs the limits in ascending order. With {1, 3, 8} a count of 3 gives step 2,
    // and 9 passes them all and gives 4.
    return 1 + static_cast<int>(std::ranges::lower_bound(greatest, count) - greatest.begin());
}

}  // namespace

namespace DataCurrencies {

std::string GetLocalize(Currencies currency) {
    switch (currency) {
        // Coins and diamonds have terms that differ from their own names, so they cannot use the
        // key composed below.
        case Currencies::Coin:
            return GameUtils::LocFormat("CurrencyName_Gold");
        case Currencies::Diamond:
            return GameUtils::LocFormat("CurrencyName_Jewel");
        case Currencies::XP:
        case Currencies::Energy:
        case Currencies::EventCoin:
            return GameUtils::LocFormat("CurrencyName_" + base::NameOf(currency));
        case Currencies::None:
            break;
    }
    return {};
}

std::string GetCoinShopIcon(int count) {
    return "Coins_Tier" + std::to_string(StepOf(count, std::array{1590, 3250, 5340, 7820, 10625}));
}
std::string GetDiamondShopIcon(int count) {
    // This name has a small t in "tier", the one for coins a capital T.
    return "Diamonds_tier" + std::to_string(StepOf(count, std::array{125, 330, 800, 1660, 3100}));
}
std::string GetEventCoinShopIcon() {
    return "EventCoin_tier1";
}

ItemType GetCoinIcon(int count) {
    return DataItem::TypeOf(ItemCategory::Gold, StepOf(count, std::array{3, 8, 20, 50, 120}));
}
ItemType GetDiamondIcon(int count) {
    return DataItem::TypeOf(ItemCategory::Jewel, StepOf(count, std::array{1, 3, 8}));
}
ItemType GetXPIcon(int count) {
    return DataItem::TypeOf(ItemCategory::XP, StepOf(count, std::array{1, 3, 8, 20}));
}
ItemType GetEnergyIcon(int count) {
    return DataItem::TypeOf(ItemCategory::Energy, StepOf(count, std::array{1, 5, 15, 40}));
}

bool CheckCurrency(std::string_view key) {
    // XP and EventCoin are not among them, and neither are plurals.
    return key == "Diamond" || key == "Coin" || key == "Energy";
}

}  // namespace DataCurrencies

}  // namespace QX
