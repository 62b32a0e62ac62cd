/*
 * Checks ChooseQuests against a small table of quests, without starting the game. Each case gives
 * a level, the open and completed quests and the last group, and names the quests that should be
 * open and those that come back.
 */
#include "game/progress/quest/quest_opening.h"

#include <gmock/gmock.h>

using namespace QX;

namespace {

// Sets just the fields these cases depend on. The levels are a pair such as {2, 3} or a single one
// such as {3}.
NormalQuestRow Row(int id, int group, std::vector<int> levels) {
    NormalQuestRow row;
    row.Id = id;
    row.Group = group;
    row.MinMaxLevel = std::move(levels);
    return row;
}

// Groups 1 and 2 are a beginner's, 3 to 5 are for the levels 2 and 3, 6 for level 4.
const std::vector<NormalQuestRow> rows{
    Row(11, 1, {1, 2}), Row(12, 1, {1, 2}), Row(13, 1, {1, 2}), Row(14, 1, {1, 2}), Row(21, 2, {1}),
    Row(31, 3, {2, 3}), Row(32, 3, {2, 3}), Row(33, 3, {2, 3}), Row(34, 3, {2, 3}), Row(41, 4, {3}),
    Row(42, 4, {3}),    Row(43, 4, {3}),    Row(44, 4, {3}),    Row(51, 5, {3}),    Row(1040, 6, {4}),
    Row(61, 6, {4}),    Row(71, 7, {4}),
};

// The fields from level to lastGroup are the input, the last two the expected result. Whatever is
// in reopened is also in open.
struct Case {
    const char* when;
    int level;
    std::vector<int> opened, completed;
    int lastGroup;
    std::vector<int> open, reopened;
};

}  // namespace

TEST(QuestOpeningTest, OpensByLevelAndGroup) {
    // In "five leave room for one" 33 is done and five are open, so 34 takes the sixth place and
    // the result names all six. With six open already the result is empty. When done ones come
    // back, 34 stays out as the fourth of its group.
    const Case cases[]{
        {"the first level has one group at a time", 1, {}, {}, 0, {11, 12, 13}, {}},
        {"and the next one when that is done", 1, {}, {11, 12, 13, 14}, 1, {21}, {}},
        {"a place that became free is filled from the same group", 1, {12, 13}, {11}, 1, {12, 13, 14}, {}},
        {"later levels have two groups of three", 3, {}, {}, 0, {31, 32, 33, 41, 42, 43}, {}},
        {"a quest of the first level keeps the later ones away", 3, {14}, {}, 0, {14}, {}},
        {"one of another level keeps the second group away", 3, {61}, {}, 0, {61, 31, 32, 33}, {}},
        {"two groups of other levels keep all away", 3, {61, 71}, {}, 0, {61, 71}, {}},
        {"six are enough", 3, {31, 32, 33, 41, 42, 43}, {}, 0, {}, {}},
        {"five leave room for one", 3, {31, 32, 41, 42, 43}, {33}, 3, {31, 32, 41, 42, 43, 34}, {}},
        {"done ones come back, three of a group",
         2,
         {},
         {11, 12, 13, 14, 31, 32, 33, 34},
         1,
         {31, 32, 33},
         {31, 32, 33}},
        {"but not those that opened a feature", 4, {}, {1040, 61, 71}, 7, {61}, {61}},
    };
    for (const Case& it : cases) {
        const QuestOpening opening = ChooseQuests(rows, {it.level, it.opened, it.completed, it.lastGroup});
        // The order of the open quests is left free, while those to reopen must come in the order
        // given. A failed case does not keep the next from running.
        EXPECT_THAT(opening.Open, testing::UnorderedElementsAreArray(it.open)) << it.when;
        EXPECT_EQ(opening.Reopen, it.reopened) << it.when;
    }
}
