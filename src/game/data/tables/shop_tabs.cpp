/*
 * Answers questions about a shop tab from constant lists and the LocalEventRow table, and finds
 * offers by key or by store product. Scans stop at the first match. PlaceOf and GetDataByProductId
 * hand out views and pointers into table rows, which must not be kept across LoadTables.
 */
#include "game/data/tables/shop_tabs.h"

#include <algorithm>
#include <utility>

#include "game/data/tables/progress_rows.h"
#include "game/data/tables/shop_rows.h"

namespace QX::DataShop {

bool IsLimitedTimeTab(std::string_view tab) {
    return std::ranges::find(LimitedTimeTabKeys, tab) != LimitedTimeTabKeys.end();
}
bool HasOwnCountdown(std::string_view tab) {
    return std::ranges::find(LimitedTimeTabKeys_WithRemainTime, tab) !=
           LimitedTimeTabKeys_WithRemainTime.end();
}

CountsEnd CountsEndOf(std::string_view tab) {
    static constexpr std::pair<std::string_view, CountsEnd> Tabs[] = {
        {"DailyDeals", CountsEnd::WithTheDay},        {"Energy", CountsEnd::WithTheDayIfPricesRise},
        {"Boxes", CountsEnd::WithTheDayIfPricesRise}, {"FlashSale", CountsEnd::WithTheGoods},
        {"FlowerSeedFlash", CountsEnd::WithTheGoods}, {EventSale, CountsEnd::Never},
    };
    // Exact names go first: plain EventSale gives Never, although IsEventSaleTab would accept it
    // too, while a longer name containing it falls through to WithTheGoods.
    for (const auto& [name, end] : Tabs)
        if (name == tab) return end;
    if (IsEventSaleTab(tab)) return CountsEnd::WithTheGoods;  // of one event
    return IsLimitedTimeTab(tab) ? CountsEnd::WithTheStep : CountsEnd::Never;
}

// A tab that no event claims belongs to the main board, except FlowerSeedFlash; so does the tab of
// an event without a board.
MergeBoardIdent GetBoardType(std::string_view tab) {
    for (const LocalEventRow& row : GameTables::GetAll<LocalEventRow>())
        if (row.ShopTabKey == tab) {
            const MergeBoardIdent board = BoardOfEvent(row.Key);
            return board == MergeBoardIdent::None ? MergeBoardIdent::Main : board;
        }
    return tab == "FlowerSeedFlash" ? MergeBoardIdent::FlowerGarden : MergeBoardIdent::Main;
}

std::string GetBoardID(MergeBoardIdent board) {
    for (const LocalEventRow& row : GameTables::GetAll<LocalEventRow>())
        if (BoardOfEvent(row.Key) == board) return row.ShopTabKey;
    return {};
}

// ShopRow is asked first and wins if both tables have the key.
OfferPlace PlaceOf(std::string_view shopKey) {
    if (const ShopRow* row = GameTables::Get<ShopRow>(shopKey))
        return {row->TabID, row->LimitedInfo_Cooltime};
    if (const Shop_InAppRow* row = GameTables::Get<Shop_InAppRow>(shopKey))
        return {row->TabID, row->LimitedInfo_Cooltime};
    return {};
}

}  // namespace QX::DataShop

namespace QX::DataShopInApp {

// Compares endings, so the product "a.coins" is found by "coins". An empty id is refused because
// every string ends with it.
const Shop_InAppRow* GetDataByProductId(std::string_view productId) {
    for (const Shop_InAppRow& row : GameTables::GetAll<Shop_InAppRow>())
        if (!productId.empty() && row.InAppKey.ends_with(productId)) return &row;
    return nullptr;
}

// An id counts as often as it occurs, and unknown ones add nothing: a product of 1.5 listed twice
// beside an unknown id gives 3.
float TotalUSD(std::span<const std::string> productIds) {
    float total = 0;
    for (const std::string& id : productIds)
        if (const Shop_InAppRow* const row = GetDataByProductId(id)) total += row->InAppUSD;
    return total;
}

}  // namespace QX::DataShopInApp
