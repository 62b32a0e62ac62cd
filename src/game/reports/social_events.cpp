/*
 * Writes the analytics events about rewarded advertisements and friends. The first three methods
 * only translate or sort: a shop key becomes a reward type, an advertisement event a step, which a
 * caller can hand to the reporting methods. Those fill a draft within EventDraft::Report, which
 * sends it or logs the failure. Figures about friends are read from the save during the call, so
 * it matters whether the list changes before or after it.
 */
#include <stdexcept>

#include "game/data/save/app_event_data_local.h"
#include "game/data/save/friends_data_local.h"
#include "game/data/save/profile_data_local.h"
#include "game/data/save/user_data.h"
#include "game/reports/app_event_manager.h"
#include "game/reports/event_draft.h"
#include "game/util/game_time.h"

// Advertisements and friends.
namespace QX {

// --- Advertisements

RewardAdsType AppEventManager::GetRewardAdsTypeFromShopKey(std::string_view shopKey) {
    // Only this exact key means energy; any other, even an empty one, becomes etc.
    return shopKey == "AdsEnergy_0" ? RewardAdsType::Ingame_energy : RewardAdsType::etc;
}

bool AppEventManager::CheckStep(eAppEvent event) {
    // Refuses just the two events that GetStepType maps to AD_Start, so a caller who asks here
    // first gets only AD_Loading_fail or AD_to_game from there.
    return event != eAppEvent::reward_request_success && event != eAppEvent::reward_start;
}

AdsStepType AppEventManager::GetStepType(eAppEvent event) {
    switch (event) {
        case eAppEvent::reward_request_failed:
            return AdsStepType::AD_Loading_fail;
        case eAppEvent::reward_request_success:
        case eAppEvent::reward_start:
            return AdsStepType::AD_Start;
        case eAppEvent::reward_close:
        case eAppEvent::reward_complete:
            return AdsStepType::AD_to_game;
    }
    // Reached only by a value outside the five cases. It goes to the caller, as no Report
    // surrounds it here.
    throw std::logic_error("no such step of an advertisement");
}

void AppEventManager::LogEvent_REWARD_AD_WATCHING_STARTED(AdsStepType step, RewardAdsType type) {
    EventDraft::Report("REWARD_AD_WATCHING_STARTED", [&](EventDraft& event) {
        event.Add("STEP", GetAdsStepTypeByStr(step)).Add("ACCESSED_BY", GetRewardAdsTypeByStr(type));
        event.DevicePlatform().UserLevel().ConnectedDays();
    });
}

void AppEventManager::LogEvent_REWARD_AD_WATCHING_COMPLETED(RewardAdsType type, std::string_view rewardItemId,
                                                            int rewardCount) {
    EventDraft::Report("REWARD_AD_WATCHING_COMPLETED", [&](EventDraft& event) {
        event.Add("ACCESSED_BY", GetRewardAdsTypeByStr(type)).Add("REWARD_TYPE", rewardItemId);
        event.Add("HOW_MANY_REWARDS", rewardCount).DevicePlatform().UserLevel().ConnectedDays();
        event.AccountId("kv_uid").EverPaid();
    });
}

void AppEventManager::LogEvent_REWARD_AD_WATCHING_COMPLETED_TIME_SKIP(ItemType itemType) {
    // Shares its event name with the method above, and so the keys tell them apart: this one has
    // OBJ_NAME and a fixed ACCESSED_BY, but no reward type or amount.
    EventDraft::Report("REWARD_AD_WATCHING_COMPLETED", [&](EventDraft& event) {
        event.Add("ACCESSED_BY", GetRewardAdsTypeByStr(RewardAdsType::Ingame_TimeSkip));
        event.DevicePlatform().UserLevel().ConnectedDays().AccountId("kv_uid");
        event.Add("OBJ_NAME", base::NameOf(itemType)).EverPaid();
    });
}

void AppEventManager::LogEvent_LOBBY_AD_ICON_EXPOSED() {
    EventDraft::Report("LOBBY_AD_ICON_EXPOSED", [](EventDraft& event) {
        // Both counts are read as they stand and are not reset here.
        const AppEventDataLocal& counts = *event.Player().AppEventData;
        event.Add("HOW_MANY_ICONS_EXPOSED", counts.LobbyRewardAds_ExposeCount);
        event.Add("HOW_MANY_ICONS_CLICKED", counts.LobbyRewardAds_ClickCount);
        event.DevicePlatform().ConnectedDays();
    });
}

void AppEventManager::LogEvent_LOBBY_AD_BUTTON_EXPOSED(AdsButtonType type, int jewel) {
    EventDraft::Report("AD_BUTTON_EXPOSED", [&](EventDraft& event) {
        event.Add("CATEGORY", "Ingame energy popup").Add("BUTTON_CLICKED", GetAdsButtonTypeByStr(type));
        event.Add("HOW_MANY_JEWELS", jewel).EverPaid();
    });
}

// --- Friends

static int FriendCount(const EventDraft& event) {
    return static_cast<int>(event.Player().FriendsData->MyList.Count());
}
static EventDraft& AddFullList(EventDraft& event) {
    // LiveBoard uses the key TYPE as well, so one event cannot carry both: the later would replace
    // the earlier.
    return event.Add("TYPE", YesOrNo(event.Player().FriendsData->AppEventData.FullOfFriendsType != 0));
}

void AppEventManager::LogEvent_FRIENDS_SEND_REQUEST(bool fromSearch) {
    EventDraft::Report("FRIENDS_SEND_REQUEST", [&](EventDraft& event) {
        event.UserLevel()
            .Add("CATEGORY", fromSearch ? "Search" : "Recommendation")
            .EverPaid()
            .ConnectedDays();
    });
}

void AppEventManager::LogEvent_FRIENDS_RESPOND(bool isAccept) {
    EventDraft::Report("FRIENDS_RESPOND", [&](EventDraft& event) {
        // A friend just accepted is in NUMBER only if the list took him in before this call.
        event.UserLevel().Add("NUMBER", FriendCount(event)).EverPaid().ConnectedDays();
        event.Add("CATEGORY", isAccept ? "Agree" : "Reject");
    });
}

void AppEventManager::LogEvent_FRIENDS_DELETE(std::int64_t date) {
    EventDraft::Report("FRIENDS_DELETE", [&](EventDraft& event) {
        event.UserLevel().Add("NUMBER", FriendCount(event)).EverPaid().ConnectedDays();
        // The number is read as a base::DateTime and measured against game time, so it must come
        // from the same clock.
        event.Add("LAST_DAYS", (GameUtils::GetGameTime() - base::DateTime(date)).Days());
    });
}

void AppEventManager::LogEvent_FRIENDS_GIFT_EVERYONE(int sendCount) {
    EventDraft::Report("FRIENDS_GIFT_EVERYONE", [&](EventDraft& event) {
        // Here NUMBER is how many were sent, and TOTAL_NUMBER holds the count of friends that the
        // two events above call NUMBER.
        event.UserLevel().EverPaid().ConnectedDays().Add("NUMBER", sendCount);
        event.Add("TOTAL_NUMBER", FriendCount(event));
    });
}

void AppEventManager::LogEvent_FRIENDS_RESET_NAME(int changeCount) {
    // changeCount is the number of changes before this one: 0 gives First Set and 1 gives Free
    // Reset, both with AMOUNT 0; 2 gives Jewel Reset with NicknameChangeCost. The limit of 2 in
    // AMOUNT must move along with these cases.
    const char* const category = changeCount == 0   ? "First Set"
                                 : changeCount == 1 ? "Free Reset"
                                                    : "Jewel Reset";
    EventDraft::Report("FRIENDS_RESET_NAME", [&](EventDraft& event) {
        event.UserLevel().EverPaid().ConnectedDays().Add("CATEGORY", category);
        event.Add("AMOUNT", changeCount < 2 ? 0 : ProfileDataLocal::NicknameChangeCost);
    });
}

void AppEventManager::LogEvent_FRIENDS_FIRST_20_PEOPLE() {
    // Nothing here looks at the number of friends; the caller decides when to report.
    EventDraft::Report("FRIENDS_FIRST_20_PEOPLE",
                       [](EventDraft& event) { event.UserLevel().EverPaid().ConnectedDays(); });
}

void AppEventManager::LogEvent_FRIENDS_REPEAT_POPUP(int count) {
    EventDraft::Report("FRIENDS_REPEAT_POPUP", [&](EventDraft& event) {
        AddFullList(event.UserLevel().EverPaid().ConnectedDays().Add("NUMBER", count));
    });
}

void AppEventManager::LogEvent_FRIENDS_GET_REWARD(std::string_view rewardKey, int rewardCount) {
    EventDraft::Report("FRIENDS_GET_REWARD", [&](EventDraft& event) {
        AddFullList(event.UserLevel().EverPaid().ConnectedDays());
        event.Add("CATEGORY", rewardKey).Add("NUMBER", rewardCount);
    });
}

}  // namespace QX
