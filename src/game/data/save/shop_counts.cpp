/*
 * Keeps the shop's purchase counts, periods and locks in three stores: daily tabs, drawn boards
 * and chains of offers. A call turns the shop key into its tab, the tab into a store, and then
 * works on the collection kept there. Const lookups go through one finder that creates nothing,
 * while writing calls create the collection they need. Periods are compared with the game's time,
 * so a collection whose end was never set counts as expired.
 */
#include <algorithm>

#include "game/data/save/shop_local.h"
#include "game/data/tables/shop_tabs.h"
#include "game/util/debug.h"
#include "game/util/game_time.h"
#include "game/util/time_util.h"

// How the shop counts: which of its three stores an offer or a tab belongs to follows from the tab's name.
namespace QX {

namespace {

// The tab's rule for when counts end picks the store, so an offer that moves to a tab with another
// rule is looked for in another store, and its old count is no longer found.
enum class Store { Daily, Board, Repeat };

// Counts lie beside what they end with.
Store StoreOf(std::string_view tab) {
    switch (DataShop::CountsEndOf(tab)) {
        case DataShop::CountsEnd::WithTheGoods:
            return Store::Board;
        case DataShop::CountsEnd::WithTheStep:
            return Store::Repeat;
        // Counts that never end share the daily store with those that end with the day. The store
        // alone therefore does not tell whether a count will be reset.
        case DataShop::CountsEnd::Never:
        case DataShop::CountsEnd::WithTheDay:
        case DataShop::CountsEnd::WithTheDayIfPricesRise:
            break;
    }
    return Store::Daily;
}

// Only the key is filled in. The count and the purchase time keep their defaults, which read as
// never bought.
template <class Item>
Item NewItem(const std::string& shopKey) {
    Item item;
    item.ShopKey = shopKey;
    return item;
}

// Returns a reference into the map, so what callers change through it is changed in the saved
// data. An existing entry is left as it is.
template <class Key, class Value>
Value& Made(base::ReactiveDictionary<Key, Value>& map, const Key& key) {
    if (!map.ContainsKey(key)) map.Set(key, {});
    return map.At(key);
}

// Whether a period still runs. None lasts longer than a week.
bool Runs(const base::DateTime& end) {
    // What is left is the end minus the game's time. An end that was never set is the earliest
    // date, so nothing is left and the period does not run.
    return !TimeUtil::IsOver(end - GameUtils::GetGameTime(), base::TimeSpan::FromDays(7));
}

// The offer of a chain that counts a key; null while the chain is empty.
template <class Chain>
auto* TargetOf(Chain& chain, const std::string& shopKey) {
    // The key matters only during the rest: the rest's own offer then has its own count. Any other
    // key, and even that one outside the rest, is answered with the chain's present item, whose
    // ShopKey may differ from the key asked for.
    const bool isRest = chain.CoolTimeItem && chain.CoolTimeItem->ShopKey == shopKey && chain.CheckCooltime();
    auto& target = isRest ? chain.CoolTimeItem : chain.Item;
    return target ? &*target : nullptr;
}

// Finds what is there and makes nothing.
const ShopItemLocal* Present(const ShopLocal& shop, const std::string& shopKey) {
    // The const getters rely on this creating nothing at any step: a missing collection gives null
    // just as a missing item does.
    const std::string tab(DataShop::PlaceOf(shopKey).TabID);
    switch (StoreOf(tab)) {
        case Store::Board: {
            const auto* board = shop.Board.Find(DataShop::GetBoardType(tab));
            return board ? board->Items.Find(shopKey) : nullptr;
        }
        case Store::Repeat: {
            const auto* chain = shop.RepeatItems.Find(tab);
            return chain ? TargetOf(*chain, shopKey) : nullptr;
        }
        case Store::Daily:
            break;
    }
    const auto* items = shop.ShopItems.Find(tab);
    return items ? items->Items.Find(shopKey) : nullptr;
}

}  // namespace

// --- The collections ------------------------------------------------------------------------------------

bool ShopItemDailyCollection::CheckExpire() const {
    // Also true for a collection that was just made, because its End is still the earliest date.
    return !Runs(End);
}
bool ShopItemBoardCollection::CheckExpire() const {
    return !Runs(End);
}
void ShopItemBoardCollection::Clear() {
    // The keys, the purchase times, the end and the refresh count stay. Since the slots remain,
    // SetPurchaseCount still finds them after this.
    for (auto& [key, item] : Items) {
        item.ResetPurchaseCount();
        item.ItemKey.clear();
    }
}

// Moves the chain on to another offer with a fresh count and drops the offer of the last rest. End
// and CoolTime are not touched, so the caller must set them for the new item.
void ShopItemRepeatCollection::SetItem(const std::string& shopKey) {
    Item = NewItem<ShopItemDailyLocal>(shopKey);
    CoolTimeItem.reset();
}
void ShopItemRepeatCollection::SetCoolTimeItem(const std::string& shopKey) {
    CoolTimeItem = NewItem<ShopItemDailyLocal>(shopKey);
}
bool ShopItemRepeatCollection::CheckProgress() const {
    return Runs(End);
}
bool ShopItemRepeatCollection::CheckCooltime() const {
    // CoolTime is when the rest ends, not how long it lasts. The second test keeps rest and sale
    // apart: while the sale runs, CoolTime usually runs too.
    return Runs(CoolTime) && !Runs(End);
}
bool ShopItemRepeatCollection::CheckExpire() const {
    return !Runs(CoolTime);
}
ShopItemRepeatCollection::ProgressInfo ShopItemRepeatCollection::GetProgressInfo() const {
    // The sale is asked about first and so wins whatever CoolTime says. With End at 10:00 and
    // CoolTime at 14:00 on the same day, 9:00 gives Progress, 12:00 gives Cooltime and 15:00 gives
    // Expire.
    if (CheckProgress()) return ProgressInfo::Progress;
    return CheckCooltime() ? ProgressInfo::Cooltime : ProgressInfo::Expire;
}

// --- The stores -----------------------------------------------------------------------------------------

ShopItemDailyCollection& ShopLocal::GetDailyItems(const std::string& tab) {
    return Made(ShopItems, tab);
}
ShopItemBoardCollection& ShopLocal::GetBoard(MergeBoardIdent board) {
    // Made would leave BoardIdent at None, so a missing board is built here with its own ident
    // before it is stored.
    if (!Board.ContainsKey(board)) {
        ShopItemBoardCollection fresh;
        fresh.BoardIdent = board;
        Board.Set(board, std::move(fresh));
    }
    return Board.At(board);
}
void ShopLocal::SetBoard(MergeBoardIdent board, ShopItemBoardCollection collection) {
    Board.Set(board, std::move(collection));
}
ShopItemRepeatCollection& ShopLocal::GetRepeatItems(const std::string& tab) {
    return Made(RepeatItems, tab);
}

// Puts a new item into the slot, so a key that is drawn again starts without the count of its
// earlier draw.
void ShopLocal::AddShopItem(MergeBoardIdent board, const std::string& shopKey, const std::string& itemKey,
                            Currencies currency) {
    auto item = NewItem<ShopItemBoardLocal>(shopKey);
    item.BoardIdent = board;
    item.ItemKey = itemKey;
    item.Currencies = currency;
    GetBoard(board).Items.Set(shopKey, std::move(item));
}
ShopItemBoardLocal* ShopLocal::GetShopItem(MergeBoardIdent board, const std::string& shopKey) {
    ShopItemBoardCollection* const present = Board.Find(board);
    return present ? present->Items.Find(shopKey) : nullptr;
}

// --- The counters ---------------------------------------------------------------------------------------

ShopItemLocal* ShopLocal::GetShopItemLocal(const std::string& shopKey) {
    // Begins an empty chain with the offer asked for, so for a chain the result is not null. For
    // the other stores null means that nothing was recorded or drawn. The const_cast is allowed
    // because this method is not const, so the item found belongs to a shop that may be changed.
    const std::string tab(DataShop::PlaceOf(shopKey).TabID);
    if (StoreOf(tab) == Store::Repeat && !GetRepeatItems(tab).Item) GetRepeatItems(tab).SetItem(shopKey);
    return const_cast<ShopItemLocal*>(Present(*this, shopKey));
}

// Not a pure read: for a chain without an item it begins the chain through GetShopItemLocal. The
// const overload leaves the chain empty and returns 0.
int ShopLocal::GetPurchaseCount(const std::string& shopKey) {
    const ShopItemLocal* const item = GetShopItemLocal(shopKey);
    return item ? item->PurchaseCount.Value() : 0;
}

int ShopLocal::GetPurchaseCount(const std::string& shopKey) const {
    const ShopItemLocal* const item = Present(*this, shopKey);
    return item ? item->PurchaseCount.Value() : 0;
}

void ShopLocal::SetPurchaseCount(const std::string& shopKey, int count) {
    const std::string tab(DataShop::PlaceOf(shopKey).TabID);
    // An existing item, or the present one of a chain, just takes the count. Past this line the
    // offer has no item yet, and only the daily store may make one: a board slot needs goods and a
    // currency, which only AddShopItem gives it, so there the count is dropped with an error.
    if (ShopItemLocal* const item = GetShopItemLocal(shopKey)) return item->PurchaseCount.SetValue(count);
    if (StoreOf(tab) == Store::Board)
        return Debug::LogError("Board " + base::NameOf(DataShop::GetBoardType(tab)) + " has no slot " +
                               shopKey);
    auto item = NewItem<ShopItemDailyLocal>(shopKey);
    item.PurchaseCount.SetValue(count);
    GetDailyItems(tab).Items.Set(shopKey, std::move(item));
}

void ShopLocal::AddPurchaseCount(const std::string& shopKey) {
    // The count goes first because it may create the daily item that the second lookup needs. For
    // a board slot that was never drawn both steps do nothing but log.
    SetPurchaseCount(shopKey, GetPurchaseCount(shopKey) + 1);
    if (ShopItemLocal* const item = GetShopItemLocal(shopKey))
        item->LatestPurchase = GameUtils::GetGameTime().Ticks();
}

// Goes straight to the daily store without asking the tables for the offer's place. UserData uses
// it while a document is being read, with a tab it got from SaveTables.
void ShopLocal::AddDailyPurchase(const std::string& tab, const std::string& shopKey) {
    auto& items = GetDailyItems(tab).Items;
    if (!items.ContainsKey(shopKey)) items.Set(shopKey, NewItem<ShopItemDailyLocal>(shopKey));
    ShopItemDailyLocal& item = items.At(shopKey);
    item.PurchaseCount.SetValue(item.PurchaseCount.Value() + 1);
    item.LatestPurchase = GameUtils::GetGameTime().Ticks();
}

// --- Periods and locks ----------------------------------------------------------------------------------

base::DateTime ShopLocal::GetEndTime(const std::string& shopKey) const {
    const std::string tab(DataShop::PlaceOf(shopKey).TabID);
    const auto endOf = [](const auto* collection) { return collection ? collection->End : base::DateTime(); };
    switch (StoreOf(tab)) {
        case Store::Board:
            return endOf(Board.Find(DataShop::GetBoardType(tab)));
        case Store::Repeat:
            return endOf(RepeatItems.Find(tab));
        case Store::Daily:
            break;
    }
    return endOf(ShopItems.Find(tab));
}

// Creates the collection when it is missing, so a period can be set before anything was bought.
// GetEndTime creates nothing and answers with the earliest date instead.
void ShopLocal::SetEndTime(const std::string& shopKey, const base::DateTime& end) {
    const std::string tab(DataShop::PlaceOf(shopKey).TabID);
    switch (StoreOf(tab)) {
        case Store::Board:
            return GetBoard(DataShop::GetBoardType(tab)).SetEndTime(end);
        case Store::Repeat:
            return GetRepeatItems(tab).SetEndTime(end);
        case Store::Daily:
            GetDailyItems(tab).End = end;
    }
}

// Cannot be const: a missing board or chain is created just by asking. A missing daily tab gives 0
// and stays missing.
int ShopLocal::GetRefreshCount(const std::string& tab) {
    switch (StoreOf(tab)) {
        case Store::Board:
            return GetBoard(DataShop::GetBoardType(tab)).RefreshCount;
        case Store::Repeat:
            return GetRepeatItems(tab).RefreshCount;
        case Store::Daily:
            break;
    }
    const ShopItemDailyCollection* const items = ShopItems.Find(tab);
    return items ? items->RefreshCount : 0;
}

void ShopLocal::AddRefreshCount(const std::string& tab, int value) {
    switch (StoreOf(tab)) {
        case Store::Board:
            GetBoard(DataShop::GetBoardType(tab)).RefreshCount += value;
            return;
        case Store::Repeat:
            GetRepeatItems(tab).RefreshCount += value;
            return;
        case Store::Daily:
            GetDailyItems(tab).RefreshCount += value;
    }
}

// The lock hangs on both the count and the time: resetting the count opens the offer at once, even
// one locked for good. With 24 hours, a purchase on Monday at 10:00 locks until just before
// Tuesday at 10:00, as the comparison is strict.
bool ShopLocal::CheckLimitedPurchase(const std::string& shopKey, int hours) const {
    const ShopItemLocal* const item = Present(*this, shopKey);
    if (!item || item->PurchaseCount.Value() < 1) return false;
    return hours == 0 ||
           GameUtils::GetGameTime() < base::DateTime(item->LatestPurchase) + base::TimeSpan::FromHours(hours);
}
bool ShopLocal::CheckLimitedPurchase(const std::string& shopKey) const {
    return CheckLimitedPurchase(shopKey, DataShop::PlaceOf(shopKey).LockHours);
}

base::DateTime ShopLocal::GetEnergyBoosterExpiredTime() const {
    const std::string key = "EnergyBooster_0";
    const ShopItemLocal* const item = Present(*this, key);
    if (!item || item->PurchaseCount.Value() < 1) return {};
    return base::DateTime(item->LatestPurchase) + base::TimeSpan::FromHours(DataShop::PlaceOf(key).LockHours);
}

void ShopLocal::SetPayInfo(const std::string& shopKey, int firstInstallVersion, int jewel, int coin) {
    // Purchases before that version were never counted, so its payers keep an empty record.
    constexpr int LastUncountedVersion = 1025;
    // Skips only payers with no counted purchase whose first version is 1025 or lower. A player
    // from version 1000 who never paid passes the first test and gets PayCount 1, and from then on
    // the second test holds.
    if (!IsPayUser || PayCount > 0 || firstInstallVersion > LastUncountedVersion) {
        LastPayItem = shopKey;
        ++PayCount;
        LastPayTime = GameUtils::GetGameTime();
        LastPayJewel = jewel;
        LastPayCoin = coin;
    }
    // Must come after the test above. Set earlier, it would make the first purchase of a player
    // from an old version look like one of the uncounted ones.
    IsPayUser = true;
}

}  // namespace QX
