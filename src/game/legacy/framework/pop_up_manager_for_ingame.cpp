/*
 * Binds the close button and area of an in-level popup by name, on top of what DefaultPopup binds.
 */
#include "game/legacy/framework/pop_up_manager_for_ingame.h"

#include "engine/ui/members.h"

namespace Legacy {

void PopUpForIngame::Members(base::MembersOf<PopUpForIngame>& list) {
    list.Add("BtnClose", &PopUpForIngame::btnClose_)
        .Add("Area", &PopUpForIngame::area_)
        .Inherit<DefaultPopup>();
}

ENGINE_COMPONENT(PopUpForIngame)

}  // namespace Legacy
