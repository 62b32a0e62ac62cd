#include "game/boardview/inventory/ui_view_inventory.h"

#include "engine/ui/members.h"

namespace QX {

const base::MemberTable& UIViewInventory::Members() {
    static const base::MemberTable table = base::MembersOf<UIViewInventory>().Inherit<UIViewBase>().Table();
    return table;
}
ENGINE_COMPONENT(UIViewInventory)

}  // namespace QX
