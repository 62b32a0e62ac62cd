#include "game/data/save/quest_local.h"

namespace QX {

const base::MemberTable& QuestLocal::Members() {
    using Self = QuestLocal;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("Opened", &Self::Opened)
                                               .Add("Completed", &Self::Completed)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

}  // namespace QX
