#include "game/board/features/timer_change.h"

#include <algorithm>
#include <utility>

#include "game/board/board_services.h"
#include "game/board/merge_board_container.h"
#include "game/data/tables/data_item.h"

namespace QX {

ItemTimerChange::ItemTimerChange(ItemContainer& item, TimerChangeLocal& saved)
    : ItemFeature(item), saved_(saved), changeTime_(static_cast<float>(ChangeTimeSecond(item.ItemType()))) {}

bool ItemTimerChange::IsInstantiate(const ItemRow& row) {
    const ItemRow* target = nullptr;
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
    while (row && IsInstantiate(*row) && time >= LevelUpTime(row->ItemType())) {
        time = time - LevelUpTime(row->ItemType());
        row = DataItem::GetDataByName(row->TimerChangeTarget);
    }
    return row ? row->ItemType() : type;
}

void ItemTimerChange::HandlerProcess(float deltaTime) {
    if (item_.ProcessAble() && !reservRemove_) saved_.CumulativeTime += deltaTime;
}

void ItemTimerChange::HandlerLateProcess() {
    timeProgressPer_.SetValue(std::clamp(saved_.CumulativeTime / changeTime_, 0.0F, 1.0F));
    if (reservRemove_ || saved_.CumulativeTime < changeTime_) return;
    RemoveAndCreate(NextItem(item_.ItemType(), base::TimeSpan::FromSeconds(saved_.CumulativeTime)));
}

void ItemTimerChange::RemoveAndCreate(ItemType type) {
    reservRemove_ = true;
    item_.AtEndOfFrame([this, type] {
        const Coord coord = item_.Coord().Coord().value();
        MergeItemContainerManager& items = item_.Board().ItemContainerManager();
        items.Remove(item_.ItemLocal().get());
        items.CreateByTimerChange(type, coord, 0);
    });
}

void ItemEndEventReplace::HandlerInitialize(const ItemSpawnInfo& /*info*/) {
    item_.Disposable() += item_.Services()
                              .LobbyEvent.ObservableCanEarnEventPoint(lobbyEvent_)
                              .StartWith(item_.Services().LobbyEvent.CanEarnEventPoint(lobbyEvent_))
                              .Subscribe([this](bool canEarn) {
                                  if (!canEarn && !std::exchange(reservRemove_, true)) RemoveAndCreate();
                              });
}

void ItemEndEventReplace::RemoveAndCreate() {
    item_.AtEndOfFrame([this] {
        const ItemType coins = item_.Services().InGameEvent.GetExpireReplace(item_.ItemType());
        const Coord coord = item_.Coord().Coord().value();
        MergeItemContainerManager& items = item_.Board().ItemContainerManager();
        items.Remove(item_.ItemLocal().get());
        items.CreateReplace(coins, coord);
    });
}

}  // namespace QX
