/*
 * Registers the bag's view, which adds no members to those of its base.
 */
#include "game/boardview/inventory/ui_view_inventory.h"

#include "engine/ui/members.h"

namespace QX {

void UIViewInventory::Members(base::MembersOf<UIViewInventory>& list) {
    list.Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIViewInventory)

}  // namespace QX
