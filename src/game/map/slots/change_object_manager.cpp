/*
 * Carries one choice of planting from the held bed to its outcome. TryChange remembers the bed and
 * its table row and opens the view, SetChangeableInfo shows a variant on the bed itself, and
 * Change pays, records the plant and starts its growth. Confirming and cancelling both end in
 * hiding the view, and OnViewHidden then settles what is left: it puts an unconfirmed bed back and
 * lets the tutorial's talk go on. The two ends are joined by isChanged_, which Change must
 * therefore set before it hides the view.
 */
#include "game/map/slots/change_object_manager.h"

#include "game/board/services/owned_items.h"
#include "game/data/save/user_data.h"
#include "game/map/camera_manager.h"
#include "game/map/map_unit.h"
#include "game/map/objects/grounds_changes.h"
#include "game/map/out_game.h"
#include "game/map/slots/changeable_press_interaction_obj.h"
#include "game/map/slots/ui_view_change_object.h"
#include "game/map/story/dialogue_manager.h"
#include "game/server/save_at_once.h"
#include "game/ui/hud/lesson/tutorial_hands.h"
#include "game/util/debug.h"

namespace QX {

static constexpr int PlantedDialogue = 3760099, NothingPlantedDialogue = 3760098;

ChangeObjectManager::ChangeObjectManager(UserData& userData, OutGame& grounds, OwnedItems& items)
    : userData_(userData), grounds_(grounds), items_(items) {
    Instance = this;
}
// Clears Instance only while it still points here, so that a manager made later keeps its place.
ChangeObjectManager::~ChangeObjectManager() {
    if (Instance == this) Instance = nullptr;
}

void ChangeObjectManager::TryChange(ChangeablePressInteractionObj& slot, bool fromTutorial) {
    TutorialHandClick::Despawn(GroundsChanges::FreedBedHand);
    slot_ = slot;
    fromTutorial_ = fromTutorial;
    // A true left over from an earlier planting would make OnViewHidden keep a mere preview.
    isChanged_ = false;
    grounds_->cameraManager->MoveTo(slot.GetObject(), {0, -2.5f * MapUnit});
    slot.TryStartChange();
    currentData_ = GameTables::Get<ChangeableObjectRow>(slot.RowKey());
    if (currentData_)
        UIViewChangeObject::Instance->SetView(*currentData_, fromTutorial);
    else
        GameUtils::Error(slot.RowKey() + " ChangeableObject 데이터가 없음");
}

void ChangeObjectManager::SetChangeableInfo(int imageIdx) {
    variant_ = imageIdx;
    const auto& pictures = currentData_->DefaultImages;
    // The bed's own pictures go before those named in the row. A variant found in neither leaves
    // the picture as it is; a negative one becomes huge in the cast and fails the size test too.
    if (slot_->HasImageIdx(variant_))
        slot_->TryChange(variant_);
    else if (static_cast<std::size_t>(variant_) < pictures.size())
        slot_->TryChange(pictures[static_cast<std::size_t>(variant_)]);
    slot_->TryChangeFX();
}

static ItemType PriceOf(const ChangeableObjectRow& row, int variant) {
    return *base::EnumFromText<ItemType>(row.NeedItemTypes.at(static_cast<std::size_t>(variant)));
}
static int CountOf(const ChangeableObjectRow& row, int variant) {
    return row.NeedItemCounts.at(static_cast<std::size_t>(variant));
}

// Needing 5 with 3 usable gives 2, needing 5 with 8 gives -3. Zero or less means the variant can
// be paid, which is what CanChange asks.
int ChangeObjectManager::GetLackCount() const {
    return CountOf(*currentData_, variant_) -
           items_.GetTotalUsableItemCount(PriceOf(*currentData_, variant_));
}

// Removing the items is test and payment in one. If it fails, nothing has been changed and the
// view stays open.
void ChangeObjectManager::Change() {
    if (!slot_ ||
        !items_.RemoveTotalUsableItems(PriceOf(*currentData_, variant_), CountOf(*currentData_, variant_)))
        return;
    isChanged_ = true;
    userData_.MapData->SetChangeable(slot_->MapArea(), slot_->Index(), currentData_->Key, variant_);
    slot_->FinishChanged();
    // The entry has to be written first: the timer reads it back from the save and counts from its
    // SaveTime.
    slot_->StartTimer(*currentData_, *userData_.MapData->GetChangeable(slot_->MapArea(), slot_->Index()));
    SaveAtOnce();
    UIViewChangeObject::Instance->Hide();
}

void ChangeObjectManager::CancelChange() {
    UIViewChangeObject::Instance->Hide();
}

bool ChangeObjectManager::CancelByBackButton() {
    if (!UIViewChangeObject::Instance || !UIViewChangeObject::Instance->IsShown()) return false;
    CancelChange();
    return true;
}

void ChangeObjectManager::OnViewHidden() {
    if (!isChanged_ && slot_) {
        // A bed with a saved plant shows that again, and its timer is started anew from the saved
        // time. Without an entry it returns to how it was authored.
        const ChangeableObjData* saved = userData_.MapData->GetChangeable(slot_->MapArea(), slot_->Index());
        if (saved)
            slot_->TryChange(*saved);
        else
            slot_->Rollback();
    }
    // The grounds may already have ended when the view closes, and then there is no talk to go on
    // with.
    if (fromTutorial_ && grounds_)
        base::Start(grounds_->GetLife(), grounds_->dialogueManager->StartDiaglogue(
                                             isChanged_ ? PlantedDialogue : NothingPlantedDialogue, false));
    // Cleared so that another hiding does not start the talk again.
    fromTutorial_ = false;
}

}  // namespace QX
