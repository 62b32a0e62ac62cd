/*
 * Hands calls made through the board's and the economy's interfaces to the static functions of
 * AppEventManager. Where the two sides do not match, the method adapts the call: a statistic's
 * text becomes an enum value, and coins from a bubble get their source added. Energy is the
 * exception, as it arrives as a broadcast message and not as a call.
 */
#include "game/reports/app_event_listener.h"

#include "base/message_broker.h"
#include "game/data/save/app_event_data_local.h"
#include "game/reports/app_event_manager.h"
#include "game/util/debug.h"

namespace QX {

using Events = AppEventManager;

// The callback uses nothing of this object, only the message, which brings the board and the
// amount.
AppEventListener::AppEventListener()
    : energy_(base::Receive<EnergyConsumedInDay>().Subscribe(
          [](const EnergyConsumedInDay& day) { Events::LogEvent_ENERGY_CONSUME(day.Board, day.Amount); })) {}

// The text must match an AppEventType by name. One that does not is reported as an error and
// dropped, and the game goes on.
void AppEventListener::LogDBEvent(std::string_view statistic, int value) {
    if (const auto type = base::EnumFromText<AppEventType>(statistic))
        Events::LogDBEvent(*type, value);
    else
        GameUtils::Error("The game server does not count '" + std::string(statistic) + "'");
}

void AppEventListener::LogEvent_InGame_Merged(std::string_view itemName) {
    Events::LogEvent_InGame_Merged(itemName);
}
void AppEventListener::LogEvent_InGame_Product(std::string_view itemName) {
    Events::LogEvent_InGame_Product(itemName);
}
void AppEventListener::LogEvent_InGame_Sale(std::string_view itemName) {
    Events::LogEvent_InGame_Sale(itemName);
}
void AppEventListener::LogEvent_InGame_UndoSale(std::string_view itemName) {
    Events::LogEvent_InGame_UndoSale(itemName);
}
void AppEventListener::LogEvent_CHARGE_ENERGE(MergeBoardIdent board, std::string_view itemType) {
    Events::LogEvent_CHARGE_ENERGE(board, itemType);
}
void AppEventListener::LogEvent_ZERO_ENERGE(MergeBoardIdent board, ItemType producer) {
    Events::LogEvent_ZERO_ENERGE(board, producer);
}
void AppEventListener::LogEvent_EVENT_EXP(ItemType itemType) {
    Events::LogEvent_EVENT_EXP(itemType);
}
// The source is fixed here, so the board has only the amount to give.
void AppEventListener::LogEvent_Currency_CoinGenerated_Bubble(int coins) {
    Events::LogEvent_Currency_CoinGenerated(coins, CoinGenerated::Bubble);
}
// Nothing is tested here; both items go on as they came.
void AppEventListener::TryLogEvent_Currency_CoinGenerated(ItemType source, ItemType product) {
    Events::TryLogEvent_Currency_CoinGenerated(source, product);
}

void AppEventListener::LogEvent_Currency_CoinEarned(int count, CoinEarnedBy earnedBy) {
    Events::LogEvent_Currency_CoinEarned(count, earnedBy);
}
void AppEventListener::LogEvent_Currency_CoinSpent(int count, CoinSpent spent) {
    Events::LogEvent_Currency_CoinSpent(count, spent);
}
void AppEventListener::LogEvent_Currency_JewelEarned(int count, JewelEarnedBy earnedBy) {
    Events::LogEvent_Currency_JewelEarned(count, earnedBy);
}
// An empty skipped time is passed on as empty, not replaced by a zero.
void AppEventListener::LogEvent_Currency_JewelSpent(int count, JewelSpent spent,
                                                    std::optional<SkippedTime> skipped) {
    Events::LogEvent_Currency_JewelSpent(count, spent, skipped);
}
// The type of the first argument tells coins from jewels, so the two overloads must stay apart.
void AppEventListener::LogEvent_CURRENCY_USED_AFTER_PURCHASE(CoinSpent spent, int used) {
    Events::LogEvent_CURRENCY_USED_AFTER_PURCHASE(spent, used);
}
void AppEventListener::LogEvent_CURRENCY_USED_AFTER_PURCHASE(JewelSpent spent, int used) {
    Events::LogEvent_CURRENCY_USED_AFTER_PURCHASE(spent, used);
}

}  // namespace QX
