/*
 * Holds back what a completed quest changes on the grounds until the player can watch it. Watch
 * notes such a quest as an entry in DialogueData, and while the entry stands, IsUnseen keeps the
 * objects that need this quest cleared from changing. Once the grounds are in view without a
 * dialogue or an open view, Show ends the entry, moves the camera, lets the due objects change and
 * saves. Entries left over in the save are picked up by the same loop.
 */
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

// Quest 12 becomes the entry Change_12. The entries share the list with other scenes, so no other
// scene's name may begin like this.
static constexpr std::string_view ChangeOf = "Change_";

// --- BedCover -------------------------------------------------------------------------------------------

void BedCover::OnStart() {
    onClicked = [this] { grounds_->wordBubble->Say(GetObject(), GameUtils::LocFormat(term_)); };
}

void BedCover::Members(base::MembersOf<BedCover>& list) {
    list.Add("Term", &BedCover::term_);
}
ENGINE_COMPONENT(BedCover)

// --- GroundsChanges -------------------------------------------------------------------------------------

bool GroundsChanges::IsUnseen(const UserData& player, int quest) {
    return player.DialogueData->Find(GameUtils::StringConcat({ChangeOf, quest}));
}

void GroundsChanges::Construct(base::Container& scene) {
    grounds_ = &scene.Resolve<OutGame>();
    userData_ = &scene.Resolve<UserData>();
    places_ = &scene.Resolve<LobbyPlaces>();
    views_ = &scene.Resolve<UIViewManager>();
}

void GroundsChanges::OnStart() {
    base::Start(GetLife(), Watch());
}

// The pointer leads into the list of scenes and holds only until that list changes.
const std::string* GroundsChanges::FirstUnseen() const {
    for (const SceneProgress& scene : userData_->DialogueData->Scenes)
        if (scene.Scene.starts_with(ChangeOf)) return &scene.Scene;
    return nullptr;
}

bool GroundsChanges::IsPlayerLooking() const {
    return grounds_->IsShown() && !grounds_->dialogueManager->IsRunning() && views_->IsEmpty();
}

base::Task<> GroundsChanges::Watch() {
    // Before the door opens nobody has seen how it was.
    Subscriptions() += userData_->Quest->Completed.ObserveAdd().Subscribe([this](const auto& added) {
        // A quest that no object here depends on gets no entry, as there would be nothing to show.
        // The entry must exist before a dependent object checks the quest, or that object would
        // change unseen.
        const auto dependsOn = [&added](const ActiveByQuestObj* one) { return one->DependsOn(added.Value); };
        if (places_->IsDoorOpen() &&
            std::ranges::any_of(GetObject().AllInChildren<ActiveByQuestObj>(), dependsOn))
            userData_->DialogueData->Begin(GameUtils::StringConcat({ChangeOf, added.Value}));
    });
    while (true) {
        // Show is awaited, so the next entry has its turn only after the present one is finished
        // and the player is looking again.
        co_await base::Until([this] { return FirstUnseen() && IsPlayerLooking(); });
        co_await Show(*FirstUnseen());
    }
}

// Gives Refs and not bare pointers, because Show waits between collecting the objects and changing
// them.
std::vector<engine::Ref<ActiveByQuestObj>> GroundsChanges::GetDue() const {
    std::vector<engine::Ref<ActiveByQuestObj>> due;
    for (ActiveByQuestObj* const one : GetObject().AllInChildren<ActiveByQuestObj>())
        if (one->IsDue()) due.emplace_back(*one);
    return due;
}

// The bed below a cover that goes; null: it frees none.
static ChangeablePressInteractionObj* FreedBed(const ActiveByQuestObj& change) {
    const auto* const area = change.GetObject().GetInParents<MapAreaFacade>();
    // Outside an area the loop ends at once and the answer is null. Otherwise the first bed whose
    // cover lies within the changing object is taken.
    for (int i = 0; area && i < area->ChangeableCount(); ++i) {
        ChangeablePressInteractionObj* const bed = area->GetChangeableItem(i);
        const BedCover* const cover = bed->Cover();
        if (cover && cover->GetObject().IsWithin(change.GetObject())) return bed;
    }
    return nullptr;
}

// The name is a copy, since ending the entry may destroy the string that FirstUnseen pointed to.
base::Task<> GroundsChanges::Show(std::string change) {
    // Has to come before GetDue: while the entry stands, IsDue is false for the very objects that
    // wait for this quest.
    userData_->DialogueData->End(change);
    const auto due = GetDue();
    if (due.empty()) co_return;
    engine::Ref<ChangeablePressInteractionObj> bed;
    for (const auto& one : due)
        if (!bed) bed = FreedBed(*one);
    CameraManager& camera = *grounds_->cameraManager;
    // A freed bed is the better target, as the hand may point to it later; without one, the first
    // due object is shown.
    camera.MoveTo(bed ? bed->GetObject() : due.front()->GetObject());
    camera.UpdateScreenToDefault();
    // The objects change only after the camera's move, so that the fade happens in view.
    co_await base::Delay(camera.MoveDuration());
    for (const auto& one : due)
        if (one) one->Check(false);
    GetScene().Container().Resolve<UserDataSaveManager>().Save();
    // This matches the one second in ActiveByQuestObj::FadeAndSwitch; the two belong together.
    co_await base::Delay(1);  // as long as it takes
    // The bed is tested again because it may have gone during the waits. Likewise the player may
    // have opened something by now, so the next line asks once more whether he is looking.
    const bool isEmpty = bed && !userData_->MapData->GetChangeable(bed->MapArea(), bed->Index());
    if (isEmpty && IsPlayerLooking()) TutorialHandClick::Spawn(bed->GetObject(), FreedBedHand);
}
ENGINE_COMPONENT(GroundsChanges)

}  // namespace QX
