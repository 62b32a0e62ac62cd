/*
 * Follows the board manager's live board and switches its own object on when that board is the one
 * set in its template, and off for any other.
 */
#include "game/boardview/board/in_game_mode_active_ctrl.h"

#include "engine/core/object.h"
#include "engine/ui/members.h"
#include "game/board/merge_board_manager.h"

namespace QX {

void InGameModeActiveCtrl::Construct(base::Container& scene) {
    Subscriptions() += scene.Resolve<MergeBoardManager>().BoardIdent().Subscribe(
        [this](MergeBoardIdent live) { GetObject().SetActive(live == ident_); });
}

void InGameModeActiveCtrl::Members(base::MembersOf<InGameModeActiveCtrl>& list) {
    list.Add("Ident", &InGameModeActiveCtrl::ident_);
}
ENGINE_COMPONENT(InGameModeActiveCtrl)

}  // namespace QX
