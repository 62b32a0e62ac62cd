/*
 * Keeps waiting items in the saved stack of the live board and moves them one at a time to a free
 * cell. Pop takes from the end of the list, and stackItem_ tells its listeners what lies there,
 * turning to another stack when another board goes live.
 */
#include "game/board/services/item_stack_manager.h"

#include <memory>

#include "game/board/merge_board_manager.h"
#include "game/util/reactive_extensions.h"

namespace QX {

namespace {

MergeItemPtr Next(const MergeBoardLocal& board) {
    return board.Stack.IsEmpty() ? nullptr : board.Stack.Items().back();
}

base::Observable<MergeItemPtr> ObserveNext(const MergeBoardPtr& board) {
    return ObserveChange(board->Stack, true).Map([board](const base::Unit&) { return Next(*board); });
}

// Always follows the stack of the board that is live now.
base::Observable<MergeItemPtr> ObserveLiveNext(const MergeBoardManager& boards) {
    return base::Observable<MergeItemPtr>([live = boards.BoardContainer().AsObservable()](auto next, auto) {
        auto bag = std::make_shared<base::SubscriptionBag>();
        auto stack = std::make_shared<base::Subscription>();
        bag->Add(live.Subscribe([next, stack](MergeBoardContainer* board) {
            if (board) *stack = ObserveNext(board->Data()).Subscribe(next);
        }));
        // The subscription to the stack is made inside the callback and is not in the bag itself,
        // so the bag gets this one to end it too.
        bag->Add(base::Subscription([stack] { stack->End(); }));
        return EndingOf(bag);
    });
}

}  // namespace

ItemStackManager::ItemStackManager(MergeBoardManager& boardManager)
    : boardManager_(boardManager), stackItem_(ObserveLiveNext(boardManager).Share()) {}

void ItemStackManager::Push(const MergeItemPtr& item) {
    auto* board = boardManager_.BoardContainer().Value();
    if (!board) return;
    board->Data()->InsertStack(item);
    base::Publish(ItemStackPush{item->ItemType});
}

void ItemStackManager::Pop() {
    auto* board = boardManager_.BoardContainer().Value();
    if (!board) return;
    const MergeItemPtr item = Next(*board->Data());
    const auto coord = board->SlotManager().GetEmptyNearestFromStack();
    if (!item) return;
    // Asked only after the test for a waiting item, so the player hears of a full board only when
    // something could not be placed.
    if (!coord) return TellBoardIsFull();
    auto& stack = board->Data()->Stack;
    // Next shows the last element, so that is the one to remove.
    stack.RemoveAt(stack.Count() - 1);
    board->ItemContainerManager().CreateByStack(item, *coord);
    base::Publish(ItemStackPop{item->ItemType});
}

}  // namespace QX
