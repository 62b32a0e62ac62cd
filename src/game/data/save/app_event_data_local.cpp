/*
 * Keeps counters for analytics, some running on without end and some by day. There is no timer: a
 * daily counter notices a new day only when it is next added to, and then clears the old numbers
 * before counting. Until that call the fields still hold the earlier day's values.
 */
#include "game/data/save/app_event_data_local.h"

#include "base/message_broker.h"
#include "game/util/game_time.h"
#include "game/util/reactive_numbers.h"

namespace QX {

int DailyDataLocal::AddDailyCount() {
    if (GameUtils::HaveDaysPassed(DailyTime)) {
        DailyCount = 0;
        DailyTime = GameUtils::GetGameTime();
    }
    Increase(DailyCount);
    return DailyCount;
}

// The first call for a key returns 1, and the new count is stored before it is returned.
std::int64_t AppEventDataLocal::GetCount(const std::string& eventKey) {
    const std::int64_t* before = AppEventSumValues.Find(eventKey);
    const std::int64_t count = before == nullptr ? 1 : *before + 1;
    AppEventSumValues.Set(eventKey, count);
    return count;
}

void AppEventDataLocal::LobbyRewardAds_AddExposeCount() {
    if (GameUtils::HaveDaysPassed(LobbyRewardAdsTime)) {
        LobbyRewardAds_ExposeCount = 0;
        // Clicks are cleared here alone. Adding a click doesn't look at the day, so the exposure
        // has to be counted before its click.
        LobbyRewardAds_ClickCount = 0;
        LobbyRewardAdsTime = GameUtils::GetGameTime();
    }
    Increase(LobbyRewardAds_ExposeCount);
}

void AppEventDataLocal::AddEnergyConsumeCount(MergeBoardIdent board, int value) {
    if (GameUtils::HaveDaysPassed(EnergyConsumeTime)) {
        EnergyConsumeTime = GameUtils::GetGameTime();
        // The time is renewed and the map emptied before anything is published, so a listener that
        // adds energy counts it for the new day and can't disturb this loop. If 30 is used on
        // Monday and 5 on Wednesday, the 30 is published on Wednesday.
        const auto past = std::exchange(EnergyConsumeCount, {});
        for (const auto& [ident, amount] : past) base::Publish(EnergyConsumedInDay{ident, amount});
    }
    Increase(EnergyConsumeCount[board], value);
}

void DailyDataLocal::Members(base::MembersOf<DailyDataLocal>& list) {
    list.Add("DailyTime", &DailyDataLocal::DailyTime)
        .Add("DailyCount", &DailyDataLocal::DailyCount)
        .KeepUnknown(&DailyDataLocal::Unknown);
}

void AppEventDataLocal::Members(base::MembersOf<AppEventDataLocal>& list) {
    list.Add("AppEventSumValues", &AppEventDataLocal::AppEventSumValues)
        .Add("LobbyRewardAdsTime", &AppEventDataLocal::LobbyRewardAdsTime)
        .Add("LobbyRewardAds_ExposeCount", &AppEventDataLocal::LobbyRewardAds_ExposeCount)
        .Add("LobbyRewardAds_ClickCount", &AppEventDataLocal::LobbyRewardAds_ClickCount)
        .Add("EnergyConsumeTime", &AppEventDataLocal::EnergyConsumeTime)
        .Add("EnergyConsumeCount", &AppEventDataLocal::EnergyConsumeCount)
        .Add("ConnectCountData", &AppEventDataLocal::ConnectCountData)
        .KeepUnknown(&AppEventDataLocal::Unknown);
}

}  // namespace QX
