#include "game/boardview/board/in_game_mode_active_ctrl.h"

#include "engine/core/object.h"
#include "engine/ui/members.h"
#include "game/board/merge_board_manager.h"

namespace QX {

void InGameModeActiveCtrl::Construct(base::Container& scene) {
    Subscriptions() += scene.Resolve<MergeBoardManager>().BoardIdent().Subscribe(
        [this](MergeBoardIdent live) { GetObject().SetActive(live == ident_); });
}

const base::MemberTable& InGameModeActiveCtrl::Members() {
    static const base::MemberTable table =
        base::MembersOf<InGameModeActiveCtrl>().Add("Ident", &InGameModeActiveCtrl::ident_).Table();
    return table;
}
ENGINE_COMPONENT(InGameModeActiveCtrl)

}  // namespace QX
