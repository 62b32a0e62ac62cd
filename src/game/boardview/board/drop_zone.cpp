/*
 * Takes a dropped item off the board that is live at the moment of the drop. The board is asked
 * for anew on each drop, since it can change or be absent.
 */
#include "game/boardview/board/drop_zone.h"

#include "game/board/merge_board_manager.h"
#include "game/boardview/item/item_facade.h"

namespace QX {

void DropZoneRemove::Construct(base::Container& scene) {
    boards_ = &scene.Resolve<MergeBoardManager>();
}

bool DropZoneRemove::Drop(engine::Object& dragged) {
    ItemContainer* const item = ItemView::ItemOf(dragged);
    MergeBoardContainer* const board = boards_->BoardContainer().Value();
    if (!item || !board) return false;
    board->ItemContainerManager().Remove(item->ItemLocal().get());
    return true;
}

ENGINE_COMPONENT(DropZoneRemove)

}  // namespace QX
