/*
 * Lets items change by themselves, after a time or at the end of an event. ItemTimerChange adds up
 * time in the saved record during processing and compares it with the table's time in the late
 * step. ItemEndEventReplace listens to its event instead. Both ask for the replacement at the end
 * of the frame.
 */
#include "game/board/features/timer_change.h"

#include <algorithm>

#include "game/board/board_services.h"
#include "game/board/merge_board_container.h"
#include "game/board/neighbours.h"
#include "game/data/tables/data_item.h"

namespace QX {

ItemTimerChange::ItemTimerChange(ItemContainer& item, TimerChangeLocal& saved)
    : ItemFeature(item), saved_(saved), changeTime_(static_cast<float>(ChangeTimeSecond(item.ItemType()))) {}

bool ItemTimerChange::IsInstantiate(const ItemRow& row) {
    const ItemRow* target = nullptr;
    // A time above zero matters twice: the progress is divided by it, and NextItem uses up time
    // with it at each step.
    return row.TimerChange > 0 && !row.TimerChangeTarget.empty() &&
           DataItem::GetDataByName(row.TimerChangeTarget, target);
}

int ItemTimerChange::ChangeTimeSecond(ItemType type) {
    const ItemRow* row = DataItem::GetData(type);
    return row ? row->TimerChange : 0;
}

base::TimeSpan ItemTimerChange::LevelUpTime(ItemType type) {
    return base::TimeSpan::FromSeconds(ChangeTimeSecond(type));
}

ItemType ItemTimerChange::NextItem(ItemType type, base::TimeSpan time) {
    const ItemRow* row = DataItem::GetData(type);
    // With changes after 60 and then 100 seconds, 200 seconds pass through both: 140 are left
    // after the first and 40 after the second.
    while (row && IsInstantiate(*row) && time >= LevelUpTime(row->ItemType())) {
        time = time - LevelUpTime(row->ItemType());
        row = DataItem::GetDataByName(row->TimerChangeTarget);
    }
    return row ? row->ItemType() : type;
}

void ItemTimerChange::HandlerProcess(float deltaTime) {
    // Time stands still while the item cannot work or is already on its way out.
    if (item_.ProcessAble() && !item_.IsLeaving()) saved_.CumulativeTime += deltaTime;
}

void ItemTimerChange::HandlerLateProcess() {
    timeProgressPer_.SetValue(std::clamp(saved_.CumulativeTime / changeTime_, 0.0F, 1.0F));
    if (saved_.CumulativeTime < changeTime_) return;
    const ItemType next = NextItem(item_.ItemType(), base::TimeSpan::FromSeconds(saved_.CumulativeTime));
    item_.ReplaceAtEndOfFrame(
        [next](MergeItemContainerManager& items, Coord cell) { items.CreateByTimerChange(next, cell, 0); });
}

void ItemEndEventReplace::HandlerInitialize(const ItemSpawnInfo& /*info*/) {
    const ILobbyEventManager& events = item_.Services().LobbyEvent;
    item_.Disposable() +=
        events.ObservableCanEarnEventPoint(lobbyEvent_)
            .StartWith(events.CanEarnEventPoint(lobbyEvent_))
            .Subscribe([this](bool canEarn) {
                if (canEarn) return;
                item_.ReplaceAtEndOfFrame([this](MergeItemContainerManager& items, Coord cell) {
                    const auto& event = item_.Services().InGameEvent;
                    items.CreateReplace(event.GetExpireReplace(item_.ItemType()), cell);
                });
            });
}

}  // namespace QX
