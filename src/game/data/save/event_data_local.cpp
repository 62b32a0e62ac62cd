#include "game/data/save/event_data_local.h"

#include "game/data/tables/progress_rows.h"
#include "game/util/game_time.h"
#include "game/util/reactive_numbers.h"
#include "game/util/time_util.h"

namespace QX {

void EventDataLocal::SetEvent(const LocalEventRow& data, int questProgress) {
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
    return HasEvent() && (GameUtils::GetGameTime() == EndTime.Value() || !CheckGetReward());
}

bool EventDataLocal::CheckGetReward() const {
    const base::DateTime now = GameUtils::GetGameTime(), end = EndTime.Value();
    return HasEvent() && TimeUtil::IsOver(TimeUtil::Since(now, end), TimeUtil::Since(OpenTime.Value(), end));
}

int EventDataLocal::TryFinishEvent() {
    if (!HasEvent()) return 0;
    const int progress = ProgressQuestID.Value();
    // The level follows from the experience by the event's own rows, so that goes while the key still stands.
    Exp.SetValue(0);
    EventKey.SetValue({});
    PastEndTime = EndTime.Value();
    OpenTime.SetValue(base::DateTime::MinValue());
    EndTime.SetValue(base::DateTime::MinValue());
    ProgressQuestID.SetValue(0);
    Increase(PastCompleteCount);
    AppEventData = {};
    return progress;
}

const base::MemberTable& EventAppEventData::Members() {
    using Self = EventAppEventData;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("EventCoinAcquired", &Self::EventCoinAcquired)
                                               .Add("MergeCount", &Self::MergeCount)
                                               .Add("ProductionCount", &Self::ProductionCount)
                                               .Add("SellObjCount", &Self::SellObjCount)
                                               .Add("SellSourceObjCount", &Self::SellSourceObjCount)
                                               .Add("EventExpMaxProduced", &Self::EventExpMaxProduced)
                                               .Add("MainExpMaxProduced", &Self::MainExpMaxProduced)
                                               .Add("EventExpAcquired", &Self::EventExpAcquired)
                                               .Add("MainExpAcquired", &Self::MainExpAcquired)
                                               .Add("MergeLevel4", &Self::MergeLevel4)
                                               .Add("MergeLevel5", &Self::MergeLevel5)
                                               .Add("MergeLevel6", &Self::MergeLevel6)
                                               .Add("MergeLevel7", &Self::MergeLevel7)
                                               .Add("MergeLevel8", &Self::MergeLevel8)
                                               .Add("MergeLevel9More", &Self::MergeLevel9More)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

const base::MemberTable& EventDataLocal::Members() {
    using Self = EventDataLocal;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("EventKey", &Self::EventKey)
                                               .Add("Exp", &Self::Exp)
                                               .Add("Level", &Self::Level)
                                               .Add("OpenTime", &Self::OpenTime)
                                               .Add("EndTime", &Self::EndTime)
                                               .Add("ProgressQuestID", &Self::ProgressQuestID)
                                               .Add("Quest", &Self::Quest)
                                               .Add("PastCompleteCount", &Self::PastCompleteCount)
                                               .Add("AppEventData", &Self::AppEventData)
                                               .Add("PastEndTime", &Self::PastEndTime)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

}  // namespace QX
