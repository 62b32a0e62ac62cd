#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "base/date_time.h"
#include "base/members.h"
#include "base/reactive.h"
#include "game/data/enums/merge_board_ident.h"

namespace QX {

// Counts something by days.
struct DailyDataLocal {
    base::DateTime DailyTime;
    int DailyCount = 0;
    base::UnknownMembers Unknown;

    int AddDailyCount();  // how many times today, this one included
    static void Members(base::MembersOf<DailyDataLocal>& list);
};

// Published for each board when a day's use of energy is complete.
struct EnergyConsumedInDay {
    MergeBoardIdent Board;
    int Amount;
};

// What analytics counts.
struct AppEventDataLocal {
    base::ReactiveDictionary<std::string, std::int64_t> AppEventSumValues;
    base::DateTime LobbyRewardAdsTime;
    int LobbyRewardAds_ExposeCount = 0;  // today, as the next one
    int LobbyRewardAds_ClickCount = 0;
    base::DateTime EnergyConsumeTime;
    std::map<MergeBoardIdent, int> EnergyConsumeCount;  // today
    DailyDataLocal ConnectCountData;
    base::UnknownMembers Unknown;

    std::int64_t GetCount(const std::string& eventKey);  // counts one more
    void LobbyRewardAds_AddExposeCount();
    void LobbyRewardAds_AddClickCount() { ++LobbyRewardAds_ClickCount; }
    void AddEnergyConsumeCount(MergeBoardIdent board, int value);
    static void Members(base::MembersOf<AppEventDataLocal>& list);
};

}  // namespace QX
