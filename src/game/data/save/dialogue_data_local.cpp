/*
 * Remembers which scenes are under way and which dialogue groups are completed. A scene is entered
 * by Begin, looked up by Find and removed by End, while groups are noted either once and for all
 * or with the time of completion. The two records don't touch each other, so ending a scene
 * completes no group.
 */
#include "game/data/save/dialogue_data_local.h"

#include <algorithm>

#include "game/util/game_time.h"
#include "game/util/time_util.h"

namespace QX {

// A new scene goes to the end, which keeps the order of telling. The reference points into the
// vector: a later Begin or End can make it invalid.
SceneProgress& DialogueDataLocal::Begin(const std::string& scene) {
    const auto known = std::ranges::find(Scenes, scene, &SceneProgress::Scene);
    return known != Scenes.end() ? *known : Scenes.emplace_back(SceneProgress{scene, 1, {}});
}
const SceneProgress* DialogueDataLocal::Find(std::string_view scene) const {
    const auto known = std::ranges::find(Scenes, scene, &SceneProgress::Scene);
    return known == Scenes.end() ? nullptr : &*known;
}
void DialogueDataLocal::End(std::string_view scene) {
    std::erase_if(Scenes, [scene](const SceneProgress& one) { return one.Scene == scene; });
}

void DialogueDataLocal::AddCompletedOneTime(int group) {
    if (!IsCompletedOneTime(group)) CompletedOneTime.Add(group);
}

// Completing a group again replaces its time, so the rest starts anew.
void DialogueDataLocal::AddCompletedCoolTime(int group) {
    DialogueCompleteTime.Set(group, GameUtils::GetGameTime());
}

bool DialogueDataLocal::IsCompletedCoolTime(int group, int coolTimeHours) const {
    const base::DateTime* completed = DialogueCompleteTime.Find(group);
    if (completed == nullptr) return false;
    const base::TimeSpan pause = base::TimeSpan::FromHours(coolTimeHours);
    // The first argument is the time left: 5 hours into a rest of 24 it is 19 hours. If the clock
    // was set back, it is longer than the whole rest.
    return !TimeUtil::IsOver(pause - (GameUtils::GetGameTime() - *completed), pause);
}

void SceneProgress::Members(base::MembersOf<SceneProgress>& list) {
    list.Add("Scene", &SceneProgress::Scene)
        .Add("Line", &SceneProgress::Line)
        .Add("Answers", &SceneProgress::Answers);
}

void DialogueDataLocal::Members(base::MembersOf<DialogueDataLocal>& list) {
    list.Add("CompletedOneTime", &DialogueDataLocal::CompletedOneTime)
        .Add("DialogueCompleteTime", &DialogueDataLocal::DialogueCompleteTime)
        .Add("Scenes", &DialogueDataLocal::Scenes)
        .KeepUnknown(&DialogueDataLocal::Unknown);
}

}  // namespace QX
