#pragma once

#include "base/reactive.h"
#include "game/util/disposables.h"

namespace QX {

class ItemContainer;
class MergeBoardManager;

// The one item of the live board that the player has chosen, or null.
class ItemSelectManager {
  public:
    ItemSelectManager(MergeBoardManager& boardManager, SceneDisposable& disposable);

    const base::ReactiveProperty<ItemContainer*>& Select() const { return select_; }
    void SetSelect(ItemContainer* item) { select_.SetValue(item); }
    // Also tells of it when the item was selected already.
    void SetForceSelect(ItemContainer* item) { select_.SetValueAndForceNotify(item); }
    void Clear() { select_.SetValue(nullptr); }

  private:
    void ClearIfGone();

    MergeBoardManager& boardManager_;
    base::ReactiveProperty<ItemContainer*> select_{nullptr};
};

}  // namespace QX
