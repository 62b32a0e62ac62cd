#include "game/map/objects/grounds_changes.h"

#include <algorithm>

#include "engine/ui/members.h"
#include "game/data/save/quest_local.h"
#include "game/data/save/user_data.h"
#include "game/map/camera_manager.h"
#include "game/map/map_area.h"
#include "game/map/map_manager.h"
#include "game/map/objects/active_by_quest_obj.h"
#include "game/map/objects/word_bubble.h"
#include "game/map/out_game.h"
#include "game/map/slots/changeable_press_interaction_obj.h"
#include "game/map/story/dialogue_manager.h"
#include "game/server/user_data_save_manager.h"
#include "game/ui/hud/lesson/tutorial_hands.h"
#include "game/ui/lobby_places.h"
#include "game/ui/ui_view_manager.h"
#include "game/util/loc_format.h"

namespace QX {

static constexpr std::string_view ChangeOf = "Change_";

// --- BedCover -------------------------------------------------------------------------------------------

void BedCover::OnStart() {
    onClicked = [this] { OutGame::Instance->wordBubble->Say(GetObject(), GameUtils::LocFormat(term_)); };
}

void BedCover::Members(base::MembersOf<BedCover>& list) {
    list.Add("Term", &BedCover::term_);
}
ENGINE_COMPONENT(BedCover)

// --- GroundsChanges -------------------------------------------------------------------------------------

bool GroundsChanges::IsUnseen(int quest) {
    return UserData::Instance->DialogueData->Find(GameUtils::StringConcat({ChangeOf, quest}));
}

void GroundsChanges::OnStart() {
    base::Start(GetLife(), Watch());
}

static const std::string* FirstUnseen() {
    for (const SceneProgress& scene : UserData::Instance->DialogueData->Scenes)
        if (scene.Scene.starts_with(ChangeOf)) return &scene.Scene;
    return nullptr;
}

static bool IsPlayerLooking() {
    return OutGame::Instance->IsShown() && !DialogueManager::IsRunning() &&
           UIViewManager::Instance->IsEmpty();
}

base::Task<> GroundsChanges::Watch() {
    co_await base::Until([] { return UserData::Instance && UIViewManager::Instance; });
    // Before the door opens nobody has seen how it was.
    Subscriptions() += UserData::Instance->Quest->Completed.ObserveAdd().Subscribe([this](const auto& added) {
        const auto dependsOn = [&added](const ActiveByQuestObj* one) { return one->DependsOn(added.Value); };
        if (LobbyPlaces::Instance->IsDoorOpen() &&
            std::ranges::any_of(GetObject().AllInChildren<ActiveByQuestObj>(), dependsOn))
            UserData::Instance->DialogueData->Begin(GameUtils::StringConcat({ChangeOf, added.Value}));
    });
    while (true) {
        co_await base::Until([] { return FirstUnseen() && IsPlayerLooking(); });
        co_await Show(*FirstUnseen());
    }
}

std::vector<engine::Ref<ActiveByQuestObj>> GroundsChanges::GetDue() const {
    std::vector<engine::Ref<ActiveByQuestObj>> due;
    for (ActiveByQuestObj* const one : GetObject().AllInChildren<ActiveByQuestObj>())
        if (one->IsDue()) due.emplace_back(*one);
    return due;
}

// The bed below a cover; null: it frees none.
static ChangeablePressInteractionObj* FreedBed(const ActiveByQuestObj& change) {
    const auto covers = change.GetObject().AllInChildren<BedCover>();
    const auto* const area = change.GetObject().GetInParents<MapAreaFacade>();
    if (covers.empty() || !area) return nullptr;
    const engine::Vec2 place = covers.front()->GetTransform().WorldPosition();
    ChangeablePressInteractionObj* nearest = nullptr;
    float least = 0;
    for (int i = 0; i < area->ChangeableCount(); ++i) {
        ChangeablePressInteractionObj* const bed = area->GetChangeableItem(i);
        const float way = (bed->GetTransform().WorldPosition() - place).SquaredLength();
        if (!nearest || way < least) nearest = bed, least = way;
    }
    return nearest;
}

base::Task<> GroundsChanges::Show(std::string change) {
    UserData::Instance->DialogueData->End(change);
    const auto due = GetDue();
    if (due.empty()) co_return;
    engine::Ref<ChangeablePressInteractionObj> bed;
    for (const auto& one : due)
        if (!bed) bed = FreedBed(*one);
    CameraManager& camera = *OutGame::Instance->cameraManager;
    camera.MoveTo(bed ? bed->GetObject() : due.front()->GetObject());
    camera.UpdateScreenToDefault();
    co_await base::Delay(camera.MoveDuration());
    for (const auto& one : due)
        if (one) one->Check(false);
    if (UserDataSaveManager::Instance) UserDataSaveManager::Instance->Save();
    co_await base::Delay(1);  // as long as it takes
    if (bed && IsPlayerLooking()) TutorialHandClick::Spawn(bed->GetObject(), FreedBedHand);
}
ENGINE_COMPONENT(GroundsChanges)

}  // namespace QX
