/*
 * Runs one timed event from start to finish. SetEvent stamps its start and end, IsProgress and
 * CheckGetReward compare the game clock with those stamps, and TryFinishEvent empties the record
 * for the next one. A non-empty EventKey is what makes an event exist, so the questions about it
 * all test that as well. SetEvent leaves Exp and AppEventData alone; they are cleared in
 * TryFinishEvent.
 */
#include "game/data/save/event_data_local.h"

#include "game/data/tables/progress_rows.h"
#include "game/util/game_time.h"
#include "game/util/reactive_numbers.h"
#include "game/util/time_util.h"

namespace QX {

void EventDataLocal::SetEvent(const LocalEventRow& data, int questProgress) {
    // One reading of the clock serves both stamps, so the event lasts exactly its period: an
    // OpenPeriod of 48 puts EndTime 48 hours after OpenTime.
    const base::DateTime now = GameUtils::GetGameTime();
    EventKey.SetValue(data.Key);
    OpenTime.SetValue(now);
    EndTime.SetValue(TimeUtil::After(base::TimeSpan::FromHours(data.OpenPeriod), now));
    ProgressQuestID.SetValue(questProgress);
    Quest.Opened.Clear();  // in place: the board may be open and follow them
    Quest.Completed.Clear();
}

const LocalEventRow* EventDataLocal::GetData() const {
    return HasEvent() ? GameTables::Get<LocalEventRow>(EventKey.Value()) : nullptr;
}

// By instants: it lasts as long however the clock is set meanwhile. At the very end both hold.
bool EventDataLocal::IsProgress() const {
    // Without the equality test this would be the exact opposite of CheckGetReward while an event
    // exists, and the two could not overlap at the end.
    return HasEvent() && (GameUtils::GetGameTime() == EndTime.Value() || !CheckGetReward());
}

bool EventDataLocal::CheckGetReward() const {
    const base::DateTime now = GameUtils::GetGameTime(), end = EndTime.Value();
    // Both spans are measured against the end: one from now, the other from the opening, which is
    // the event's whole length. HasEvent keeps an emptied record from counting as over, whatever
    // its times say.
    return HasEvent() && TimeUtil::IsOver(TimeUtil::Since(now, end), TimeUtil::Since(OpenTime.Value(), end));
}

int EventDataLocal::TryFinishEvent() {
    // A second call changes nothing, so PastCompleteCount grows once per event. Whether the time
    // is up is not checked here; that is left to the caller.
    if (!HasEvent()) return 0;
    const int progress = ProgressQuestID.Value();
    // The level follows from the experience by the event's own rows, so that goes while the key still stands.
    Exp.SetValue(0);
    EventKey.SetValue({});
    // Has to come before EndTime is reset, or the minimum would be remembered instead.
    PastEndTime = EndTime.Value();
    OpenTime.SetValue(base::DateTime::MinValue());
    EndTime.SetValue(base::DateTime::MinValue());
    ProgressQuestID.SetValue(0);
    Increase(PastCompleteCount);
    // Replaces the whole struct, so the unknown members kept with the counters go too.
    AppEventData = {};
    return progress;
}

void EventAppEventData::Members(base::MembersOf<EventAppEventData>& list) {
    list.Add("EventCoinAcquired", &EventAppEventData::EventCoinAcquired)
        .Add("MergeCount", &EventAppEventData::MergeCount)
        .Add("ProductionCount", &EventAppEventData::ProductionCount)
        .Add("SellObjCount", &EventAppEventData::SellObjCount)
        .Add("SellSourceObjCount", &EventAppEventData::SellSourceObjCount)
        .Add("EventExpMaxProduced", &EventAppEventData::EventExpMaxProduced)
        .Add("MainExpMaxProduced", &EventAppEventData::MainExpMaxProduced)
        .Add("EventExpAcquired", &EventAppEventData::EventExpAcquired)
        .Add("MainExpAcquired", &EventAppEventData::MainExpAcquired)
        .Add("MergeLevel4", &EventAppEventData::MergeLevel4)
        .Add("MergeLevel5", &EventAppEventData::MergeLevel5)
        .Add("MergeLevel6", &EventAppEventData::MergeLevel6)
        .Add("MergeLevel7", &EventAppEventData::MergeLevel7)
        .Add("MergeLevel8", &EventAppEventData::MergeLevel8)
        .Add("MergeLevel9More", &EventAppEventData::MergeLevel9More)
        .KeepUnknown(&EventAppEventData::Unknown);
}

void EventDataLocal::Members(base::MembersOf<EventDataLocal>& list) {
    list.Add("EventKey", &EventDataLocal::EventKey)
        .Add("Exp", &EventDataLocal::Exp)
        .Add("Level", &EventDataLocal::Level)
        .Add("OpenTime", &EventDataLocal::OpenTime)
        .Add("EndTime", &EventDataLocal::EndTime)
        .Add("ProgressQuestID", &EventDataLocal::ProgressQuestID)
        .Add("Quest", &EventDataLocal::Quest)
        .Add("PastCompleteCount", &EventDataLocal::PastCompleteCount)
        .Add("AppEventData", &EventDataLocal::AppEventData)
        .Add("PastEndTime", &EventDataLocal::PastEndTime)
        .KeepUnknown(&EventDataLocal::Unknown);
}

}  // namespace QX
