#pragma once

#include <optional>

#include "base/reactive.h"
#include "game/board/coord.h"
#include "game/data/save/merge_item_local.h"
#include "game/util/disposables.h"

namespace QX {

class ItemContainer;
class MergeBoardManager;
struct BoardServices;

// Sells items of the board for coins. The last sale can be taken back until the player selects something
// else or leaves the board.
class ItemSaleManager {
  public:
    ItemSaleManager(MergeBoardManager& boardManager, BoardServices& services, SceneDisposable& disposable);

    // The caller has asked the player where that is needed. An item that has left the board meanwhile is not
    // sold.
    void Sale(const ItemContainer& item);
    // Takes the price back too; while the player has spent it he is told what is missing.
    void UndoSale();
    bool HasBeenSold(ItemType type) const;  // ever
    const base::ReactiveProperty<MergeItemPtr>& LastSale() const { return lastSale_; }
    base::Observable<bool> PossibleUndoSale() const {
        return lastSale_.AsObservable().Map([](const MergeItemPtr& item) { return item != nullptr; });
    }

  private:
    void Clear();
    void CountSale(bool isProducer);

    MergeBoardManager& boardManager_;
    BoardServices& services_;
    base::ReactiveProperty<MergeItemPtr> lastSale_;
    Coord lastCoord_ = Coord::Invalid;
};

}  // namespace QX
