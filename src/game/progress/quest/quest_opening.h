#pragma once

#include <span>
#include <vector>

#include "game/data/tables/progress_rows.h"

namespace QX {

// Which quests are to be open next.
struct QuestOpening {
    std::vector<int> Open;    // in this order; those that are open already come along
    std::vector<int> Reopen;  // completed ones among them that come back
};

struct QuestState {
    int Level = 1;
    std::span<const int> Opened, Completed;
    int LastGroup = 0;  // of the quest completed last; it does not come back at once
};

// Up to six quests, three of a group, two groups of the player's level; one group alone in the first level.
// When a level has nothing new left, quests of one of its groups come back, except those that opened a
// feature.
QuestOpening ChooseQuests(std::span<const NormalQuestRow> rows, const QuestState& state);

}  // namespace QX
