/*
 * Lists the two fields by which SetTargetActive picks its object.
 */
#include "game/boardview/select/target_active.h"

#include "engine/ui/members.h"

namespace QX {

void TargetActive::Members(base::MembersOf<TargetActive>& list) {
    list.Add("Target", &TargetActive::target_).Add("Self", &TargetActive::self_);
}

}  // namespace QX
