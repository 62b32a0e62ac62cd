/*
 * Counts and takes the player's items in the saved data: the board that a type belongs to, that
 * board's waiting stack, and the bag. Types of the flower event have a bag of their own, reached
 * through its manager. Totals are sums of the single counts, and taking passes the number still
 * missing from the board on to the bag. Where the taken item lies on the live board, the removal
 * goes through the live container.
 */
#include "game/board/data_item_utils.h"

#include <algorithm>
#include <functional>
#include <vector>

#include "base/format.h"
#include "game/board/merge_board_manager.h"
#include "game/board/messages.h"
#include "game/board/neighbours.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_item.h"
#include "game/util/debug.h"

namespace QX {

namespace {

// Null when the player has never had that board.
MergeBoardLocal* SavedBoardOf(ItemType type) {
    // The board is looked up by the item's type, so the functions below work on the board where
    // the type belongs, whichever one is being shown.
    const MergeBoardPtr* board = UserData::Instance->DictBoardLocals.Find(DataItemUtils::GetBoard(type));
    return board == nullptr ? nullptr : board->get();
}

// Counting and taking on the board share this test. If they differed, RemoveTotalUsableItems could
// find enough items and then fail to take them.
bool CanBeTaken(const MergeItemPtr& item, ItemType type) {
    return item && item->ItemType == type && item->PossibleBoard && item->IsFree();
}

template <class Items>
int CountOf(const Items& items, ItemType type) {
    // Empty places are skipped, and a captive item would count too: nothing but the type is
    // compared.
    return static_cast<int>(std::ranges::count_if(
        items, [type](const MergeItemPtr& item) { return item && item->ItemType == type; }));
}

template <class Items, class Counts>
std::int64_t PointsOf(const Items& items, ItemCategory category, Counts counts) {
    std::int64_t points = 0;
    // Each item adds the level points of its type, and the caller's test decides which ones count.
    // The sum is kept in 64 bits.
    for (const MergeItemPtr& item : items)
        if (item && DataItem::GetCategory(item->ItemType) == category && counts(*item))
            points += DataItem::GetItemLevelPoint(item->ItemType);
    return points;
}

bool IsAny(const MergeItemLocal&) {
    return true;
}

bool IsInGardenBag(ItemType type) {
    const ItemRow* row = DataItem::GetData(type);
    return row != nullptr && DataItemUtils::IsFlowerEventItem(*row);
}

// The live board shows what happens to its items; of any other one only the saved cells are there.
void TakeFrom(MergeBoardLocal& board, int column, int row) {
    const MergeBoardManager* manager = MergeBoardManager::Instance;
    MergeBoardContainer* live = manager == nullptr ? nullptr : manager->BoardContainer().Value();
    const MergeItemPtr item = board.BoardItems.At(column, row);
    // Boards are compared by address, so only the very object that the live container shows is
    // changed through it. Clearing the saved cell alone would leave the live board unaware.
    if (live != nullptr && live->Data().get() == &board)
        live->ItemContainerManager().Remove(item.get());
    else
        board.BoardItems.At(column, row) = nullptr;
}

}  // namespace

namespace DataItemUtils {

int GetBoardItemCount(ItemType type) {
    const MergeBoardLocal* board = SavedBoardOf(type);
    if (board == nullptr) return 0;
    return static_cast<int>(std::ranges::count_if(
        board->BoardItems, [type](const MergeItemPtr& item) { return CanBeTaken(item, type); }));
}

int GetInventoryItemCount(ItemType type) {
    // Flower event items are never looked for in the ordinary bag. Without the garden's manager
    // their count is 0.
    if (!IsInGardenBag(type)) return CountOf(UserData::Instance->Inventory, type);
    const auto* garden = IFlowerGardenInventoryManager::Instance;
    return garden == nullptr ? 0 : garden->GetCount(type);
}

int GetQueueItemCount(ItemType type) {
    const MergeBoardLocal* board = SavedBoardOf(type);
    return board == nullptr ? 0 : CountOf(board->Stack, type);
}

int GetTotalUsableItemCount(ItemType type) {
    return GetInventoryItemCount(type) + GetBoardItemCount(type);
}
int GetTotalItemCount(ItemType type) {
    return GetTotalUsableItemCount(type) + GetQueueItemCount(type);
}

std::int64_t GetBoardItemPoint(ItemCategory category) {
    // The first level of the category stands in for all its levels when the board is looked up.
    const MergeBoardLocal* board = SavedBoardOf(DataItem::TypeOf(category, 1));
    return board == nullptr ? 0 : PointsOf(board->BoardItems, category, std::mem_fn(&MergeItemLocal::IsFree));
}
std::int64_t GetInventoryItemPoint(ItemCategory category) {
    return PointsOf(UserData::Instance->Inventory, category, IsAny);
}
std::int64_t GetQueueItemPoint(ItemCategory category) {
    const MergeBoardLocal* board = SavedBoardOf(DataItem::TypeOf(category, 1));
    return board == nullptr ? 0 : PointsOf(board->Stack, category, IsAny);
}
std::int64_t GetTotalItemPoint(ItemCategory category) {
    return GetBoardItemPoint(category) + GetInventoryItemPoint(category) + GetQueueItemPoint(category);
}

int RemoveBoardItems(ItemType type, int count) {
    MergeBoardLocal* board = SavedBoardOf(type);
    // Without a board nothing can be taken, so the whole number is still missing.
    if (board == nullptr) return count;
    int missing = count;
    for (int row = 0; row < board->BoardItems.Rows(); ++row)
        for (int column = 0; column < board->BoardItems.Columns() && missing > 0; ++column)
            if (CanBeTaken(board->BoardItems.At(column, row), type)) {
                TakeFrom(*board, column, row);
                --missing;
            }
    // Published once after the loop, however many items went, and not at all when none did. With 3
    // wanted and 2 found, the result is 1.
    if (missing < count) base::Publish(ItemRemove{});
    return missing;
}

int RemoveInventoryItems(ItemType type, int count) {
    if (IsInGardenBag(type)) {
        // Takes one item at a time and stops at the first refusal, so the rest of the count is
        // returned as missing.
        auto* garden = IFlowerGardenInventoryManager::Instance;
        while (garden != nullptr && count > 0 && garden->RemoveItem(type) > 0) --count;
        return count;
    }
    auto& bag = UserData::Instance->Inventory;
    // Going backwards, a removal does not shift the entries still to be visited. The index is
    // compared with the current size again, in case the bag has shrunk by more than one entry
    // meanwhile.
    for (int i = bag.Count() - 1; i >= 0 && count > 0; --i)
        if (i < bag.Count() && bag[i] && bag[i]->ItemType == type) {
            bag.RemoveAt(i);
            --count;
        }
    return count;
}

bool RemoveTotalUsableItems(ItemType type, int count) {
    const int owned = GetTotalUsableItemCount(type);
    // Tested before anything is touched, so that a shortage leaves board and bag as they were.
    if (owned < count) {
        Debug::LogError(base::Format("{0} of the item {1} were to be taken, but there are only {2}",
                                     {count, base::NameOf(type), owned}));
        return false;
    }
    // With 5 wanted, 3 on the board and 4 in the bag, the board leaves 2 missing, the bag gives
    // those 2, and 0 remain: true.
    return RemoveInventoryItems(type, RemoveBoardItems(type, count)) <= 0;
}

}  // namespace DataItemUtils

}  // namespace QX
