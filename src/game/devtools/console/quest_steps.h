#pragma once

namespace QX {

struct IMainQuests;

// Completes all quests that lead to this one, the most distant first, and then the quest itself if it is
// included.
void Test_PassAllQuset(IMainQuests& quests, int quest, bool include);

}  // namespace QX
