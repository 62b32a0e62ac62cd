#pragma once

#include <memory>
#include <optional>
#include <span>
#include <vector>

#include "base/subscription.h"
#include "game/board/item/item_container.h"
#include "game/board/item/item_spawn_info.h"
#include "game/board/messages.h"

namespace QX {

class MergeBoardItems;
enum class CreateType;

// The live items of a board. Whatever comes onto the board or leaves it does so here, which keeps the saved
// cells in step and tells the rest of the game. While the board processes its items nothing may come or
// leave: see ItemContainer::AtEndOfFrame.
class MergeItemContainerManager {
  public:
    explicit MergeItemContainerManager(MergeBoardContainer& board);
    ~MergeItemContainerManager();

    // New items, named after where they come from. The cell must be free; what is given as a record keeps its
    // state, what is given as a type is made now.
    ItemContainer& CreateExist(const MergeItemPtr& item);  // it is in its cell already
    ItemContainer& CreateUndoSale(const MergeItemPtr& item, Coord coord);
    ItemContainer& CreateFromCoord(const MergeItemPtr& item, Coord coord, Coord from);
    ItemContainer& CreateFromCoord(ItemType type, Coord coord, Coord from, bool isLock);
    ItemContainer& CreateByConsumed(ItemType type, Coord coord);
    ItemContainer& CreateByUnhidden(ItemType type, Coord coord);  // in a web
    ItemContainer& CreateByUnlock(ItemType type, Coord coord);    // and shows what is hidden beside it
    ItemContainer& CreateByTimerChange(ItemType type, Coord coord, float progress);
    ItemContainer& CreateReplace(ItemType type, Coord coord);
    ItemContainer& CreateByBubble(ItemType type, Coord coord, bool isUnlock);
    ItemContainer& CreateByMerge(const MergeItemPtr& item, Coord coord, const MergeItemLocal* from,
                                 const MergeItemLocal* to);
    ItemContainer& CreateByFlowerFactory(const MergeItemPtr& item, Coord coord, engine::Object* factory);
    ItemContainer& CreateByStack(const MergeItemPtr& item, Coord coord);
    ItemContainer& CreateByInventory(const MergeItemPtr& item, Coord coord);
    // Now and then an event adds an item of its own beside what a merge or a producer gave.
    ItemContainer* TryCreateEventItem(Coord from, CreateType type);

    // Shows the hidden items that share a side with the cell; they come in webs.
    void RevealNeighbours(Coord coord);

    void Remove(const MergeItemLocal* item);  // nothing happens when it is not on the board
    void Remove(Coord coord);
    // What stands in the cell makes room, in the nearest free one, or else beside the board with the rewards.
    // Both have their places before anyone is told.
    void Move(const MergeItemPtr& item, Coord coord);

    ItemContainer* Get(Coord coord) const;
    ItemContainer* Get(const MergeItemLocal* item) const;
    std::optional<Coord> GetCoord(const MergeItemLocal* item) const;
    int GetIndex(const MergeItemLocal* item) const;
    bool Contains(const ItemContainer* item) const;
    bool Contains(const MergeItemLocal* item) const { return Get(item) != nullptr; }
    // In the order in which they came, which is the order in which they are processed.
    std::span<const std::unique_ptr<ItemContainer>> ItemContainers() const { return items_; }

    void ProcessAllItem(float deltaTime);
    void ProcessAllItemLate();

    void Dispose();  // the board is left; what is saved stays

  private:
    std::unique_ptr<ItemContainer> Make(const ItemSpawnInfo& info);
    ItemContainer& Enter(std::unique_ptr<ItemContainer> item, SpawnedFrom reason, bool isSelected = false);
    ItemContainer& Create(const ItemSpawnInfo& info, SpawnedFrom reason, bool isSelected = false);
    void Discover(const ItemContainer& item);
    void SetAside(const MergeItemPtr& item);
    void RefuseWhileProcessing() const;
    void KeepUntilFrameEnds(std::unique_ptr<ItemContainer> item);

    MergeBoardContainer& board_;
    MergeBoardItems& cells_;
    std::vector<std::unique_ptr<ItemContainer>> items_;
    std::vector<std::unique_ptr<ItemContainer>> left_;
    base::Subscription freeing_;
    bool isProcessing_ = false;
};

}  // namespace QX
