#include "game/legacy/framework/pop_up_manager_for_ingame.h"

#include "engine/ui/members.h"

namespace Legacy {

const base::MemberTable& PopUpForIngame::Members() {
    static const base::MemberTable table = base::MembersOf<PopUpForIngame>()
                                               .Add("BtnClose", &PopUpForIngame::btnClose_)
                                               .Add("Area", &PopUpForIngame::area_)
                                               .Inherit<DefaultPopup>()
                                               .Table();
    return table;
}

ENGINE_COMPONENT(PopUpForIngame)

}  // namespace Legacy
