/*
 * Ties the opened and completed quests of a board to their saved names.
 */
#include "game/data/save/quest_local.h"

namespace QX {

void QuestLocal::Members(base::MembersOf<QuestLocal>& list) {
    list.Add("Opened", &QuestLocal::Opened)
        .Add("Completed", &QuestLocal::Completed)
        .KeepUnknown(&QuestLocal::Unknown);
}

}  // namespace QX
