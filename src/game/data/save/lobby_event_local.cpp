#include "game/data/save/lobby_event_local.h"

#include "game/util/game_time.h"

namespace QX {

LobbyEventData::LobbyEventData(std::string eventKey)
    : EventKey(std::move(eventKey)), EventStartTime(GameUtils::GetGameTime()) {}

ObscuredIntReactiveProperty& LobbyEventLocal::GetEventPoint(const std::string& eventKey) {
    if (!LobbyEventDatas.ContainsKey(eventKey)) LobbyEventDatas.Set(eventKey, LobbyEventData(eventKey));
    return LobbyEventDatas.At(eventKey).EventPoint;
}

bool LobbyEventLocal::HasEventPoint(const std::string& eventKey, int point) {
    return GetEventPoint(eventKey).Value() >= point;
}

void LobbyEventLocal::AddEventPoint(const std::string& eventKey, int point) {
    Add(GetEventPoint(eventKey), point);
}

const base::MemberTable& LobbyEventData::Members() {
    using Self = LobbyEventData;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("EventKey", &Self::EventKey)
                                               .Add("EventStartTime", &Self::EventStartTime)
                                               .Add("EventPoint", &Self::EventPoint)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

const base::MemberTable& LobbyEventLocal::Members() {
    using Self = LobbyEventLocal;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("HasSeenHalloweenNotice", &Self::HasSeenHalloweenNotice)
                                               .Add("LobbyEventDatas", &Self::LobbyEventDatas)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

}  // namespace QX
