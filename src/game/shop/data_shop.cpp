/*
 * Turns the rows of two tables, ShopRow and Shop_InAppRow, into offers and filters them for one
 * player. GetAppearedDatas puts the filters in a row: conditions of each offer, then the step of
 * each chain that is on sale, then hidden offers, then tabs of closed events. GetConvertedData
 * follows the same chains to find the step behind an expired one. Offers are built anew at each
 * call, so a caller may change those it received.
 */
#include "game/shop/data_shop.h"

#include <algorithm>
#include <set>

#include "game/data/save/event_data_local.h"
#include "game/data/save/shop_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/progress_rows.h"
#include "game/util/debug.h"

namespace QX::DataShop {

namespace {

// With onlyFor set, rows that fail CheckCondition for that player are left out. The check stands
// inside the try as well, so an exception there also costs a single row.
template <class Row>
void AppendAll(Offers& offers, const UserData* onlyFor = nullptr) {
    for (const Row& row : GameTables::GetAll<Row>()) {
        try {
            ShopBaseData data(row);
            if (!onlyFor || CheckCondition(*onlyFor, data)) offers.push_back(std::move(data));
        } catch (const std::exception&) {
            GameUtils::LogException("reading an offer of the shop");  // the others are sold all the same
        }
    }
}

// An empty list of needed quests passes, since all_of is true for an empty range.
bool HasAll(const base::ReactiveCollection<int>& quests, const std::vector<int>& needed) {
    return std::ranges::all_of(needed, [&](int id) { return quests.Contains(id); });
}

// The place is looked up in the table by the record's key. A missing record and a key that the
// table does not know both give nothing, and callers treat them alike.
std::optional<int> PlaceInChain(const std::optional<ShopItemDailyLocal>& item) {
    const Shop_InAppRow* const row = item ? GameTables::Get<Shop_InAppRow>(item->ShopKey) : nullptr;
    return row ? std::optional(row->Index) : std::nullopt;
}

// Whether a chain shows this offer now.
bool IsOnSale(UserData& user, const ShopBaseData& data, const Offers& candidates) {
    const ShopItemRepeatCollection& chain = user.Shop->GetRepeatItems(data.TabID);
    // While a chain cools down, the step kept in CoolTimeItem stays visible. An unknown place is
    // an empty optional, which equals no Index.
    if (chain.CheckCooltime()) return chain.Item && PlaceInChain(chain.CoolTimeItem) == data.Index;
    if (const auto place = PlaceInChain(chain.Item)) return *place == data.Index;
    // Without a usable record the chain begins at its first candidate in table order. The
    // candidates must contain data itself, or find would return the end and the next line would
    // dereference it.
    const auto first = std::ranges::find(candidates, data.TabID, &ShopBaseData::TabID);
    return first->Index == data.Index;
}

bool IsHidden(const UserData& user, const ShopBaseData& data) {
    const bool isLocked = data.Has(SaleType::LimitedPurchase) &&
                          user.Shop->CheckLimitedPurchase(data.Key, data.LimitedInfo_Cooltime);
    return isLocked || (data.Has(SaleType::LevelOpen) && data.OpenedLevel > user.Level.Value());
}

// The first row that names the tab decides: its event must be the player's present one, in
// progress, and at the needed level. A tab that no row names belongs to no event and is open.
bool IsTabOpen(const UserData& user, const std::string& tab) {
    const EventDataLocal& event = *user.EventDataLocal;
    for (const LocalEventRow& row : GameTables::GetAll<LocalEventRow>())
        if (row.ShopTabKey == tab)
            return event.EventKey.Value() == row.Key && event.Level.Value() >= row.OpenedLevel &&
                   event.IsProgress();
    return true;
}

// A row of the same tab wins; else the first row of another tab with that item serves, and null
// means that the table has none.
const FlashSaleRow* FindFlashSale(std::string_view tab, std::string_view itemKey) {
    const FlashSaleRow* elsewhere = nullptr;
    for (const FlashSaleRow& row : GameTables::GetAll<FlashSaleRow>()) {
        if (row.ItemKey != itemKey) continue;
        if (row.TabID == tab) return &row;
        if (!elsewhere) elsewhere = &row;
    }
    return elsewhere;
}

}  // namespace

std::optional<ShopBaseData> GetData(std::string_view shopKey) {
    // ShopRow is asked first, so it wins if both tables hold the key.
    if (const ShopRow* row = GameTables::Get<ShopRow>(shopKey)) return ShopBaseData(*row);
    if (const Shop_InAppRow* row = GameTables::Get<Shop_InAppRow>(shopKey)) return ShopBaseData(*row);
    return std::nullopt;
}

Offers GetAllDatas(const UserData& user) {
    Offers offers;
    AppendAll<ShopRow>(offers);
    AppendAll<Shop_InAppRow>(offers);
    ApplyTabOpenCondition(user, offers);
    return offers;
}

bool CheckCondition(const UserData& user, const ShopBaseData& data) {
    const int level = user.Level.Value();
    if (level < data.OpenedLevel) return false;
    const std::vector<int>& window = data.RepeatInfo_LevelCondition;
    // The window needs two values and a first one other than 0, and both ends belong to it: {5,
    // 10} admits levels 5 to 10, while {0, 10} limits nothing.
    if (window.size() > 1 && window[0] != 0 && (level < window[0] || level > window[1])) return false;
    return HasAll(user.Quest->Opened, data.OnlyQuestOpened) &&
           HasAll(user.Quest->Completed, data.AfterClearQuest);
}

Offers GetAppearedDatas(UserData& user) {
    Offers offers, candidates, resting;
    AppendAll<ShopRow>(offers, &user);
    // Kept apart from the offers at first, because IsOnSale needs the complete list to find the
    // first step of a tab.
    AppendAll<Shop_InAppRow>(candidates, &user);
    for (const ShopBaseData& data : candidates) {
        if (!IsLimitedTimeTab(data.TabID))
            offers.push_back(data);
        else if (IsOnSale(user, data, candidates))
            (user.Shop->GetRepeatItems(data.TabID).CheckCooltime() ? resting : offers).push_back(data);
    }
    // Chains that cool down come behind everything that can be bought now.
    std::ranges::move(resting, std::back_inserter(offers));
    // Must come before the tabs are checked: a hidden offer could otherwise pass for the open
    // event tab that ApplyTabOpenCondition looks for.
    std::erase_if(offers, [&](const ShopBaseData& data) { return IsHidden(user, data); });
    ApplyTabOpenCondition(user, offers);
    return offers;
}

void ApplyTabOpenCondition(const UserData& user, Offers& offers) {
    std::set<std::string> closed;
    for (const ShopBaseData& data : offers)
        if (!IsTabOpen(user, data.TabID)) closed.insert(data.TabID);
    std::erase_if(offers, [&](const ShopBaseData& data) { return closed.contains(data.TabID); });

    // Closed tabs are gone by now, so whatever event tab is found here is open.
    const auto open = std::ranges::find_if(offers, [](const ShopBaseData& data) {
        return IsEventSaleTab(data.TabID) && data.TabID != EventSale;
    });
    if (open == offers.end()) {
        std::erase_if(offers, [](const ShopBaseData& data) {
            return data.TabID == EventSale || data.TabID == "EventSpecialSale";
        });
        return;
    }
    // Offers of EventSale move into the first open event tab. Only this copy is renamed; GetData
    // still answers EventSale for their key, by which FillSaleTab recognises them.
    const std::string tab = open->TabID;
    for (ShopBaseData& data : offers)
        if (data.TabID == EventSale) data.TabID = tab;
}

Offers GetChain(const UserData& user, std::string_view tab) {
    Offers chain = GetAllDatas(user);
    std::erase_if(chain,
                  [&](const ShopBaseData& data) { return data.TabID != tab || !CheckCondition(user, data); });
    // StepOf relies on this ascending order.
    std::ranges::stable_sort(chain, {}, &ShopBaseData::Index);
    return chain;
}

// In a chain with places 0, 1 and 3, index 2 gives the offer at 3 and index 4 wraps round to 0.
// The pointer leads into chain, which must outlive it.
const ShopBaseData* StepOf(const Offers& chain, int index) {
    if (chain.empty()) return nullptr;
    const auto next =
        std::ranges::find_if(chain, [&](const ShopBaseData& data) { return data.Index >= index; });
    return next == chain.end() ? &chain.front() : &*next;
}

// All tests come before the first write, so on false the offer is unchanged.
bool SetDrawn(UserData& user, ShopBaseData& data) {
    const ShopItemBoardLocal* const slot = user.Shop->GetShopItem(GetBoardType(data.TabID), data.Key);
    if (!slot || slot->ItemKey.empty()) return false;
    // The same goods may have another price in another tab.
    const FlashSaleRow* const row = FindFlashSale(data.TabID, slot->ItemKey);
    if (!row) return false;
    data.ItemKey = {slot->ItemKey};
    data.PurchaseType = GetPurchaseType(data.PurchaseType, slot->Currencies);
    // The save holds the goods and the currency, while the price is read from the table at each
    // call.
    data.Cost = slot->Currencies == Currencies::Diamond ? row->DiamondCost : row->CoinCost;
    return true;
}

std::optional<ShopBaseData> GetConvertedData(UserData& user, std::string_view shopKey) {
    std::optional<ShopBaseData> data = GetData(shopKey);
    if (!data) return data;
    if (data->Has(SaleType::FlashSale)) {
        // The answer is not needed: without a draw the offer is returned as the table has it.
        if (data->IsDrawn()) SetDrawn(user, *data);
        return data;
    }
    if (!IsLimitedTimeTab(data->TabID) || !data->Has(SaleType::LimitedRepeat)) return data;

    const ShopItemRepeatCollection& chain = user.Shop->GetRepeatItems(data->TabID);
    const Offers offers = GetChain(user, data->TabID);
    if (offers.empty()) return data;
    if (!chain.Item) return offers.front();
    const std::optional<int> place = PlaceInChain(chain.Item);
    // Only an expired step makes the chain move on; otherwise the requested offer itself is the
    // answer.
    if (chain.GetProgressInfo() != ShopItemRepeatCollection::ProgressInfo::Expire || !place) return data;
    // Not null, as offers is not empty here. After place 2 the search starts at 3, and behind the
    // last step it returns to the first.
    return *StepOf(offers, *place + 1);
}

// Any currency but coins and diamonds leaves the caller's own type in force, and GetCurrencies
// does the same the other way round.
PurchaseType GetPurchaseType(PurchaseType otherwise, Currencies currency) {
    if (currency == Currencies::Coin) return PurchaseType::Coin;
    return currency == Currencies::Diamond ? PurchaseType::Diamond : otherwise;
}
Currencies GetCurrencies(Currencies otherwise, PurchaseType type) {
    if (type == PurchaseType::Coin) return Currencies::Coin;
    return type == PurchaseType::Diamond ? Currencies::Diamond : otherwise;
}

// Searches only what GetAllDatas leaves, so a product in a closed event tab gives "Error", while
// GetDataByProductId finds it in the table. Rows without a product are passed over in both, so an
// empty id matches nothing.
std::string InappKeyToKey(const UserData& user, std::string_view productId) {
    for (const ShopBaseData& data : GetAllDatas(user))
        if (!data.InAppKey.empty() && data.InAppKey == productId) return data.Key;
    return "Error";
}
const Shop_InAppRow* GetDataByProductId(std::string_view productId) {
    for (const Shop_InAppRow& row : GameTables::GetAll<Shop_InAppRow>())
        if (!row.InAppKey.empty() && row.InAppKey == productId) return &row;
    return nullptr;
}

std::string_view GetShopDetailPopup(std::string_view shopKey) {
    return shopKey == "EnergyBooster_0" ? "BuyEnergyBooster" : "";
}

}  // namespace QX::DataShop
