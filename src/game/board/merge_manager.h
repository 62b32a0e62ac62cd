#pragma once

#include "game/board/coord.h"
#include "game/data/save/merge_item_local.h"

namespace QX {

class ItemContainer;
class MergeBoardContainer;
struct ItemRow;

// What happens when an item is dropped on another one: two equal ones become the next of their kind, and one
// made to burst bubbles frees what sits in a bubble.
class MergeManager {
  public:
    explicit MergeManager(MergeBoardContainer& board) : board_(board) {}

    bool PossibleMerge(const ItemContainer& from, const ItemContainer& to) const;
    // The dragged item goes into the target's cell. Ask PossibleMerge first. Both items are gone afterwards.
    void Merge(ItemContainer& from, ItemContainer& to);

  private:
    bool PossibleMergeBubblePop(const ItemContainer& from, const ItemContainer& to) const;
    void PlayMergeOut(const ItemContainer& from, const ItemContainer& to);
    void MergeSpawnItem(const ItemRow& row, Coord coord);
    void MergeSpawnBubbleItem(ItemType type, int seed, Coord coord);
    void CountMerge(ItemType type);

    MergeBoardContainer& board_;
};

}  // namespace QX
