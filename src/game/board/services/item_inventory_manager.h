#pragma once

#include "base/reactive.h"
#include "game/data/save/merge_item_local.h"
#include "game/util/disposables.h"

namespace QX {

class MergeBoardManager;
struct BoardServices;

// The bag of the main board: items keep their state in it. It grows slot by slot, for diamonds.
class ItemInventoryManager {
  public:
    ItemInventoryManager(MergeBoardManager& boardManager, BoardServices& services,
                         SceneDisposable& disposable);

    const base::ReactiveCollection<MergeItemPtr>& Inventory() const;
    const base::ReactiveProperty<int>& Amount() const;  // slots
    // The main board is live.
    const base::ReactiveProperty<bool>& EnableInventory() const { return enableInventory_; }
    // Diamonds for the next slot, whatever the name says; 0 when there is none to buy.
    const base::ReactiveProperty<int>& ExpansionGold() const { return expansionGold_; }
    const base::ReactiveProperty<bool>& PossibleExpansion() const { return possibleExpansion_; }

    bool PossiblePush() const { return Inventory().Count() < Amount().Value(); }
    // Takes the item off the board. Ask PossiblePush, and the item's InventoryCanBeAdded, first.
    void Push(const MergeItemPtr& item);
    bool Pop(const MergeItemPtr& item);  // to any free cell; false when there is none
    bool TryExpansion();

  private:
    MergeBoardManager& boardManager_;
    BoardServices& services_;
    base::ReactiveProperty<bool> enableInventory_;
    base::ReactiveProperty<int> expansionGold_;
    base::ReactiveProperty<bool> possibleExpansion_;
};

}  // namespace QX
