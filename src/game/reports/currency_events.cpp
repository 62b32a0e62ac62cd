/*
 * Builds the events for earning and spending coins and jewels, for energy and for purchases. An
 * operation hands EventDraft::Report a name and a callback, which fills the draft with amounts and
 * facts about the player; static helpers pick the categories, store rows and boards. What ties
 * separate calls together is the player's Shop record. LogEvent_Currency_Purchased reads the
 * previous payment from it, so it has to run before the new one is recorded; the after-purchase
 * operation reads the new one and clears LastPayItem once a matching spending has been handed
 * over.
 */
#include <algorithm>
#include <stdexcept>

#include "game/data/enums/item_names.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/merge_board_local.h"
#include "game/data/save/shop_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_item.h"
#include "game/data/tables/shop_rows.h"
#include "game/reports/app_event_manager.h"
#include "game/reports/event_draft.h"
#include "game/util/game_time.h"

// Currencies, energy and purchases.
namespace QX {

// --- Earned and spent

void AppEventManager::LogEvent_Currency_JewelEarned(int count, JewelEarnedBy earnedBy) {
    EventDraft::Report("JEWEL_EARNED", [&](EventDraft& event) {
        // The amount goes out twice, as valueToSum and as HOW_MANY_JEWELS. The reason is under
        // EARNED_BY here, while coins use REWARD_TYPE.
        event.Add("valueToSum", count).UserLevel().Add("EARNED_BY", GetEarnedByStr(earnedBy));
        event.Add("HOW_MANY_JEWELS", count).ConnectedDays().EverPaid();
    });
}

void AppEventManager::LogEvent_Currency_JewelSpent(int count, JewelSpent spent,
                                                   std::optional<SkippedTime> skipped) {
    EventDraft::Report("JEWEL_SPENT", [&](EventDraft& event) {
        event.Add("valueToSum", count).Add("HOW_MANY_JEWELS", count).Add("CATEGORY", GetSpentStr(spent));
        event.UserLevel().ConnectedDays().EverPaid();
        // Both conditions are needed: a Time_Skip without times is still told, just without TIME
        // and REMAIN_TIME, and times given with another reason are ignored.
        if (spent == JewelSpent::Time_Skip && skipped)
            event.Add("TIME", skipped->Time).Add("REMAIN_TIME", skipped->Remain);
    });
}

void AppEventManager::LogEvent_Currency_CoinEarned(int count, CoinEarnedBy earnedBy) {
    EventDraft::Report("COIN_EARNED", [&](EventDraft& event) {
        event.Add("valueToSum", count).UserLevel().Add("REWARD_TYPE", GetEarnedByStr(earnedBy));
        event.Add("HOW_MANY_COINS", count).ConnectedDays().EverPaid();
    });
}

void AppEventManager::LogEvent_Currency_CoinSpent(int count, CoinSpent spent) {
    EventDraft::Report("COIN_SPENT", [&](EventDraft& event) {
        event.Add("valueToSum", count).Add("HOW_MANY_COINS", count).Add("CATEGORY", GetSpentStr(spent));
        event.UserLevel().ConnectedDays().EverPaid();
    });
}

void AppEventManager::LogEvent_Currency_CoinGenerated(int count, CoinGenerated generated) {
    EventDraft::Report("COIN_GENERATED", [&](EventDraft& event) {
        event.Add("valueToSum", count).Add("HOW_MANY_COINS", count);
        // Unlike the earned and spent events, this one does not tell whether the player has ever
        // paid.
        event.Add("CATEGORY", GetGeneratedStr(generated)).UserLevel().ConnectedDays();
    });
}

// Groups the item that gave the coins by kind, so BlueChest_01 and BlueChest_02 both count as
// Blue_Chest. An item not named here becomes ETC.
static CoinGenerated SourceOf(ItemType item) {
    switch (item) {
        case ItemType::BlueChest_01:
        case ItemType::BlueChest_02:
            return CoinGenerated::Blue_Chest;
        case ItemType::GoldChest_01:
            return CoinGenerated::Gold_Chest;
        case ItemType::Bank_01:
        case ItemType::Bank_02:
        case ItemType::Bank_03:
            return CoinGenerated::Bank;
        default:
            return CoinGenerated::ETC;
    }
}

void AppEventManager::TryLogEvent_Currency_CoinGenerated(ItemType fromType, ItemType itemType) {
    // Callers may pass whatever item came out; only coins go on. The test compares enum values, so
    // Gold_01 to Gold_06 must stay in one unbroken run with no other item between them.
    if (itemType < ItemType::Gold_01 || itemType > ItemType::Gold_06) return;
    const ItemRow* const coins = DataItem::GetData(itemType);
    // The amount is what a tap on the coin item gives, taken from the item table. A coin item
    // without a row or without tap data is passed over silently.
    if (coins && coins->ItemTap) LogEvent_Currency_CoinGenerated(coins->ItemTap->Gold, SourceOf(fromType));
}

// --- The first spending after a purchase

static CurrencyUsed UseOf(CoinSpent spent) {
    // There is no default, so a compiler can warn when a new reason is not handled here. ETC
    // leaves the switch and reaches the return below.
    switch (spent) {
        case CoinSpent::Inventory:
            return CurrencyUsed::Inventory;
        case CoinSpent::Daily_Deals:
            return CurrencyUsed::Daily_Deals;
        case CoinSpent::Flash_Sale:
            return CurrencyUsed::Flash_Sale;
        case CoinSpent::Boxes:
            return CurrencyUsed::Boxes;
        case CoinSpent::ETC:
            break;
    }
    return CurrencyUsed::ETC;
}

static CurrencyUsed UseOf(JewelSpent spent) {
    switch (spent) {
        case JewelSpent::Energy:
            return CurrencyUsed::Energy;
        case JewelSpent::Object_Bubble_Unlock:
            return CurrencyUsed::Object_Bubble_Unlock;
        case JewelSpent::Time_Skip:
            return CurrencyUsed::Time_Skip;
        case JewelSpent::Web_Unlock:
            return CurrencyUsed::Web_Unlock;
        case JewelSpent::Shop:
            return CurrencyUsed::Shop;
        case JewelSpent::ShopRefresh:
            return CurrencyUsed::ShopRefresh;
        case JewelSpent::FlowerGardenFactory_Unlock:
            return CurrencyUsed::FlowerGardenFactory_Unlock;
        // This reason has no counterpart in CurrencyUsed. As ETC it is in neither list of IsUseOf,
        // so it never counts as the use of a purchase.
        case JewelSpent::FlowerBoardQuest_Refresh:
        case JewelSpent::Etc:
            break;
    }
    return CurrencyUsed::ETC;
}

void AppEventManager::LogEvent_CURRENCY_USED_AFTER_PURCHASE(CoinSpent spent, int used) {
    LogEvent_CURRENCY_USED_AFTER_PURCHASE(UseOf(spent), "Coin", used);
}
void AppEventManager::LogEvent_CURRENCY_USED_AFTER_PURCHASE(JewelSpent spent, int used) {
    LogEvent_CURRENCY_USED_AFTER_PURCHASE(UseOf(spent), "Jewel", used);
}

// Returns a reference into the table, not a copy. An unknown key throws, so call it where an
// exception can be dealt with; LogEvent_Currency_Purchased does so inside the callback it gives to
// Report.
static const Shop_InAppRow& StoreRow(const std::string& shopKey) {
    const auto* const row = GameTables::Get<Shop_InAppRow>(shopKey);
    if (!row) throw std::invalid_argument("the store does not sell '" + shopKey + "'");
    return *row;
}

// Whether it is what the coins or diamonds of that purchase are bought for.
static bool IsUseOf(const Shop_InAppRow& purchase, CurrencyUsed used) {
    using enum CurrencyUsed;
    const auto has = [&](const char* item) { return std::ranges::count(purchase.ItemKey, item) > 0; };
    const auto isOneOf = [used](std::initializer_list<CurrencyUsed> uses) {
        return std::ranges::count(uses, used) > 0;
    };
    // A package holding both currencies matches through either list, and Flash_Sale stands in
    // both. For a purchase of only "Coin", Boxes matches and Energy does not. ETC matches nothing.
    return (has("Coin") && isOneOf({Inventory, Daily_Deals, Flash_Sale, Boxes})) ||
           (has("Diamond") && isOneOf({Energy, Object_Bubble_Unlock, Time_Skip, Web_Unlock, Shop, ShopRefresh,
                                       Flash_Sale, FlowerGardenFactory_Unlock}));
}

void AppEventManager::LogEvent_CURRENCY_USED_AFTER_PURCHASE(CurrencyUsed used, std::string_view useType,
                                                            int useVar) {
    if (!UserData::Instance) return;
    ShopLocal& shop = *UserData::Instance->Shop;
    const auto* const row = GameTables::Get<Shop_InAppRow>(shop.LastPayItem);
    // Leaving here keeps LastPayItem, so the wait goes on. After buying diamonds, a
    // FlowerBoardQuest_Refresh (ETC) is passed over, and a later Energy is the one that gets told.
    if (!row || !IsUseOf(*row, used)) return;
    EventDraft::Report("CURRENCY_USED_AFTER_PURCHASE", [&](EventDraft& event) {
        event.Add("PRICE_IN_DOLLAR", row->InAppUSD).Add("PRODUCT_NAME", shop.LastPayItem);
        // The days are worked out with the time of the last payment, which is why the draft's own
        // ConnectedDays() is not used.
        event.DevicePlatform().UserLevel().Add("CONNECTED_DAYS",
                                               GetConnectedDays(event.Player(), shop.LastPayTime));
        event.Add("PLAYER_TOTAL_PURCHASED_COUNT", shop.PayCount);
        event.Add("HOW_MANY_JEWELS", shop.LastPayJewel).Add("HOW_MANY_COINS", shop.LastPayCoin);
        event.Add("CATEGORY", GetCurrencyUsedStr(used)).Add("TYPE", useType).Add("AMOUNT", useVar);
    });
    // Ends the wait, so that further spendings are not told for the same purchase. It must come
    // after Report, whose callback still reads LastPayItem for PRODUCT_NAME.
    shop.LastPayItem.clear();
}

// --- Energy

void AppEventManager::LogEvent_ENERGY_CONSUME(MergeBoardIdent board, int amount) {
    EventDraft::Report("ENERGY_CONSUME", [&](EventDraft& event) {
        // TYPE carries the board's ident itself; the two events below tell only whether it is a
        // main board.
        event.UserLevel().EverPaid().ConnectedDays().Add("AMOUNT", amount).Add("TYPE", board);
    });
}

// Hands back the draft it was given, so that callers can go on chaining after it.
static EventDraft& AddMainBoard(EventDraft& event, MergeBoardIdent board) {
    return event.Add("MAIN_BOARD", YesOrNo(EnumExtensions::IsMainBoard(board)));
}

void AppEventManager::LogEvent_CHARGE_ENERGE(MergeBoardIdent boardIdent, std::string_view key) {
    EventDraft::Report("CHARGE_ENERGE", [&](EventDraft& event) {
        AddMainBoard(event.Count().UserLevel(), boardIdent).EverPaid().Add("CATEGORY", key);
        event.PastEvents().EventTime().ConnectedDays();
    });
}

void AppEventManager::LogEvent_ZERO_ENERGE(MergeBoardIdent boardIdent, ItemType itemType) {
    EventDraft::Report("ZERO_ENERGE", [&](EventDraft& event) {
        std::string quests;
        // Joins the numbers of the opened quests with commas: 12 and 15 give "12,15", and no
        // opened quest gives an empty text. The parentheses matter, because without them the first
        // number would be lost.
        for (const int quest : event.Player().Quest->Opened)
            quests += (quests.empty() ? "" : ",") + std::to_string(quest);
        AddMainBoard(event.Count().UserLevel(), boardIdent).EverPaid().Add("CATEGORY", quests);
        event.Add("OBJ_NAME", itemType).PastEvents().EventTime().ConnectedDays();
    });
}

// --- Shop

void AppEventManager::LogEvent_Currency_Purchased(const std::string& shopKey) {
    EventDraft::Report("PURCHASED", [&](EventDraft& event) {
        const Shop_InAppRow& row = StoreRow(shopKey);
        event.Add("valueToSum", row.InAppUSD).Add("PRICE_IN_DOLLAR", row.InAppUSD);
        event.Add("PRODUCT_NAME", row.InAppKey).DevicePlatform().UserLevel().ConnectedDays();
        // Reads the payment before this one. Were the purchase already recorded, LastPayTime would
        // be its own time and the gap to the previous purchase would be lost.
        event.Add("PLAYER_DAYS_SINCE_LAST_PURCHASE",
                  static_cast<int>(GameUtils::GetFlooredDiffDays(event.Player().Shop->LastPayTime)));
        event.Add("HELP_DESK_COUNT", event.Player().SupportConversationCount);
    });
}

// Counts the empty slots, so NUMBER_OF_FIELD means free places and not the size of the board. With
// 63 slots of which 20 hold an item, it gives 43.
static int GetRemainCount(const MergeBoardLocal& board) {
    return static_cast<int>(std::ranges::count(board.BoardItems, nullptr));
}

// Finds the board of the player's event in three tries: the saved one, then the one EventBoard
// supplies, then a new one of 7 columns and 9 rows. The last two serve the count only and are not
// put into DictBoardLocals.
static MergeBoardPtr EventBoardOf(const UserData& player) {
    constexpr int columns = 7, rows = 9;
    const MergeBoardIdent ident = BoardOfEvent(player.EventDataLocal->EventKey.Value());
    if (const MergeBoardPtr* const saved = player.DictBoardLocals.Find(ident)) return *saved;
    if (auto fresh = MergeBoardLocal::EventBoard(ident)) return fresh;
    return std::make_shared<MergeBoardLocal>(ident, columns, rows);
}

static void ReportMainBoardExpansion() {
    EventDraft::Report("PURCHASED_MAIN_BOARD", [](EventDraft& event) {
        const MergeBoardPtr board = event.Player().Board(MergeBoardIdent::Main);
        event.Count().UserLevel().EverPaid().Add("NUMBER_OF_FIELD", GetRemainCount(*board)).ConnectedDays();
    });
}

static void ReportEventBoardExpansion() {
    EventDraft::Report("PURCHASED_EVENT_BOARD", [](EventDraft& event) {
        const UserData& player = event.Player();
        // Either sign is enough: the expansion found by the shop record, or the force flag being
        // exactly 1.
        const bool hasMainBoard = player.Shop->CheckBoardExpand() || player.MainBoardForceExpand.Value() == 1;
        event.Count().Add("START_EVENT", YesOrNo(player.EventDataLocal->IsProgress()));
        event.Add("HAS_MAIN_BOARD", YesOrNo(hasMainBoard)).EverPaid();
        event.Add("NUMBER_OF_FIELD", GetRemainCount(*EventBoardOf(player)));
        event.PastEvents().EventTime().ConnectedDays();
    });
}

// Takes the key of any purchase and compares it exactly. Keys other than these two report nothing,
// so callers need not sort purchases beforehand.
void AppEventManager::LogEvent_PURCHASED(std::string_view shopKey) {
    if (shopKey == "BoardExpand_0") ReportMainBoardExpansion();
    if (shopKey == "EventBoardExpand_0") ReportEventBoardExpansion();
}

// Both shop views share these parameters and differ by event name. A package's name therefore also
// arrives under CATEGORY.
static void ReportShopView(const char* name, std::string_view category) {
    EventDraft::Report(name, [&](EventDraft& event) {
        event.UserLevel().EverPaid().ConnectedDays().Device().AccountId("KV_UID").Add("CATEGORY", category);
    });
}

void AppEventManager::LogEvent_VIEW_SHOP_POPUP(std::string_view category) {
    ReportShopView("VIEW_SHOP_POPUP", category);
}
void AppEventManager::LogEvent_VIEW_SHOP_PACKAGE(std::string_view package) {
    ReportShopView("VIEW_SHOP_PACKAGE", package);
}

}  // namespace QX
