/*
 * Fills the offers of a sale tab with goods from the FlashSaleRow table and records them in the
 * player's shop. FillSaleTab first restarts a board whose time is over, then goes through the
 * offers: fixed goods are recorded as they are, drawn ones are restored from the save or replaced
 * by Draw. One DrawnItems map passes through all draws of a call, so earlier draws influence later
 * ones. The caller's offers are changed in place.
 */
#include "game/shop/flash_sale.h"

#include <algorithm>
#include <array>

#include "game/data/save/event_data_local.h"
#include "game/data/save/shop_local.h"
#include "game/data/save/user_data.h"
#include "game/util/game_time.h"
#include "game/util/random.h"

namespace QX::DataShop {

namespace {

using Candidates = std::vector<const FlashSaleRow*>;

template <class Condition>
Candidates FindCandidates(const UserData& user, std::string_view tab, const DrawnItems& drawn,
                          Condition isWanted) {
    const int level = user.Level.Value();
    Candidates fresh, all;
    for (const FlashSaleRow& row : GameTables::GetAll<FlashSaleRow>()) {
        // An AppearMaxLevel of 0 lifts the level limits altogether; otherwise both ends belong to
        // the range.
        const bool fits =
            row.AppearMaxLevel == 0 || (row.AppearStartLevel <= level && level <= row.AppearMaxLevel);
        if (row.TabID != tab || !fits || !isWanted(row)) continue;
        all.push_back(&row);
        if (!drawn.contains(row.ItemKey)) fresh.push_back(&row);
    }
    // When all fitting goods were drawn already, a repeat is better than an empty slot. The result
    // is empty only if no row fits at all, and it keeps the order of the table, which
    // GetNextGroupItemKey needs.
    return fresh.empty() ? all : fresh;
}

// The first goods cost coins where they can; then diamonds have an equal chance.
FlashSaleDraw DrawCurrency(const FlashSaleRow& row, const DrawnItems& drawn) {
    constexpr int Weight = 5;
    const bool hasCoins =
        std::ranges::any_of(drawn, [](const auto& entry) { return entry.second == Currencies::Coin; });
    // A cost below 1 means that the goods are not sold in that currency. For 100 coins or 5
    // diamonds the weights are {5, 0} until something was drawn for coins, then {5, 5}. Goods for
    // diamonds alone get {0, 5} at once.
    const bool forDiamonds = row.DiamondCost >= 1 && (hasCoins || row.CoinCost < 1);
    const std::array<int, 2> weights{row.CoinCost >= 1 ? Weight : 0, forDiamonds ? Weight : 0};
    const bool isCoin = GameUtils::RandomWeightedList(weights) == 0;
    return {row.ItemKey, isCoin ? Currencies::Coin : Currencies::Diamond,
            isCoin ? row.CoinCost : row.DiamondCost};
}

// A slot that holds nothing for sale any more counts as empty.
bool NeedsDraw(UserData& user, ShopBaseData& data, bool isNewStock) {
    // SetDrawn does more than test: when it succeeds, it has already put the saved goods into
    // data. New stock skips it, so that old goods are not restored.
    return isNewStock || !SetDrawn(user, data);
}

void Draw(UserData& user, ShopBaseData& data, const std::string& tab, DrawnItems& drawn) {
    ShopLocal& shop = *user.Shop;
    const MergeBoardIdent board = GetBoardType(tab);
    const ShopItemBoardLocal* const slot = shop.GetShopItem(board, data.Key);
    // Without a group the goods are left to chance; with one, they follow those that the slot
    // holds.
    const auto draw = data.FlashGrouping == 0 ? GetRandomItemKey(user, tab, drawn)
                                              : GetNextGroupItemKey(user, tab, slot ? slot->ItemKey : "",
                                                                    data.FlashGrouping, drawn);
    if (!draw) return;  // the offer stays without goods, and is not shown
    // Must be noted before the next slot draws, which then avoids these goods and, after a draw
    // for coins, may also ask for diamonds.
    drawn[draw->ItemKey] = draw->Currency;
    shop.AddShopItem(board, data.Key, draw->ItemKey, draw->Currency);
    data.ItemKey = {draw->ItemKey};
    data.PurchaseType = GetPurchaseType(data.PurchaseType, draw->Currency);
    data.Cost = draw->Cost;
    data.IsNewItem = true;
}

}  // namespace

std::optional<FlashSaleDraw> GetRandomItemKey(const UserData& user, std::string_view tab,
                                              const DrawnItems& drawn) {
    const Candidates rows = FindCandidates(user, tab, drawn, [](const FlashSaleRow&) { return true; });
    if (rows.empty()) return std::nullopt;
    return DrawCurrency(*SequenceExtensions::Random(rows), drawn);
}

std::optional<FlashSaleDraw> GetNextGroupItemKey(const UserData& user, std::string_view tab,
                                                 std::string_view itemKey, int group,
                                                 const DrawnItems& drawn) {
    const Candidates rows = FindCandidates(
        user, tab, drawn, [group](const FlashSaleRow& row) { return row.GroupIndex == group; });
    if (rows.empty()) return std::nullopt;
    const auto present =
        std::ranges::find(rows, itemKey, [](const FlashSaleRow* row) { return row->ItemKey; });
    // With candidates A, B and C, B is followed by C. C, or goods that are not among the
    // candidates, lead back to A.
    const bool hasNext = present != rows.end() && present + 1 != rows.end();
    return DrawCurrency(hasNext ? **(present + 1) : *rows.front(), drawn);
}

base::DateTime GetNextRefreshTime(const UserData& user, const ShopBaseData& data) {
    const base::DateTime now = GameUtils::GetGameTime(), today = GameUtils::GetFlooredTime_Day(now);
    if (data.Has(SaleType::TimeRefresh)) {
        // The first hour later than now wins, so RefreshHours must ascend. With {0, 12}, 09:00
        // gives 12:00, while 12:00 sharp already gives the start of the next day.
        for (const int hour : data.RefreshHours)
            if (const auto time = today + base::TimeSpan::FromHours(hour); time > now) return time;
        return today + base::TimeSpan::FromDays(1);
    }
    return data.Has(SaleType::EventSale) ? user.EventDataLocal->EndTime.Value() : now;
}

base::DateTime FillSaleTab(UserData& user, const std::string& tab, const std::vector<ShopBaseData*>& offers) {
    ShopLocal& shop = *user.Shop;
    const MergeBoardIdent board = GetBoardType(tab);
    // Kept in a variable because the loop below needs it too, after the new end time was set.
    const bool isNewStock = shop.GetBoard(board).CheckExpire();
    if (isNewStock && !offers.empty()) {
        // A copy, which takes effect only through SetBoard. A tab without offers keeps its board
        // as it is.
        ShopItemBoardCollection stock = shop.GetBoard(board);
        stock.Clear();
        // A guest in the tab has no time of its own.
        const auto timed = std::ranges::find_if(offers, [](const ShopBaseData* data) {
            return data->Has(SaleType::TimeRefresh) || data->Has(SaleType::EventSale);
        });
        stock.SetEndTime(GetNextRefreshTime(user, timed == offers.end() ? *offers.front() : **timed));
        stock.RefreshCount = 0;
        shop.SetBoard(board, std::move(stock));
    }

    DrawnItems drawn;
    for (ShopBaseData* const data : offers) {
        // The table is asked for the tab, since ApplyTabOpenCondition may have renamed the one in
        // data.
        const std::optional<ShopBaseData> row = GetData(data->Key);
        if (!row || row->TabID == EventSale) continue;  // it is only a guest in this tab
        if (!row->IsDrawn()) {
            // Fixed goods are recorded once per stock, and need at least one ItemKey. A type other
            // than coins or diamonds is noted as Coin.
            if (isNewStock || !shop.GetShopItem(board, data->Key))
                shop.AddShopItem(board, data->Key, data->ItemKey.front(),
                                 GetCurrencies(Currencies::Coin, data->PurchaseType));
            continue;
        }
        data->IsNewItem = false;
        if (NeedsDraw(user, *data, isNewStock)) Draw(user, *data, tab, drawn);
    }
    return shop.GetBoard(board).End;
}

}  // namespace QX::DataShop
