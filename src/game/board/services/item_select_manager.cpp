/*
 * Keeps the selection from pointing at an item that is gone: each ItemRemove message makes it look
 * for the selected item on the live board and clear it if missing, and leaving the board clears it
 * outright.
 */
#include "game/board/services/item_select_manager.h"

#include "game/board/merge_board_manager.h"

namespace QX {

ItemSelectManager::ItemSelectManager(MergeBoardManager& boardManager, SceneDisposable& disposable)
    : boardManager_(boardManager) {
    disposable += base::Receive<ItemRemove>().Subscribe([this](const ItemRemove&) { ClearIfGone(); });
    disposable += boardManager.ObserveLeave().Subscribe([this](const base::Unit&) { Clear(); });
}

void ItemSelectManager::ClearIfGone() {
    auto* board = boardManager_.BoardContainer().Value();
    if (board && select_.Value() && !board->ItemContainerManager().Contains(select_.Value())) Clear();
}

}  // namespace QX
