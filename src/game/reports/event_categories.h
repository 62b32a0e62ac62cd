/*
 * Defines the vocabulary of events: enums for advertisements, currencies, event points, first-run
 * milestones and server counters, with functions that give report texts for many of them. Callers
 * pass an enum value to AppEventManager, and its operations ask these functions for the text. The
 * two numbered lists are macros handed to BASE_ENUM, which keeps each name beside its number.
 */
#pragma once

#include "base/enum_names.h"
#include "game/data/enums/button_categories.h"
#include "game/data/enums/currency_reasons.h"
#include "game/data/enums/reward_ads_type.h"

// How events name what happened. The texts are what the reports of earlier versions hold: they never change.
namespace QX {

// The steps as reports tell them. AppEventManager::GetStepType derives them from eAppEvent.
enum class AdsStepType { AD_Start, AD_Loading_fail, AD_Not_Ready, AD_to_game };
enum class AdsButtonType { Cancel, Jewel, AD_Watch };  // what closed the offer of energy

// What happens to an advertisement that gives a reward.
enum class eAppEvent {
    // The numbers do not line up with AdsStepType: this one is 0, and so is AD_Start. Convert with
    // GetStepType, never with a cast.
    reward_request_failed,
    reward_request_success,
    reward_start,
    reward_close,
    reward_complete
};

// Joins the reasons for spending coins and jewels in one enum, so that one operation can serve
// both currencies. A new reason needs a case in UseOf, a place in IsUseOf and a text in
// GetCurrencyUsedStr.
enum class CurrencyUsed {
    Energy,
    Object_Bubble_Unlock,
    Time_Skip,
    Web_Unlock,
    Shop,
    ShopRefresh,
    Inventory,
    Daily_Deals,
    Flash_Sale,
    Boxes,
    FlowerGardenFactory_Unlock,
    ETC
};

// Numbering starts at 1, so a zero value is none of these and would be told as "ETC".
enum class CoinGenerated { Bubble = 1, Bank = 2, Blue_Chest = 3, Gold_Chest = 4, ETC = 99 };

enum class EventPointEarnedCategory {
    Main_Task,
    Lemon_Task,
    Flower_Task,
    FlowerBoard_Task,
    Get_Gift,
    InGame,
    Shop,
    ETC
};

// The milestones of a player's very first run, in the order in which he usually meets them.
#define FIRST_PROGRESS_STEPS(X)      \
    X(App_Launched, 0)               \
    X(Title_Screen, 1)               \
    X(Loading_Resources_Finished, 2) \
    X(First_Cutscene_Started, 3)     \
    X(First_Cutscene_Ended, 4)       \
    X(First_Choice_Started, 5)       \
    X(First_Choice_Ended, 6)         \
    X(Intro_Cutscene_Ended, 7)       \
    X(First_Tutorial_Started, 8)     \
    X(First_Merge_Finished, 9)       \
    X(Second_Merge_Finished, 10)     \
    X(Third_Merge_Finished, 11)      \
    X(First_Generate_Finished, 12)   \
    X(First_Unlock_Finished, 13)     \
    X(Second_Unlock_Finished, 14)    \
    X(First_Tutorial_Finished, 15)   \
    X(First_Quest_Tapped, 16)        \
    X(First_Quest_Finished, 17)      \
    X(Second_Choice_Started, 18)     \
    X(Second_Choice_Ended, 19)       \
    X(Second_Tutorial_Started, 20)   \
    X(Second_Generate_Finished, 21)  \
    X(Second_Tutorial_Merge, 22)     \
    X(Second_Quest_Tapped, 23)       \
    X(Second_Quest_Finished, 24)     \
    X(Third_Generate_Finished, 25)   \
    X(Third_Quest_Finished, 26)      \
    X(Quest_Cleared_4, 27)           \
    X(Quest_Cleared_5, 28)
// The numbers run from 0 to 28 without a gap. A step added at the end needs a backslash on the
// line before it, or the macro ends too early.
BASE_ENUM(FirstProgress, FIRST_PROGRESS_STEPS)

// What the game server counts. The names are the keys under which it does.
#define APP_EVENT_TYPES(X)    \
    X(app, 0)                 \
    X(user_level, 1)          \
    X(quest_clear, 2)         \
    X(energy_0, 3)            \
    X(buy_energy, 4)          \
    X(buy_inventory, 5)       \
    X(buy_safe, 6)            \
    X(buy_energy_box, 7)      \
    X(buy_flash_sale, 8)      \
    X(buy_jewel, 9)           \
    X(buy_coin, 10)           \
    X(board_full, 11)         \
    X(board_almost_full, 12)  \
    X(sell_object, 13)        \
    X(sell_object_source, 14) \
    X(merge_impossible, 15)   \
    X(merge_max_xp, 16)       \
    X(merge_max_jewel, 17)    \
    X(merge_max_gold, 18)     \
    X(merge_level_4, 19)      \
    X(merge_level_5, 20)      \
    X(merge_level_6, 21)      \
    X(merge_level_7, 22)      \
    X(merge_level_8, 23)      \
    X(merge_level_9_more, 24) \
    X(Shop_open, 25)          \
    X(BGM_off, 26)            \
    X(effect_off, 27)
BASE_ENUM(AppEventType, APP_EVENT_TYPES)

const char* GetRewardAdsTypeByStr(RewardAdsType type);
// These functions return pointers to constant text that lasts for the whole run, never null.
const char* GetAdsStepTypeByStr(AdsStepType type);
const char* GetAdsButtonTypeByStr(AdsButtonType type);
const char* GetCurrencyUsedStr(CurrencyUsed used);
// The argument's type picks the overload, so jewel and coin reasons with the same name can still
// have different texts.
const char* GetEarnedByStr(JewelEarnedBy earnedBy);
const char* GetEarnedByStr(CoinEarnedBy earnedBy);
// The fallbacks of this pair differ: "Etc" for jewels, "ETC" for coins.
const char* GetSpentStr(JewelSpent spent);
const char* GetSpentStr(CoinSpent spent);
const char* GetGeneratedStr(CoinGenerated generated);
// Board buttons get the prefix "Ingame - "; lobby buttons do not.
const char* GetButtonStr(IngameButtonCategory category);
const char* GetButtonStr(LobbyButtonCategory category);
const char* GetEventPointEarnedStr(EventPointEarnedCategory category);

}  // namespace QX
