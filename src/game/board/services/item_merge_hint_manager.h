#pragma once

#include <vector>

#include "base/reactive.h"
#include "game/data/enums/item_type.h"
#include "game/util/disposables.h"

namespace QX {

class ItemContainer;
class MergeBoardContainer;
class MergeBoardManager;
struct BoardServices;

// After a quiet moment it points out two items that can be merged. It prefers a pair that frees an item from
// its web, and leaves alone what a quest asks for as long as there is anything else.
class ItemMergeHintManager {
  public:
    ItemMergeHintManager(MergeBoardManager& boardManager, BoardServices& services,
                         SceneDisposable& disposable);

    // Empty, or two of one type: a free one, then its partner.
    const base::ReactiveCollection<ItemContainer*>& ItemHint() const { return itemHint_; }
    void Clear() { itemHint_.Clear(); }

  private:
    using Items = std::vector<ItemContainer*>;

    void CheckHint();
    void ClearIfGone();
    bool StillStands(const MergeBoardContainer& board) const;
    Items FindHintItems(const MergeBoardContainer& board) const;
    bool IsQuestItem(const MergeBoardContainer& board, ItemType type) const;

    MergeBoardManager& boardManager_;
    BoardServices& services_;
    base::ReactiveCollection<ItemContainer*> itemHint_;
};

}  // namespace QX
