/*
 * Decides whether every item of a quest is complete; an empty list is.
 */
#include "game/ui/quest_progress.h"

#include <algorithm>

namespace QX {

bool QuestProgressItem::IsComplete() const {
    return std::ranges::all_of(Items, &Item::IsComplete);
}

}  // namespace QX
