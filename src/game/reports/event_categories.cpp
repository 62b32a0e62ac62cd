/*
 * Turns the enum values that events carry into their report texts. Each public function brings its
 * enum's names into scope, then gives TextOf a table of pairs and a text for values not in it.
 * Nothing is stored between calls, and the order of calls does not matter. The spelling of each
 * table and of its fallback is its own, so they cannot be merged or tidied without changing what
 * reports hold.
 */
#include "game/reports/event_categories.h"

#include <initializer_list>
#include <utility>

namespace QX {

// Searches the pairs in order and returns the first match, or other when there is none. E is
// deduced from value alone, since the braced pairs cannot supply it. The texts passed in this file
// are string literals, so the returned pointers stay valid for the whole run and are not to be
// freed.
template <class E>
static const char* TextOf(E value, std::initializer_list<std::pair<E, const char*>> texts,
                          const char* other) {
    for (const auto& [known, text] : texts)
        if (known == value) return text;
    return other;
}

const char* GetRewardAdsTypeByStr(RewardAdsType type) {
    using enum RewardAdsType;
    // A value without a pair becomes lower-case "etc", as in the other two advertisement tables.
    // The tables further down use "ETC" or "Etc".
    return TextOf(
        type,
        {{Lobby_Ads, "Lobby Ads"}, {Ingame_energy, "Ingame energy"}, {Ingame_TimeSkip, "Ingame Time Skip"}},
        "etc");
}

const char* GetAdsStepTypeByStr(AdsStepType type) {
    using enum AdsStepType;
    // All four steps are listed, so "etc" can only come from a number outside the enum.
    return TextOf(type,
                  {{AD_Start, "AD Start"},
                   {AD_Loading_fail, "AD Loading fail"},
                   {AD_Not_Ready, "AD Not Ready"},
                   {AD_to_game, "AD to game"}},
                  "etc");
}

const char* GetAdsButtonTypeByStr(AdsButtonType type) {
    using enum AdsButtonType;
    return TextOf(type, {{Cancel, "Cancel"}, {Jewel, "Jewel"}, {AD_Watch, "AD Watch"}}, "etc");
}

const char* GetCurrencyUsedStr(CurrencyUsed used) {
    using enum CurrencyUsed;
    // ETC has a pair of its own and gives "ETC", while the fallback is spelled "Etc". As every
    // named value is listed, "Etc" appears only for a number outside the enum.
    return TextOf(used,
                  {{Energy, "Energy"},
                   {Object_Bubble_Unlock, "Object Bubble Unlock"},
                   {Time_Skip, "Time Skip"},
                   {Web_Unlock, "Web Unlock"},
                   {Shop, "Shop"},
                   {ShopRefresh, "ShopRefresh"},
                   {Inventory, "Inventory"},
                   {Daily_Deals, "Daily Deals"},
                   {Flash_Sale, "Flash Sale"},
                   {Boxes, "Boxes"},
                   {FlowerGardenFactory_Unlock, "FlowerGardenFactory Unlock"},
                   {ETC, "ETC"}},
                  "Etc");
}

const char* GetEarnedByStr(JewelEarnedBy earnedBy) {
    using enum JewelEarnedBy;
    // The fallback matches the one for coins below, so an unlisted reason reads the same for both
    // currencies.
    return TextOf(earnedBy,
                  {{Purchased_with_Money, "Purchased with Money"},
                   {Object_Collection_Reward, "Object Collection Reward"},
                   {Ingame_Board, "Ingame Board"}},
                  "ETC");
}

const char* GetEarnedByStr(CoinEarnedBy earnedBy) {
    using enum CoinEarnedBy;
    // LobbyAds is written as one word, unlike "Lobby Ads" in the table of advertisement types.
    // They are separate report values.
    return TextOf(earnedBy,
                  {{Purchased_with_Money, "Purchased with Money"},
                   {Object_Level_Reward, "Object Level Reward"},
                   {Ingame_Board, "Ingame Board"},
                   {Object_Sell, "Object Sell"},
                   {LobbyAds, "LobbyAds"},
                   {FlowerBoardQuest_Complete, "FlowerBoardQuest Complete"}},
                  "ETC");
}

const char* GetSpentStr(JewelSpent spent) {
    using enum JewelSpent;
    // FlowerBoardQuest_Refresh keeps its own text in JEWEL_SPENT, although UseOf turns it into ETC
    // for the event after a purchase. The fallback is "Etc" here and "ETC" for coins.
    return TextOf(spent,
                  {{Energy, "Energy"},
                   {Object_Bubble_Unlock, "Object Bubble Unlock"},
                   {Time_Skip, "Time Skip"},
                   {Web_Unlock, "Web Unlock"},
                   {Shop, "Shop"},
                   {ShopRefresh, "ShopRefresh"},
                   {FlowerGardenFactory_Unlock, "FlowerGardenFactory Unlock"},
                   {FlowerBoardQuest_Refresh, "FlowerBoardQuest Refresh"}},
                  "Etc");
}

const char* GetSpentStr(CoinSpent spent) {
    using enum CoinSpent;
    // CoinSpent::ETC has no pair and gets its text from the fallback.
    return TextOf(spent,
                  {{Inventory, "Inventory"},
                   {Daily_Deals, "Daily Deals"},
                   {Flash_Sale, "Flash Sale"},
                   {Boxes, "Boxes"}},
                  "ETC");
}

const char* GetGeneratedStr(CoinGenerated generated) {
    using enum CoinGenerated;
    // Pairs are matched by value and not by position, so the gap in the enum's numbers up to ETC =
    // 99 does no harm. ETC itself takes the fallback.
    return TextOf(
        generated,
        {{Bubble, "Bubble"}, {Bank, "Bank"}, {Blue_Chest, "Blue Chest"}, {Gold_Chest, "Gold Chest"}}, "ETC");
}

const char* GetButtonStr(IngameButtonCategory category) {
    using enum IngameButtonCategory;
    // The prefix keeps board buttons apart from lobby ones: Energy is "Ingame - Energy" here and
    // plain "Energy" in the lobby table. The fallback carries the prefix too, so a new button
    // needs its pair written with it.
    return TextOf(category,
                  {{Inventory, "Ingame - Inventory"},
                   {Shop, "Ingame - Shop"},
                   {Coin, "Ingame - Coin"},
                   {Jewel, "Ingame - Jewel"},
                   {Level, "Ingame - Level"},
                   {Energy, "Ingame - Energy"},
                   {Quest, "Ingame - Quest"},
                   {Exit, "Ingame - Exit"},
                   {Information, "Ingame - Information"},
                   {JewelCollection, "Ingame - Jewel Collection"},
                   {CoinCollection, "Ingame - Coin Collection"},
                   {PopupInformation, "Ingame - Popup Information"},
                   {Sell, "Ingame - Sell"},
                   {AlertPopupYes, "Ingame - Alert Popup-Yes"},
                   {AlertPopupNo, "Ingame - Alert Popup-No"},
                   {FlowerInventory, "Ingame - FlowerInventory"},
                   {Dump, "Ingame - Dump"},
                   {FlowerQuest, "Ingame - FlowerQuest"}},
                  "Ingame - ETCButton");
}

const char* GetButtonStr(LobbyButtonCategory category) {
    using enum LobbyButtonCategory;
    // Switches have one value for each state, so turning the music off is told as "BGM Off" and
    // not as a button plus a flag.
    return TextOf(category,
                  {{Level, "Level"},
                   {Energy, "Energy"},
                   {Coin, "Coin"},
                   {Jewel, "Jewel"},
                   {Option, "Option"},
                   {Ingame, "Ingame"},
                   {Quest, "Quest"},
                   {Effect_On, "Effect On"},
                   {Effect_Off, "Effect Off"},
                   {BGM_On, "BGM On"},
                   {BGM_Off, "BGM Off"},
                   {Push, "Push"},
                   {Question, "Question"},
                   {Find, "Find"},
                   {Zoom_Out, "Zoom Out"},
                   {Zoom_In, "Zoom In"}},
                  "ETC");
}

const char* GetEventPointEarnedStr(EventPointEarnedCategory category) {
    using enum EventPointEarnedCategory;
    // A category without a pair is told as "ETC" and cannot be told apart from ETC itself in the
    // reports.
    return TextOf(category,
                  {{Main_Task, "Main Task"},
                   {Lemon_Task, "Lemon Task"},
                   {Flower_Task, "Flower Task"},
                   {Get_Gift, "Get Gift"},
                   {InGame, "InGame"}},
                  "ETC");
}

}  // namespace QX
