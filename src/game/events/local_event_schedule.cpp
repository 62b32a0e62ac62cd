/*
 * Looks at the saved event record at each tick of IntervalRemainTime and opens a window when
 * something is due. While the record names no event it looks for the next row and starts it; when
 * a reward waits it opens the reward view. Both are held back in Check() until the door is open
 * and the moment is quiet, and a later tick tries again.
 */
#include "game/events/local_event_schedule.h"

#include <algorithm>

#include "engine/ui/view.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_progress.h"
#include "game/data/tables/shop_rows.h"
#include "game/server/user_data_save_manager.h"
#include "game/ui/lobby_places.h"
#include "game/ui/quiet_moments.h"
#include "game/ui/view/ui_view_name.h"
#include "game/util/game_time.h"
#include "game/util/time_util.h"

namespace QX {

void LocalEventSchedule::Initialize() {
    disposable_ += TimeUtil::IntervalRemainTime().Subscribe([this](base::Unit) { Check(); });
}

void LocalEventSchedule::Check() {
    const EventDataLocal& event = *userData_.EventDataLocal;
    // Without the flag the reward view would open again at every tick. It lives only in this
    // object, so a new schedule leads there once more.
    const bool isDue = event.CheckGetReward() && !hasLedToReward_;
    const LocalEventRow* const next = event.EventKey.Value().empty() ? GetNext() : nullptr;
    if (!isDue && !next) return;
    if (!places_.IsDoorOpen() || !quiet_.IsNow()) return;
    if (next) return Start(*next);
    hasLedToReward_ = true;  // who closes it finds it behind the event's button
    engine::UIView::ShowByName(UIViewName::EventLevel);
}

void LocalEventSchedule::Start(const LocalEventRow& row) {
    hasLedToReward_ = false;
    userData_.EventDataLocal->SetEvent(row, 0);
    saves_.Save();
    engine::UIView::ShowByName(UIViewName::LobbyEventNotice);
}

const LocalEventRow* LocalEventSchedule::GetNext() const {
    const int level = userData_.Level.Value();
    const Game_BaseRow* const first = GameTables::Get<Game_BaseRow>("LocalEvent_PlayerLevel");
    if (first && level < first->Var_1) return nullptr;
    const auto open = DataLocalEvent::GetAllOpenedList(level);
    // One end time serves all events, but each row brings its own rest: 30 hours after the end a
    // row with Cooltime 24 is free and one with 48 is not.
    const auto next = std::ranges::find_if(open, [this](const auto* row) { return !IsResting(*row); });
    return next == open.end() ? nullptr : *next;
}

// In both directions, so that setting the clock back brings no event. An end that lies far ahead was written
// by a clock that has been put right since.
bool LocalEventSchedule::IsResting(const LocalEventRow& row) const {
    const base::DateTime lastEnd = userData_.EventDataLocal->PastEndTime;
    if (lastEnd == base::DateTime::MinValue()) return false;
    // With a Cooltime of 24, a clock 10 hours before the end still rests, while an end 100 hours
    // ahead does not hold the event back.
    return std::abs(TimeUtil::Since(lastEnd, GameUtils::GetGameTime()).TotalHours()) < row.Cooltime;
}

}  // namespace QX
