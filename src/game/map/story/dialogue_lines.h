#pragma once

#include <string_view>
#include <vector>

#include "base/enum_names.h"
#include "game/data/tables/story_rows.h"

namespace QX {

#define DIALOGUE_EXPRESSION_TYPES(X) \
    X(IDLE, 0)                       \
    X(POSITIVE, 1)                   \
    X(NEGATIVE, 2)                   \
    X(SHOCK, 3)
BASE_ENUM(DialogueExpressionType, DIALOGUE_EXPRESSION_TYPES)
enum class DialogueCharPosType { Left = 0, Center = 1, Right = 2 };
enum class DialogueType { Normal = 0, Selectable = 1 };

// A line of a story: one row, or several among which the player chooses. Empty: the group has no such line.
using DialogueLine = std::vector<const DialogueRow*>;

namespace DialogueLines {

inline constexpr int SelectableMax = 10;
inline constexpr int FirstIndex = 1;

DialogueLine Get(int group, int index);
// Everything that a group can lead to, each row once.
DialogueLine GetTotal(int group);
std::vector<int> GetOpenQuests(int group);

// A place in a scene: the line there, without what the player did not choose. Empty: the scene is over.
struct Place {
    DialogueLine Line;
    int Group = 0;
    std::vector<int> OpenQuests;  // of all lines up to here
};
Place Find(int firstGroup, int line, const std::vector<int>& answers);

}  // namespace DialogueLines

}  // namespace QX
