/*
 * Ties the saved board to the parts that work on it: the grid, the row locks, the slots, the live
 * items and merging. Initialize must come first, then FixedTick drives the items once CatchUp has
 * let it, and Dispose ends the pending work before the items.
 */
#pragma once

#include <string>

#include "base/life.h"
#include "base/task.h"
#include "game/board/grid/merge_board_items.h"
#include "game/board/grid/merge_board_slot_manager.h"
#include "game/board/merge_item_container_manager.h"
#include "game/board/merge_manager.h"

namespace QX {

struct BoardServices;

// The board that is being played. It works on the saved board itself: whatever happens here is saved.
class MergeBoardContainer {
  public:
    MergeBoardContainer(MergeBoardPtr data, BoardServices& services);
    ~MergeBoardContainer();
    MergeBoardContainer(const MergeBoardContainer&) = delete;
    MergeBoardContainer& operator=(const MergeBoardContainer&) = delete;

    const MergeBoardPtr& Data() const { return data_; }
    MergeBoardIdent BoardIdent() const { return data_->BoardIdent; }
    BoardServices& Services() const { return services_; }
    MergeBoardItems& BoardItems() { return boardItems_; }
    MergeBoardAreaLockManager& AreaLockManager() { return areaLock_; }
    MergeBoardSlotManager& SlotManager() { return slots_; }
    MergeItemContainerManager& ItemContainerManager() { return items_; }
    const MergeItemContainerManager& ItemContainerManager() const { return items_; }
    QX::MergeManager& MergeManager() { return merges_; }

    void Initialize();  // brings the saved items to life; the manager does not know this board yet
    void FixedTick();
    void Dispose();

  private:
    void DirtyRow();
    int GetRow() const;
    void BringToLife(bool alsoInClosedRows);
    void TryRestoreFlowerGardenItem();
    // Runs before BringToLife, so that an item moved aside gets its container in its new cell;
    // TryRestoreFlowerGardenItem runs after it, as it looks for containers.
    void FreeReservedCells();
    base::Task<> CatchUp();
    void ProcessTimePassed();
    void OnPurchaseSucceed(const std::string& shopKey);

    MergeBoardPtr data_;
    BoardServices& services_;
    // Keep this order: slots_ is built from the two members above it, and items_ asks the board
    // for boardItems_ in its constructor.
    MergeBoardItems boardItems_;
    MergeBoardAreaLockManager areaLock_;
    MergeBoardSlotManager slots_;
    MergeItemContainerManager items_;
    QX::MergeManager merges_;
    // While false, LastProcessingTime stays untouched, so after 3600 seconds away the first step
    // passes on about 3600.
    bool isProcessing_ = false;
    base::Subscription purchases_;
    base::Life life_;
};

}  // namespace QX
