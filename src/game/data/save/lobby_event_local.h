#pragma once

#include <string>

#include "base/date_time.h"
#include "base/members.h"
#include "game/util/reactive_numbers.h"

namespace QX {

struct LobbyEventData {
    std::string EventKey;
    base::DateTime EventStartTime;
    ObscuredIntReactiveProperty EventPoint;
    base::UnknownMembers Unknown;

    explicit LobbyEventData(std::string eventKey = {});  // started now
    static void Members(base::MembersOf<LobbyEventData>& list);
};

// The points of every event of the lobby. Asking for an event's points makes its record.
struct LobbyEventLocal {
    bool HasSeenHalloweenNotice = false;  // points may be used before the event's first quests are done
    base::ReactiveDictionary<std::string, LobbyEventData> LobbyEventDatas;
    base::UnknownMembers Unknown;

    LobbyEventData* GetLobbyEventData(const std::string& eventKey) { return LobbyEventDatas.Find(eventKey); }
    ObscuredIntReactiveProperty& GetEventPoint(const std::string& eventKey);
    bool HasEventPoint(const std::string& eventKey, int point);
    void AddEventPoint(const std::string& eventKey, int point);
    // Has no floor: ask HasEventPoint first.
    void UseEventPoint(const std::string& eventKey, int point) { AddEventPoint(eventKey, -point); }

    static void Members(base::MembersOf<LobbyEventLocal>& list);
};

}  // namespace QX
