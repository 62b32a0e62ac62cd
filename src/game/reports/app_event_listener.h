/*
 * Declares one object that stands behind two interfaces, so that the board and the economy can
 * report without knowing the analytics code. Its methods keep nothing between calls; the only
 * state is one subscription.
 */
#pragma once

#include "base/observable.h"
#include "game/board/neighbours.h"
#include "game/data/economy/economy_neighbours.h"

namespace QX {

// Passes on what the board and the economy tell analytics.
class AppEventListener final : public IAppEventManager, public IEconomyEvents {
  public:
    // Listening begins here, so energy is logged as soon as the object exists, without any further
    // call.
    AppEventListener();

    // The short form counts a single occurrence: it equals the call below with the value 1.
    void LogDBEvent(std::string_view statistic) override { LogDBEvent(statistic, 1); }
    void LogDBEvent(std::string_view statistic, int value) override;

    void LogEvent_InGame_Merged(std::string_view itemName) override;
    void LogEvent_InGame_Product(std::string_view itemName) override;
    void LogEvent_InGame_Sale(std::string_view itemName) override;
    void LogEvent_InGame_UndoSale(std::string_view itemName) override;
    void LogEvent_CHARGE_ENERGE(MergeBoardIdent board, std::string_view itemType) override;
    void LogEvent_ZERO_ENERGE(MergeBoardIdent board, ItemType producer) override;
    void LogEvent_EVENT_EXP(ItemType itemType) override;
    void LogEvent_Currency_CoinGenerated_Bubble(int coins) override;
    void TryLogEvent_Currency_CoinGenerated(ItemType source, ItemType product) override;

    void LogEvent_Currency_CoinEarned(int count, CoinEarnedBy earnedBy) override;
    void LogEvent_Currency_CoinSpent(int count, CoinSpent spent) override;
    void LogEvent_Currency_JewelEarned(int count, JewelEarnedBy earnedBy) override;
    void LogEvent_Currency_JewelSpent(int count, JewelSpent spent,
                                      std::optional<SkippedTime> skipped) override;
    void LogEvent_CURRENCY_USED_AFTER_PURCHASE(CoinSpent spent, int used) override;
    void LogEvent_CURRENCY_USED_AFTER_PURCHASE(JewelSpent spent, int used) override;

  private:
    // Held as a member so that listening ends together with the object.
    base::Subscription energy_;
};

}  // namespace QX
