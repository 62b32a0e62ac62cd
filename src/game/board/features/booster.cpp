/*
 * Runs a time booster from its start until it falls apart, and tracks on each item whether it was
 * boosted. Being active is read from the saved item, so a running booster is still active after
 * loading. Each step hands the neighbours extra time, then checks for the end.
 */
#include "game/board/features/booster.h"

#include <algorithm>
#include <utility>

#include "game/board/board_services.h"
#include "game/board/merge_board_container.h"
#include "game/board/neighbours.h"
#include "game/board/services/item_select_manager.h"
#include "game/util/time_util.h"

namespace QX {

void ItemBooster::Active() {
    if (IsActive()) return;
    // Saved before anyone is told, so that observers who ask IsActive already get true.
    item_.ItemLocal()->Booster = std::make_unique<BoosterLocal>();
    active_.Emit();
    item_.Services().Select.SetForceSelect(&item_);
    base::Publish(ActivationBooster{&item_});
    base::Publish(ForceDirtyItemSelectIndicator{});
}

// The item's view is there at the end of the frame.
void ItemBooster::HandlerInitialize(const ItemSpawnInfo& /*info*/) {
    if (IsActive()) item_.AtEndOfFrame([this] { active_.Emit(); });
}

void ItemBooster::HandlerProcess(float deltaTime) {
    if (!IsActive()) return;
    BoosterLocal& saved = *item_.ItemLocal()->Booster;
    const auto left =
        static_cast<float>((duration_ - TimeUtil::Since(saved.StartTime, saved.LastProcess)).TotalSeconds());
    // Neighbours get no more than was left after the last step: with 2 seconds left and a step of
    // 5, they get 2.
    BoostNeighbours(std::max(std::min(deltaTime, left), 0.0F));
    const base::DateTime now = TimeUtil::Now();
    if (TimeUtil::IsOver(duration_ - TimeUtil::Since(saved.StartTime, now), duration_))
        item_.ReplaceAtEndOfFrame([this](MergeItemContainerManager&, Coord cell) {
            item_.Services().BoardEffect.SpawnDestroyMergeItem(cell);
        });
    // Must come last, since the time left above is reckoned from the previous value.
    saved.LastProcess = now;
}

void ItemBooster::BoostNeighbours(float seconds) {
    const auto coord = item_.Coord().Coord();
    if (!coord) return;
    for (const Coord cell : coord->GetBoosterArea())
        if (ItemContainer* neighbour = item_.Board().ItemContainerManager().Get(cell))
            neighbour->BoosterProcess(seconds);
}

void ItemBoosterEffect::HandlerLateProcess() {
    // Reads and clears the flag in one go: unless Apply is called again before the next late step,
    // the property falls back to false.
    reactiveApply_.SetValue(std::exchange(apply_, false));
}

}  // namespace QX
