/*
 * Counts and takes items of a type on the saved boards, in the bag and on the stacks beside the
 * boards, and adds up their points by category. A board that was never saved counts as empty.
 * Taking from a board goes through TakeFrom and Take, which work through the item containers when
 * that board is live and otherwise just empty the saved cell. RemoveTotalUsableItems checks the
 * total first, then takes from the board before the bag.
 */
#include "game/board/services/owned_items.h"

#include <algorithm>
#include <functional>
#include <vector>

#include "base/format.h"
#include "game/board/item/item_features.h"
#include "game/board/merge_board_manager.h"
#include "game/board/messages.h"
#include "game/board/neighbours.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_item.h"
#include "game/util/debug.h"
#include "game/util/reactive_extensions.h"

namespace QX {

namespace {

// CountOn and TakeFrom share this test, so what is counted is what can be taken.
// RemoveTotalUsableItems relies on that when it compares the total before taking anything.
bool CanBeTaken(const MergeItemPtr& item, ItemType type) {
    return item && item->ItemType == type && item->PossibleBoard && item->IsFree();
}

template <class Items>
int CountOf(const Items& items, ItemType type) {
    return static_cast<int>(std::ranges::count_if(
        items, [type](const MergeItemPtr& item) { return item && item->ItemType == type; }));
}

// Empty cells are skipped before counts is asked, so the predicate may rely on getting an item.
template <class Items, class Counts>
std::int64_t PointsOf(const Items& items, ItemCategory category, Counts counts) {
    std::int64_t points = 0;
    for (const MergeItemPtr& item : items)
        if (item && DataItem::GetCategory(item->ItemType) == category && counts(*item))
            points += DataItem::GetItemLevelPoint(item->ItemType);
    return points;
}

bool IsAny(const MergeItemLocal&) {
    return true;
}

// A type without a row in the table is treated as belonging to the ordinary bag.
bool IsInGardenBag(ItemType type) {
    const ItemRow* row = DataItem::GetData(type);
    return row != nullptr && DataItemUtils::IsFlowerEventItem(*row);
}

}  // namespace

MergeBoardLocal* OwnedItems::SavedBoard(MergeBoardIdent ident) const {
    const MergeBoardPtr* board = userData_.DictBoardLocals.Find(ident);
    return board == nullptr ? nullptr : board->get();
}
MergeBoardLocal* OwnedItems::SavedBoardOf(ItemType type) const {
    return SavedBoard(DataItemUtils::GetBoard(type));
}

int OwnedItems::CountOn(MergeBoardIdent ident, ItemType type) const {
    const MergeBoardLocal* board = SavedBoard(ident);
    if (board == nullptr) return 0;
    return static_cast<int>(std::ranges::count_if(
        board->BoardItems, [type](const MergeItemPtr& item) { return CanBeTaken(item, type); }));
}

std::vector<std::optional<engine::Vec2>> OwnedItems::TakeFrom(MergeBoardIdent ident, ItemType type,
                                                              int count) {
    std::vector<std::optional<engine::Vec2>> places;
    MergeBoardLocal* board = SavedBoard(ident);
    if (board == nullptr) return places;
    // The limit sits in the inner condition: once enough are taken, the remaining rows pass
    // without a look at their cells. With count 2 and matches at (3,0), (1,2) and (4,2), the first
    // two go. A count of zero or less takes nothing.
    for (int row = 0; row < board->BoardItems.Rows(); ++row)
        for (int column = 0; column < board->BoardItems.Columns() && std::ssize(places) < count; ++column)
            if (CanBeTaken(board->BoardItems.At(column, row), type))
                places.push_back(Take(*board, column, row));
    // One message for the whole batch, sent after the last item is gone, and none when nothing was
    // taken.
    if (!places.empty()) base::Publish(ItemRemove{});
    return places;
}

// The live board shows what happens to its items; of any other one only the saved cells are there.
std::optional<engine::Vec2> OwnedItems::Take(MergeBoardLocal& board, int column, int row) {
    MergeItemPtr& cell = board.BoardItems.At(column, row);
    MergeBoardContainer* live = boards_.BoardContainer().Value();
    // The board is the live one only if both are the same object. For another board no view
    // exists, so the place stays empty, but the entry in the result still counts as one item
    // taken.
    if (live == nullptr || live->Data().get() != &board) {
        cell = nullptr;
        return {};
    }
    const MergeItemPtr item = cell;
    const ItemContainer* container = live->ItemContainerManager().Get(item.get());
    const auto* view = container ? container->TryResolve<IItemFacade>() : nullptr;
    // The position has to be read before Remove, while the item still has its view. An item
    // without one is taken all the same, with no place.
    const auto place = view && view->Facade() ? std::optional(view->Facade()->Position()) : std::nullopt;
    live->ItemContainerManager().Remove(item.get());
    return place;
}

int OwnedItems::GetBoardItemCount(ItemType type) const {
    return CountOn(DataItemUtils::GetBoard(type), type);
}

int OwnedItems::GetInventoryItemCount(ItemType type) const {
    if (!IsInGardenBag(type)) return CountOf(userData_.Inventory, type);
    return garden_ == nullptr ? 0 : garden_->GetCount(type);
}

int OwnedItems::GetQueueItemCount(ItemType type) const {
    const MergeBoardLocal* board = SavedBoardOf(type);
    return board == nullptr ? 0 : CountOf(board->Stack, type);
}

int OwnedItems::GetTotalUsableItemCount(ItemType type) const {
    return GetInventoryItemCount(type) + GetBoardItemCount(type);
}
int OwnedItems::GetTotalItemCount(ItemType type) const {
    return GetTotalUsableItemCount(type) + GetQueueItemCount(type);
}

std::int64_t OwnedItems::GetBoardItemPoint(ItemCategory category) const {
    // A category has no board of its own, so the type of its first level decides which board is
    // searched.
    const MergeBoardLocal* board = SavedBoardOf(DataItem::TypeOf(category, 1));
    return board == nullptr ? 0 : PointsOf(board->BoardItems, category, std::mem_fn(&MergeItemLocal::IsFree));
}
std::int64_t OwnedItems::GetInventoryItemPoint(ItemCategory category) const {
    return PointsOf(userData_.Inventory, category, IsAny);
}
std::int64_t OwnedItems::GetQueueItemPoint(ItemCategory category) const {
    const MergeBoardLocal* board = SavedBoardOf(DataItem::TypeOf(category, 1));
    return board == nullptr ? 0 : PointsOf(board->Stack, category, IsAny);
}
std::int64_t OwnedItems::GetTotalItemPoint(ItemCategory category) const {
    return GetBoardItemPoint(category) + GetInventoryItemPoint(category) + GetQueueItemPoint(category);
}

base::Observable<base::Unit> OwnedItems::ObservableChanges() const {
    const auto onBoards =
        Merge(WithoutValue(base::Receive<ItemSpawn>()), WithoutValue(base::Receive<ItemRemove>()));
    // Without a garden there is no second stream to merge, so the board messages alone are passed
    // on.
    return garden_ ? Merge(onBoards, garden_->ObservableChanged()) : onBoards;
}

int OwnedItems::RemoveBoardItems(ItemType type, int count) {
    // TakeFrom returns one entry per item taken, places known or not. Asked for 5 with 3 on the
    // board, this gives 2.
    return count - static_cast<int>(TakeFrom(DataItemUtils::GetBoard(type), type, count).size());
}

int OwnedItems::RemoveInventoryItems(ItemType type, int count) {
    // The garden's bag gives up one item per call. The loop ends when enough are taken or when a
    // call reports that nothing was removed, and what is left of count is missing.
    if (IsInGardenBag(type)) {
        while (garden_ != nullptr && count > 0 && garden_->RemoveItem(type) > 0) --count;
        return count;
    }
    auto& bag = userData_.Inventory;
    // Going backwards, a removal does not shift the items still to be looked at. The index is
    // compared with the current size again in case the bag has shrunk further meanwhile. For a bag
    // of A, B, A and a count of 3 of A, both go and 1 is returned.
    for (int i = bag.Count() - 1; i >= 0 && count > 0; --i)
        if (i < bag.Count() && bag[i] && bag[i]->ItemType == type) {
            bag.RemoveAt(i);
            --count;
        }
    return count;
}

bool OwnedItems::RemoveTotalUsableItems(ItemType type, int count) {
    const int owned = GetTotalUsableItemCount(type);
    if (owned < count) {
        Debug::LogError(base::Format("{0} of the item {1} were to be taken, but there are only {2}",
                                     {count, base::NameOf(type), owned}));
        return false;
    }
    // The bag is asked only for what the board could not give. With 5 wanted, 3 on the board and 4
    // in the bag, the board leaves 2 missing, the bag supplies them, and 0 missing means true.
    return RemoveInventoryItems(type, RemoveBoardItems(type, count)) <= 0;
}

}  // namespace QX
