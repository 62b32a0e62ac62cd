#pragma once

#include "base/observable.h"
#include "game/data/save/merge_item_local.h"

namespace QX {

class MergeBoardManager;

// The rewards that wait beside the live board for a free cell. The one that has waited longest comes first.
class ItemStackManager {
  public:
    explicit ItemStackManager(MergeBoardManager& boardManager);

    void Push(const MergeItemPtr& item);  // does nothing while no board is live
    void Pop();                           // does nothing when the board is full, or nothing waits
    // What Pop would take, or null: one value at the end of each frame in which the rewards changed.
    const base::Observable<MergeItemPtr>& StackItem() const { return stackItem_; }

  private:
    MergeBoardManager& boardManager_;
    base::Observable<MergeItemPtr> stackItem_;
};

}  // namespace QX
