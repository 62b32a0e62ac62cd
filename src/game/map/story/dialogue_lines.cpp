/*
 * Reads stories out of the dialogue table, where a key is made of group, index and, for choices, a
 * further number. Get fetches one line, and the other functions are built on it: one walk gathers
 * whatever a group can lead to, while Find replays a story from its start with the answers given.
 * Nothing is stored here, so the same arguments lead to the same place.
 */
#include "game/map/story/dialogue_lines.h"

#include <algorithm>
#include <set>

#include "game/util/loc_format.h"

namespace QX::DialogueLines {

DialogueLine Get(int group, int index) {
    const std::string key = GameUtils::StringConcat({"Talk_", group, "_", index});
    // A row under the plain key wins. Otherwise Talk_5_1 is looked up as Talk_5_1_0, Talk_5_1_1
    // and so on, up to the first gap.
    if (const auto* row = GameTables::Get<DialogueRow>(key)) return {row};
    DialogueLine choices;
    for (int i = 0; i < SelectableMax; ++i) {
        const auto* row = GameTables::Get<DialogueRow>(GameUtils::StringConcat({key, "_", i}));
        if (!row) break;
        choices.push_back(row);
    }
    return choices;
}

static void AddOnce(std::vector<int>& quests, const DialogueLine& line) {
    for (const DialogueRow* row : line)
        for (const int quest : row->OpenQuest)
            if (std::ranges::find(quests, quest) == quests.end()) quests.push_back(quest);
}

static void Walk(int group, std::set<int>& visited, DialogueLine& total) {
    if (!visited.insert(group).second) return;  // stories may lead back to where they were
    for (int index = FirstIndex;; ++index) {
        const DialogueLine line = Get(group, index);
        if (line.empty()) return;
        for (const DialogueRow* row : line) {
            total.push_back(row);
            // Depth first: the rows of a branch come before the remaining choices of this line.
            if (row->SelectingGroup > 0) Walk(row->SelectingGroup, visited, total);
        }
    }
}

DialogueLine GetTotal(int group) {
    DialogueLine total;
    std::set<int> visited;
    Walk(group, visited, total);
    return total;
}

std::vector<int> GetOpenQuests(int group) {
    std::vector<int> quests;
    AddOnce(quests, GetTotal(group));
    return quests;
}

Place Find(int firstGroup, int line, const std::vector<int>& answers) {
    Place place{{}, firstGroup, {}};
    auto answer = answers.begin();
    for (int index = FirstIndex, passed = 1;; ++passed) {
        DialogueLine here = Get(place.Group, index);
        AddOnce(place.OpenQuests, here);
        if (here.size() > 1 && answer != answers.end()) {
            // An answer beyond the choices takes the last one: with three rows, 7 becomes 2.
            const auto chosen = std::min(static_cast<size_t>(*answer++), here.size() - 1);
            here = {here[chosen]};
        }
        place.Line = std::move(here);
        // A question without an answer still has several rows and stops the walk, even short of
        // the wanted line.
        if (passed >= line || place.Line.size() != 1) return place;
        const int next = place.Line.front()->SelectingGroup;
        if (next > 0)
            place.Group = next, index = FirstIndex;
        else
            ++index;
    }
}

}  // namespace QX::DialogueLines
