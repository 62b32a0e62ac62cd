/*
 * Finds the quests that lead to a target by following CompleteOpenQuest backwards through the
 * quest table, then force-completes them in the reverse of that order, the target last.
 */
#include "game/devtools/console/quest_steps.h"

#include <algorithm>
#include <ranges>
#include <vector>

#include "base/format.h"
#include "base/log.h"
#include "game/data/tables/progress_rows.h"
#include "game/data/tables/table.h"
#include "game/ui/neighbours.h"

namespace QX {

static bool Opens(const QuestRow& row, int quest) {
    return std::ranges::find(row.CompleteOpenQuest, quest) != row.CompleteOpenQuest.end();
}

// The quest first, then generation by generation those that open one before them.
static std::vector<int> QuestsLeadingTo(int quest) {
    std::vector<int> found{quest};
    for (std::vector<int> last = found; !last.empty();) {
        std::vector<int> earlier;
        // A quest already found is left out, which also ends the search if quests open each other
        // in a circle.
        for (const int id : last)
            for (const QuestRow& row : GameTables::GetAll<QuestRow>())
                if (Opens(row, id) && std::ranges::find(found, row.Id) == found.end()) {
                    found.push_back(row.Id);
                    earlier.push_back(row.Id);
                }
        last = std::move(earlier);
    }
    return found;
}

void Test_PassAllQuset(IMainQuests& quests, int quest, bool include) {
    std::string report = "Quest Opened\n";
    // If 1 opens 2 and 2 opens 3, the search from 3 gives 3, 2, 1, and reversing completes 1, 2,
    // 3.
    for (const int id : QuestsLeadingTo(quest) | std::views::reverse) {
        if (id == quest && !include) continue;
        quests.CompleteQuest_Force(id);
        report += base::Format("-> {0}\n", {id});
    }
    base::LogInfo(report);
}

}  // namespace QX
