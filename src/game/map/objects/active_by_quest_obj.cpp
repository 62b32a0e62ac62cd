/*
 * Switches an object on or off a single time, when its quests have come far enough. OnStart sets
 * the initial state and checks at once, so what the save already fulfils appears without a fade;
 * later checks follow the quest notifications. A cleared quest does not count while GroundsChanges
 * still holds its change back, and GroundsChanges then calls Check itself.
 */
#include "game/map/objects/active_by_quest_obj.h"

#include <algorithm>

#include "engine/core/scene.h"
#include "engine/ui/members.h"
#include "game/data/save/quest_local.h"
#include "game/data/save/user_data.h"
#include "game/map/objects/grounds_changes.h"
#include "game/ui/misc/fade.h"
#include "game/ui/neighbours.h"

namespace QX {

// A condition of type None never holds, so a single one keeps the object as it is.
bool ActiveByQuestData::CheckCondition(const UserData& player) const {
    const QuestLocal& quests = *player.Quest;
    return (activeQuestType == ActiveQuestType::IsOpened && quests.Opened.Contains(questId)) ||
           (activeQuestType == ActiveQuestType::IsCleared && quests.Completed.Contains(questId) &&
            !GroundsChanges::IsUnseen(player, questId));
}

void ActiveByQuestObj::Construct(base::Container& scene) {
    userData_ = &scene.Resolve<UserData>();
}

void ActiveByQuestObj::OnStart() {
    // Must precede the check, or it would overwrite a change that is already due.
    GetObject().SetActive(initOnOff_);
    Check(true);
    Subscriptions() += GetScene().Container().Resolve<IMainQuests>().ObservableQuestOpenComplete().Subscribe(
        [this](base::Unit) { Check(false); });
}

bool ActiveByQuestObj::DependsOn(int quest) const {
    return std::ranges::find(questDatas_, quest, &ActiveByQuestData::questId) != questDatas_.end();
}
// Without conditions all_of is true, so such an object changes at the start.
bool ActiveByQuestObj::IsDue() const {
    return !isDone_ && std::ranges::all_of(questDatas_, [this](const ActiveByQuestData& condition) {
        return condition.CheckCondition(*userData_);
    });
}

void ActiveByQuestObj::Check(bool isAtStart) {
    if (!IsDue()) return;
    // Set before the fade begins, so a notification during that second cannot start another one.
    isDone_ = true;
    if (isFaded_ && !isAtStart)
        base::Start(GetLife(), FadeAndSwitch());
    else
        GetObject().SetActive(onOff_);
}

base::Task<> ActiveByQuestObj::FadeAndSwitch() {
    constexpr float seconds = 1;
    // To appear, the object must be active while its pictures fade in from alpha 0. To disappear,
    // it stays active until the wait is over, as otherwise the fade would not be seen.
    if (onOff_) GetObject().SetActive(true);
    GetObject().EachInChildren<engine::SpriteRenderer>(
        [this](engine::SpriteRenderer& picture) {
            if (onOff_) picture.SetAlpha(0);
            JustFade(picture, onOff_, seconds);
        },
        false);
    co_await base::Delay(seconds);
    GetObject().SetActive(onOff_);
}

void ActiveByQuestData::Members(base::MembersOf<ActiveByQuestData>& list) {
    list.Add("QuestId", &ActiveByQuestData::questId)
        .Add("ActiveQuestType", &ActiveByQuestData::activeQuestType);
}
void ActiveByQuestObj::Members(base::MembersOf<ActiveByQuestObj>& list) {
    list.Add("QuestDatas", &ActiveByQuestObj::questDatas_)
        .Add("OnOff", &ActiveByQuestObj::onOff_)
        .Add("InitOnOff", &ActiveByQuestObj::initOnOff_)
        .Add("IsFaded", &ActiveByQuestObj::isFaded_);
}
ENGINE_COMPONENT(ActiveByQuestObj)

}  // namespace QX
