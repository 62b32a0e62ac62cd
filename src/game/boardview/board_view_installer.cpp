/*
 * Registers the slot manager, under its own type and its interface, and the factory of the item
 * views. The editor flag is optional: where none is registered, editor mode is off.
 */
#include "game/boardview/board_view_installer.h"

#include "game/boardview/board/board_slot_manager.h"
#include "game/boardview/item/item_facade.h"
#include "game/util/zen_id.h"

namespace QX {

void BoardViewInstaller::Install(base::Container& scene) {
    scene.Single<BoardSlotManager, IBoardSlotManager>().From([](base::Container& container) {
        const bool* const editorMode = container.TryResolve<bool>(ZenId::BoardEditor);
        return std::make_unique<BoardSlotManager>(editorMode && *editorMode);
    });
    scene.Single<ItemView::ItemFacade::Factory, IMergeItemFacadeFactory>().Needs<base::Container>();
}

}  // namespace QX
