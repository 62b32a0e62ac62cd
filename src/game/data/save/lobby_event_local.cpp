/*
 * Keeps the points of each lobby event under its key. Reading, testing and adding all go through
 * GetEventPoint, which makes the entry on first use, so even a question can change the saved data.
 */
#include "game/data/save/lobby_event_local.h"

#include "game/util/game_time.h"

namespace QX {

LobbyEventData::LobbyEventData(std::string eventKey)
    : EventKey(std::move(eventKey)), EventStartTime(GameUtils::GetGameTime()) {}

// A new entry takes the current time as its start, so EventStartTime is when the key was first
// asked for. The reference leads into the stored entry, and changes through it are kept.
ObscuredIntReactiveProperty& LobbyEventLocal::GetEventPoint(const std::string& eventKey) {
    if (!LobbyEventDatas.ContainsKey(eventKey)) LobbyEventDatas.Set(eventKey, LobbyEventData(eventKey));
    return LobbyEventDatas.At(eventKey).EventPoint;
}

// Having exactly the asked points is enough: 5 of 5 is true. An unseen key starts at 0.
bool LobbyEventLocal::HasEventPoint(const std::string& eventKey, int point) {
    return GetEventPoint(eventKey).Value() >= point;
}

void LobbyEventLocal::AddEventPoint(const std::string& eventKey, int point) {
    Add(GetEventPoint(eventKey), point);
}

void LobbyEventData::Members(base::MembersOf<LobbyEventData>& list) {
    list.Add("EventKey", &LobbyEventData::EventKey)
        .Add("EventStartTime", &LobbyEventData::EventStartTime)
        .Add("EventPoint", &LobbyEventData::EventPoint)
        .KeepUnknown(&LobbyEventData::Unknown);
}

void LobbyEventLocal::Members(base::MembersOf<LobbyEventLocal>& list) {
    list.Add("HasSeenHalloweenNotice", &LobbyEventLocal::HasSeenHalloweenNotice)
        .Add("LobbyEventDatas", &LobbyEventLocal::LobbyEventDatas)
        .KeepUnknown(&LobbyEventLocal::Unknown);
}

}  // namespace QX
