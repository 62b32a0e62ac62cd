#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "base/date_time.h"
#include "game/data/economy/economy_neighbours.h"
#include "game/data/enums/item_type.h"
#include "game/data/enums/merge_board_ident.h"
#include "game/data/save/quest_pass_rate_data_local.h"
#include "game/reports/event_categories.h"
#include "game/reports/event_parameters.h"

namespace platform {
class Analytics;
class Attribution;
}  // namespace platform

namespace QX {

struct UserData;

// Tells what the player does: one operation for each event, called from wherever it happens. An event goes to
// the maker's analytics and to the platform's; where one of them is not ready yet, a copy waits for it. No
// operation ever fails its caller: what cannot be told is logged and left out.
//
// The board and the economy, which lie below this room, reach it as IAppEventManager and IEconomyEvents: see
// AppEventListener. Everybody else calls it.
class AppEventManager {
  public:
    AppEventManager() = delete;

    // --- Set-up
    // Once for each run of the program, with the services that there are.
    static void RuntimeInit(platform::Analytics* analytics, platform::Attribution* attribution);
    static void Cleanup();  // forgets the run and what still waits
    static void LogEvent(const std::string& logEvent, const EventParameters* parameters);
    static void ClearParameters(EventParameters& parameters,
                                const UserData& player);  // leaves what every event tells
    // Whole calendar days since the player's first one.
    static int GetConnectedDays(const UserData& player);
    static int GetConnectedDays(const UserData& player, const base::DateTime& fromDays);

    // --- Sessions
    static void LogEvent_AppLaunched();  // waits for the player's document, where it is not there yet
    static void LogEvent_SEQUENCE_CONNECT();
    static void LogEvent_SessionTime(const std::string& session, int time);

    // --- The very first run, and how quests are passed
    static void ReportProgress(FirstProgress step);
    static void ReportProgressQuestFinished(int questIndex);  // main quests completed before
    static bool IsFirstPlay(UserData& player);
    static void LogEvent_InGame_QuestClear_For_Marketing(int count);
    static void LogEvent_QuestPassRate(int categoryCount, const QuestPassRateDataLocal::Data& data);

    // --- Currencies and energy
    static void LogEvent_Currency_JewelEarned(int count, JewelEarnedBy earnedBy);
    static void LogEvent_Currency_JewelSpent(int count, JewelSpent spent,
                                             std::optional<SkippedTime> skipped = {});
    static void LogEvent_Currency_CoinEarned(int count, CoinEarnedBy earnedBy);
    static void LogEvent_Currency_CoinSpent(int count, CoinSpent spent);
    static void LogEvent_Currency_CoinGenerated(int count, CoinGenerated generated);
    static void TryLogEvent_Currency_CoinGenerated(ItemType fromType, ItemType itemType);
    // The first spending after a purchase for money, when it was what the purchase was made for.
    static void LogEvent_CURRENCY_USED_AFTER_PURCHASE(CoinSpent spent, int used);
    static void LogEvent_CURRENCY_USED_AFTER_PURCHASE(JewelSpent spent, int used);
    static void LogEvent_CURRENCY_USED_AFTER_PURCHASE(CurrencyUsed used, std::string_view useType,
                                                      int useVar);
    static void LogEvent_ENERGY_CONSUME(MergeBoardIdent board, int amount);
    static void LogEvent_CHARGE_ENERGE(MergeBoardIdent boardIdent, std::string_view key);
    static void LogEvent_ZERO_ENERGE(MergeBoardIdent boardIdent, ItemType itemType);

    // --- Shop
    static void LogEvent_Currency_Purchased(const std::string& shopKey);  // before the purchase is recorded
    static void LogEvent_PURCHASED(std::string_view shopKey);  // any purchase; tells those of more board
    static void LogEvent_VIEW_SHOP_POPUP(std::string_view category);
    static void LogEvent_VIEW_SHOP_PACKAGE(std::string_view package);

    // --- Advertisements
    static RewardAdsType GetRewardAdsTypeFromShopKey(std::string_view shopKey);
    static bool CheckStep(eAppEvent event);           // whether it is told at all
    static AdsStepType GetStepType(eAppEvent event);  // throws std::logic_error for an unknown one
    static void LogEvent_REWARD_AD_WATCHING_STARTED(AdsStepType step, RewardAdsType type);
    static void LogEvent_REWARD_AD_WATCHING_COMPLETED(RewardAdsType type, std::string_view rewardItemId,
                                                      int rewardCount);
    static void LogEvent_REWARD_AD_WATCHING_COMPLETED_TIME_SKIP(ItemType itemType);
    static void LogEvent_LOBBY_AD_ICON_EXPOSED();
    static void LogEvent_LOBBY_AD_BUTTON_EXPOSED(AdsButtonType type, int jewel);

    // --- Board and buttons
    static void LogEvent_InGame_Merged(std::string_view itemName);
    static void LogEvent_InGame_Product(std::string_view itemName);
    static void LogEvent_InGame_Sale(std::string_view itemName);
    static void LogEvent_InGame_UndoSale(std::string_view itemName);
    static void LogEvent_InGame_SaleConform(std::string_view itemName, bool yes);
    static void LogEvent_InGame_Moved(bool moveToEmpty);
    static void LogEvent_EVENT_EXP(ItemType itemType);
    static void LogEvent_Ingame_ButtonClicked(IngameButtonCategory category);
    static void LogEvent_Lobby_ButtonClicked(LobbyButtonCategory category);

    // --- Quests and events
    static void LogEvent_MAIN_TASK(int questID);
    static void LogEvent_InGame_QuestClear(int count);  // main quests completed, with this one
    static void LogEvent_EVENT_TASK(MergeBoardIdent boardIdent, int questID);
    static void LogEvent_EVENT_POINT_EARNED(const std::string& eventKey, int value, int questID,
                                            EventPointEarnedCategory category);
    static void LogEvent_EVENT_POINT_EARNED(const std::string& eventKey, int value,
                                            std::string_view productID, EventPointEarnedCategory category);

    // --- Story, rooms and ratings
    static void LogEvent_Lobby_ScriptChoiced(int selectableGroup);
    static void LogEvent_Setting_Prop(int probId);
    static void LogEvent_Episode_Start(int episodeId);
    static void LogEvent_Episode_End(int episodeId);
    static void LogEvent_Lobby_REVIEW_POPUP(std::string_view CATEGORY, int AMOUNT);

    // --- Friends
    static void LogEvent_FRIENDS_SEND_REQUEST(bool fromSearch);
    static void LogEvent_FRIENDS_RESPOND(bool isAccept);
    static void LogEvent_FRIENDS_DELETE(std::int64_t date);  // of the friend's last visit, in ticks
    static void LogEvent_FRIENDS_GIFT_EVERYONE(int sendCount);
    static void LogEvent_FRIENDS_RESET_NAME(int changeCount);  // how often the name was changed before
    static void LogEvent_FRIENDS_FIRST_20_PEOPLE();
    static void LogEvent_FRIENDS_REPEAT_POPUP(int count);
    static void LogEvent_FRIENDS_GET_REWARD(std::string_view rewardKey, int rewardCount);

    // --- What the game server counts
    static void LogDBEvent(AppEventType type, int value = 1);
    static void LogDBEvent_LocalEvent();  // sums up the timed event that has just ended
    static void PostEvent(const std::string& json, const std::string& url);
};

}  // namespace QX
