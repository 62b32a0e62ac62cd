#include "game/boardview/select/target_active.h"

#include "engine/ui/members.h"

namespace QX {

const base::MemberTable& TargetActive::Members() {
    static const base::MemberTable table = base::MembersOf<TargetActive>()
                                               .Add("Target", &TargetActive::target_)
                                               .Add("Self", &TargetActive::self_)
                                               .Table();
    return table;
}

}  // namespace QX
