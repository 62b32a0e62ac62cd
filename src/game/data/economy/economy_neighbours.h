#pragma once

#include <optional>
#include <string_view>

#include "game/data/enums/currency_reasons.h"
#include "game/data/enums/merge_board_ident.h"
#include "game/data/enums/shop_from.h"

// What the economy asks of the rest of the game. Each owner implements his interface and binds it in the game
// scene; where nobody does, the economy works on with the answers given here.
namespace QX {

// What the player has before him.
struct IEconomyScreen {
    virtual ~IEconomyScreen() = default;
    virtual void ShowView(std::string_view /*viewName*/) {}  // "PlayerLevel", "BuyEnergy"
    virtual bool CheckView(std::string_view /*viewName*/) const { return false; }  // whether it is open
    virtual void ShowShop(std::string_view /*tab*/, ShopFrom) {}
    virtual void JumpShopTo(std::string_view /*tab*/, float /*seconds*/) {}  // while the shop is open
    virtual void ShowAdditionalItemReward(int /*id*/) {}
    virtual MergeBoardIdent LiveBoard() const { return MergeBoardIdent::None; }
};

// How much waiting diamonds saved, in seconds.
struct SkippedTime {
    int Time = 0;
    int Remain = 0;
};

// Analytics.
struct IEconomyEvents {
    virtual ~IEconomyEvents() = default;
    virtual void LogDBEvent(std::string_view /*statistic*/, int /*value*/) {}
    virtual void LogEvent_Currency_CoinEarned(int /*count*/, CoinEarnedBy) {}
    virtual void LogEvent_Currency_CoinSpent(int /*count*/, CoinSpent) {}
    virtual void LogEvent_Currency_JewelEarned(int /*count*/, JewelEarnedBy) {}
    virtual void LogEvent_Currency_JewelSpent(int /*count*/, JewelSpent, std::optional<SkippedTime>) {}
    virtual void LogEvent_CURRENCY_USED_AFTER_PURCHASE(CoinSpent, int /*used*/) {}
    virtual void LogEvent_CURRENCY_USED_AFTER_PURCHASE(JewelSpent, int /*used*/) {}
};

}  // namespace QX
