#pragma once

#include <array>
#include <span>
#include <string>
#include <string_view>

#include "game/data/enums/merge_board_ident.h"

namespace QX {
struct Shop_InAppRow;
}

// What the name of a shop's tab says about it.
namespace QX::DataShop {

// Offers that follow one another, one at a time.
inline constexpr std::array<std::string_view, 3> LimitedTimeTabKeys{"LimitedTime", "LimitedTimeSpecial",
                                                                    "FlowerLimitedTime"};
inline constexpr std::array<std::string_view, 2> LimitedTimeTabKeys_WithRemainTime{"LimitedTime",
                                                                                   "FlowerLimitedTime"};
inline constexpr std::string_view EventSale = "EventSale";  // for whichever event runs

bool IsLimitedTimeTab(std::string_view tab);
bool HasOwnCountdown(std::string_view tab);  // of LimitedTimeTabKeys_WithRemainTime
inline bool IsEventSaleTab(std::string_view tab) {
    return tab.find(EventSale) != std::string_view::npos;
}
// Goods are drawn, and change together.
inline bool IsSaleTab(std::string_view tab) {
    return tab == "FlashSale" || tab == "FlowerSeedFlash" || IsEventSaleTab(tab);
}

// What ends the present counts of a tab's offers, and with them the prices that rise by the purchase.
enum class CountsEnd {
    Never,
    WithTheDay,
    WithTheDayIfPricesRise,  // the tab's other offers count on
    WithTheGoods,            // at the next draw, or when new ones are paid for
    WithTheStep,             // of a chain of offers
};
CountsEnd CountsEndOf(std::string_view tab);
inline bool HasDays(std::string_view tab) {
    const CountsEnd end = CountsEndOf(tab);
    return end == CountsEnd::WithTheDay || end == CountsEnd::WithTheDayIfPricesRise;
}

// The board whose drawn slots the tab shows.
MergeBoardIdent GetBoardType(std::string_view tab);
std::string GetBoardID(MergeBoardIdent board);  // the reverse; empty for a board without an event

// Where an offer stands and how long a purchase locks it, from whichever table has it.
struct OfferPlace {
    std::string_view TabID;  // empty: no such offer
    int LockHours = 0;
};
OfferPlace PlaceOf(std::string_view shopKey);

}  // namespace QX::DataShop

// What was bought for money, by the ids of the purchase history: they may lack the beginning of the store's
// own.
namespace QX::DataShopInApp {

const Shop_InAppRow* GetDataByProductId(std::string_view productId);  // null for an unknown one
float TotalUSD(std::span<const std::string> productIds);

}  // namespace QX::DataShopInApp
