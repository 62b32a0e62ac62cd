#include "game/data/save/dialogue_data_local.h"

#include "game/util/game_time.h"
#include "game/util/time_util.h"

namespace QX {

void DialogueDataLocal::AddCompletedOneTime(int group) {
    if (!IsCompletedOneTime(group)) CompletedOneTime.Add(group);
}

void DialogueDataLocal::AddCompletedCoolTime(int group) {
    DialogueCompleteTime.Set(group, GameUtils::GetGameTime());
}

bool DialogueDataLocal::IsCompletedCoolTime(int group, int coolTimeHours) const {
    const base::DateTime* completed = DialogueCompleteTime.Find(group);
    if (completed == nullptr) return false;
    const base::TimeSpan pause = base::TimeSpan::FromHours(coolTimeHours);
    return !TimeUtil::IsOver(pause - (GameUtils::GetGameTime() - *completed), pause);
}

const base::MemberTable& DialogueDataLocal::Members() {
    using Self = DialogueDataLocal;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("CompletedOneTime", &Self::CompletedOneTime)
                                               .Add("DialogueCompleteTime", &Self::DialogueCompleteTime)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

}  // namespace QX
