#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "base/date_time.h"
#include "base/members.h"
#include "base/reactive.h"

namespace QX {

// A scene that is due or being told, and how far: the rest of the game sees its end only once.
struct SceneProgress {
    std::string Scene;         // "Talk_100" on the grounds, "Prologue_10011" in a room
    int Line = 1;              // along the way that the answers take
    std::vector<int> Answers;  // so far, counted from 0

    static void Members(base::MembersOf<SceneProgress>& list);
};

// What the player has been told, and what he is being told: whatever interrupts a scene, it goes on from its
// line.
struct DialogueDataLocal {
    std::vector<SceneProgress> Scenes;  // in the order in which they are told
    base::ReactiveCollection<int> CompletedOneTime;
    base::ReactiveDictionary<int, base::DateTime> DialogueCompleteTime;  // those that come back after a while
    base::UnknownMembers Unknown;

    SceneProgress& Begin(const std::string& scene);  // or goes on with it
    const SceneProgress* Find(std::string_view scene) const;
    void End(std::string_view scene);

    void AddCompletedOneTime(int group);
    bool IsCompletedOneTime(int group) const { return CompletedOneTime.Contains(group); }
    void AddCompletedCoolTime(int group);  // completed now
    // Whether the group still rests.
    bool IsCompletedCoolTime(int group, int coolTimeHours) const;

    static void Members(base::MembersOf<DialogueDataLocal>& list);
};

}  // namespace QX
