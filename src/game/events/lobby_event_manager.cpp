/*
 * Books event points into the save and takes them out again. Earning depends on the list of
 * current events, which stays empty as long as the two checks behind it answer false, so the calls
 * that pay into current events do nothing. Spending is separate: it looks at the shop dates in the
 * tables and at finished quests. The observables hold no state of their own and ask the same
 * questions again after a quest change or a new day.
 */
#include "game/events/lobby_event_manager.h"

#include <algorithm>

#include "game/data/save/lobby_event_local.h"
#include "game/data/save/quest_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/progress_rows.h"
#include "game/reports/app_event_manager.h"
#include "game/ui/hud/flights/get_effect_manager.h"
#include "game/util/game_time.h"
#include "game/util/time_util.h"

namespace QX {

LobbyEventManager::LobbyEventManager(UserData& userData, IMainQuests& quests, GetEffectManager& effects)
    : userData_(userData),
      effects_(effects),
      questsChanged_(quests.ObservableQuestOpenComplete()),
      dayChanged_(TimeUtil::IntervalDay()) {
    Instance = this;
}
LobbyEventManager::~LobbyEventManager() {
    // Leaves the pointer alone if a newer manager has already taken it over.
    if (Instance == this) Instance = nullptr;
}

// --- Earning --------------------------------------------------------------------------------------------

// The one place that would hold an event: a row is current when its points can be earned and it is open.
bool LobbyEventManager::IsEventPointDate(const LobbyEventRow&) {
    return false;
}
bool LobbyEventManager::IsOpenedEvent(const std::string&) {
    return false;
}

std::vector<const LobbyEventRow*> LobbyEventManager::GetCurrentEventDatas() {
    std::vector<const LobbyEventRow*> current;
    for (const LobbyEventRow& row : GameTables::GetAll<LobbyEventRow>())
        if (IsEventPointDate(row) && IsOpenedEvent(row.Key)) current.push_back(&row);
    return current;
}
std::vector<std::string> LobbyEventManager::GetCurrentEvents() {
    std::vector<std::string> keys;
    for (const LobbyEventRow* const row : GetCurrentEventDatas()) keys.push_back(row->Key);
    return keys;
}

bool LobbyEventManager::CanEarnEventPoint() const {
    return !GetCurrentEventDatas().empty();
}
bool LobbyEventManager::CanEarnEventPoint(int lobbyEvent) const {
    // Rows are keyed by text, so event 7 is looked up as "7".
    return CanEarnEventPoint(std::to_string(lobbyEvent));
}
bool LobbyEventManager::CanEarnEventPoint(const std::string& eventKey) const {
    return std::ranges::any_of(GetCurrentEventDatas(), [&](const auto* row) { return row->Key == eventKey; });
}

base::Observable<bool> LobbyEventManager::ObservableCanEarnEventPoint() const {
    // Either signal can alter the answer: quests may open an event and a new day may start or end
    // one. The signal carries no data, so the answer is computed afresh each time.
    return Merge(questsChanged_, dayChanged_).Map([this](base::Unit) { return CanEarnEventPoint(); });
}
base::Observable<bool> LobbyEventManager::ObservableCanEarnEventPoint(int lobbyEvent) const {
    return Merge(questsChanged_, dayChanged_).Map([this, lobbyEvent](base::Unit) {
        return CanEarnEventPoint(lobbyEvent);
    });
}
base::Observable<bool> LobbyEventManager::ObservableIsEventPointPeriod() const {
    return dayChanged_.Map([](base::Unit) {
        // Looks at the dates alone and leaves out whether the event has been opened, which is why
        // quest changes play no part here.
        return std::ranges::any_of(GameTables::GetAll<LobbyEventRow>(), IsEventPointDate);
    });
}

void LobbyEventManager::AddCurrentEventPoint(int points, const Source& source, engine::Vec2 from,
                                             EarnedBy earnedBy) {
    // Without this, zero points would still be reported and shown as a floating text.
    if (points == 0) return;
    for (const std::string& key : GetCurrentEvents()) AddEventPoint(key, points, source, from, earnedBy);
}
void LobbyEventManager::AddCurrentFriendEventPoint(int presents, engine::Vec2 from) {
    // Each event sets its own worth for a present: 3 presents at 5 points each add 15.
    for (const LobbyEventRow* const row : GetCurrentEventDatas())
        AddEventPoint(row->Key, presents * row->PresentObtainedPoint, Source(0), from, EarnedBy::Get_Gift);
}

void LobbyEventManager::AddEventPoint(const std::string& eventKey, int points, const Source& source,
                                      engine::Vec2 from, EarnedBy earnedBy) {
    // Does not ask whether the event is current; the callers above have already chosen the keys.
    // The points are in the save data before the report and the effect go out.
    userData_.LobbyEventLocal->AddEventPoint(eventKey, points);
    // The source holds either a number or a text, and the visit passes on whichever it is with its
    // own type.
    std::visit(
        [&](const auto& id) { AppEventManager::LogEvent_EVENT_POINT_EARNED(eventKey, points, id, earnedBy); },
        source);
    effects_.ShowText("TextEffect_" + eventKey, std::to_string(points), from);
}

// --- Spending -------------------------------------------------------------------------------------------

int LobbyEventManager::GetEventPoint(const std::string& eventKey) const {
    return userData_.LobbyEventLocal->GetEventPoint(eventKey).Value();
}

bool LobbyEventManager::IsShopEventDate(const LobbyEventRow& row) {
    const base::DateTime now = GameUtils::GetGameTime();
    // Both ends count: the shop is open at the exact start and at the exact end.
    return GameUtils::GetDateParse(row.ShopStartDate) <= now &&
           now <= GameUtils::GetDateParse(row.ShopEndDate);
}

bool LobbyEventManager::CanUseEventPoint() const {
    return std::ranges::any_of(GameTables::GetAll<LobbyEventRow>(), [this](const LobbyEventRow& row) {
        const auto isDone = [this](int quest) { return userData_.Quest->Completed.Contains(quest); };
        // The shop has to be open in either case. Having seen the notice then replaces the quest
        // condition; otherwise every start quest must be completed, and a row without start quests
        // passes at once.
        return IsShopEventDate(row) && (userData_.LobbyEventLocal->HasSeenHalloweenNotice ||
                                        std::ranges::all_of(row.StartQuest, isDone));
    });
}

base::Observable<bool> LobbyEventManager::ObservableCanUseEventPoint() const {
    // Reacts to quest changes only; the shop dates are read at that moment.
    return questsChanged_.Map([this](base::Unit) { return CanUseEventPoint(); });
}
base::Observable<bool> LobbyEventManager::ObservableIsEventPeriod() const {
    return dayChanged_.Map(
        [](base::Unit) { return std::ranges::any_of(GameTables::GetAll<LobbyEventRow>(), IsShopEventDate); });
}

bool LobbyEventManager::UseEventPoint(const std::string& eventKey, int points) {
    // Both conditions are tested before anything is deducted, so a refusal leaves the balance as
    // it was.
    if (!CanUseEventPoint() || !userData_.LobbyEventLocal->HasEventPoint(eventKey, points)) return false;
    userData_.LobbyEventLocal->UseEventPoint(eventKey, points);
    return true;
}

}  // namespace QX
