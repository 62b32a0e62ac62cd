#pragma once

#include <string>

#include "base/date_time.h"
#include "base/members.h"
#include "game/data/save/quest_local.h"
#include "game/util/reactive_numbers.h"

namespace QX {

struct LocalEventRow;

// What analytics counts while an event runs.
struct EventAppEventData {
    int EventCoinAcquired = 0;
    int MergeCount = 0;
    int ProductionCount = 0;
    int SellObjCount = 0;
    int SellSourceObjCount = 0;
    int EventExpMaxProduced = 0;
    int MainExpMaxProduced = 0;
    int EventExpAcquired = 0;
    int MainExpAcquired = 0;
    int MergeLevel4 = 0;
    int MergeLevel5 = 0;
    int MergeLevel6 = 0;
    int MergeLevel7 = 0;
    int MergeLevel8 = 0;
    int MergeLevel9More = 0;
    base::UnknownMembers Unknown;

    static void Members(base::MembersOf<EventAppEventData>& list);
};

// The timed event that runs, or that waits for its reward to be taken.
struct EventDataLocal {
    base::ReactiveProperty<std::string> EventKey;  // empty: no event
    ObscuredIntReactiveProperty Exp;
    ObscuredIntReactiveProperty Level{1};
    base::ReactiveProperty<base::DateTime> OpenTime;
    base::ReactiveProperty<base::DateTime> EndTime;
    ObscuredIntReactiveProperty ProgressQuestID;
    QuestLocal Quest;
    int PastCompleteCount = 0;
    base::DateTime PastEndTime;  // of the last one that was finished
    EventAppEventData AppEventData;
    base::UnknownMembers Unknown;

    void SetEvent(const LocalEventRow& data, int questProgress);  // starts it now
    bool IsProgress() const;
    bool CheckGetReward() const;  // it is over
    const LocalEventRow* GetData() const;
    // Makes room for the next event; gives back the quest progress of this one, 0 when there was none.
    int TryFinishEvent();

    static void Members(base::MembersOf<EventDataLocal>& list);

  private:
    bool HasEvent() const { return !EventKey.Value().empty(); }
};

}  // namespace QX
