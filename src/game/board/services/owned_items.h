#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "base/observable.h"
#include "engine/draw/math.h"
#include "game/data/enums/item_type.h"
#include "game/data/enums/merge_board_ident.h"

namespace QX {

class MergeBoardManager;
struct IFlowerGardenInventoryManager;
struct MergeBoardLocal;
struct UserData;

// The player's items wherever they lie: on the board that they belong to, in the bag, or as rewards that wait
// beside that board. Usable is what can be handed in: seen, in an open row, in no web and no bubble.
class OwnedItems final {
  public:
    // Without a garden there is nothing in its bag.
    OwnedItems(UserData& userData, MergeBoardManager& boards, IFlowerGardenInventoryManager* garden)
        : userData_(userData), boards_(boards), garden_(garden) {}

    // Usable ones on a board, whether or not such items belong there.
    int CountOn(MergeBoardIdent board, ItemType type) const;
    // Takes up to so many of them, row by row from the top, and tells where each was seen, in the world.
    std::vector<std::optional<engine::Vec2>> TakeFrom(MergeBoardIdent board, ItemType type, int count);

    int GetBoardItemCount(ItemType type) const;  // usable ones
    int GetInventoryItemCount(ItemType type) const;
    int GetQueueItemCount(ItemType type) const;
    int GetTotalUsableItemCount(ItemType type) const;  // board and bag
    int GetTotalItemCount(ItemType type) const;

    // All items of a category, counted in those of its first level.
    std::int64_t GetBoardItemPoint(ItemCategory category) const;
    std::int64_t GetInventoryItemPoint(ItemCategory category) const;
    std::int64_t GetQueueItemPoint(ItemCategory category) const;
    std::int64_t GetTotalItemPoint(ItemCategory category) const;

    // Take up to so many, and say how many are missing.
    int RemoveBoardItems(ItemType type, int count);
    int RemoveInventoryItems(ItemType type, int count);
    // From the board, then from the bag. False when there are not enough: then nothing is taken.
    bool RemoveTotalUsableItems(ItemType type, int count);

    // Something came or went, wherever it lies.
    base::Observable<base::Unit> ObservableChanges() const;

  private:
    MergeBoardLocal* SavedBoard(MergeBoardIdent ident) const;  // null when the player has never had it
    MergeBoardLocal* SavedBoardOf(ItemType type) const;
    std::optional<engine::Vec2> Take(MergeBoardLocal& board, int column, int row);

    UserData& userData_;
    MergeBoardManager& boards_;
    IFlowerGardenInventoryManager* garden_;
};

}  // namespace QX
