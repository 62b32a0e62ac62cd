/*
 * Holds the behaviour of a furniture slot in each of its states, while the slot item keeps the
 * data and the pictures. A tap takes a slot from IconActivated to ItemSelectable, where reports
 * from the selection window preview variants; confirming stores the last one and leads to
 * ItemSelected. Cancelling lets the slot item work out its state anew. A tap on a furnished slot
 * leads back to ItemSelectable.
 */
#include "game/episode/slot/slot_states.h"

#include "game/episode/slot/ui_drag_drop.h"
#include "game/episode/slot/ui_episode_slot_item.h"
#include "game/ui/misc/scene_pool.h"
#include "game/util/debug.h"

namespace QX {

using enum EnumEpisodeSlotState;

// The id is stored as an int, and UIEpisodeSlotItem::CurrentState casts it back. The slot is held
// by reference and has to outlive the state.
UISlotBase::UISlotBase(UIEpisodeSlotItem& slot, EnumEpisodeSlotState id)
    : UIState(static_cast<int>(id)), uiSlotItem_(slot) {}

void UISlotBase::OnExit(Enum_TransitionState transition) {
    // prevState_ is needed for the way back, so it is cleared only at the end. The close button
    // event goes on every exit.
    if (transition == Enum_TransitionState::MoveToPrev && prevState_)
        uiSlotItem_.ChangeState(static_cast<EnumEpisodeSlotState>(prevState_->StateID()));
    uiSlotItem_.RemoveCloseButtonEvent();
    prevState_ = nullptr;
}

void UISlot_NotActivated::OnEnter() {
    uiSlotItem_.ShowMarks(false, false);
}

void UISlot_IconActivated::OnEnter() {
    uiSlotItem_.ShowMarks(true, false);
}
void UISlot_IconActivated::OnAction() {
    UIEpisodeSlotItem& slot = uiSlotItem_;
    slot.ChangeState(ItemSelectable);
    slot.UIOpen();
}

// Places the drag object once, in the constructor. SetPosition adds its shift to the present
// place, so calling it on each entry would move the object further every time.
UISlot_IconSelectConfirm::UISlot_IconSelectConfirm(UIEpisodeSlotItem& slot)
    : UISlotBase(slot, IconSelectConfirm), uiDragDrop_(slot.FindDragDrop()) {
    if (!uiDragDrop_) {
        Debug::LogError("uiDragDrop == null");
        return;
    }
    uiDragDrop_->SetDropSuccess([] {});
    uiDragDrop_->SetPosition();
}

void UISlot_IconSelectConfirm::OnEnter() {
    uiSlotItem_.ShowMarks(false, true);
    if (uiDragDrop_) {
        spawnedDragSlotEffect_ = uiSlotItem_.SpawnSelectEffect(uiDragDrop_->GetObject());
        uiDragDrop_->SetEffect(spawnedDragSlotEffect_.Get(), spawnedFinger_.Get());
    }
    uiSlotItem_.IsOpenSelectWindow();
    uiSlotItem_.RegisterCloseButtonEvent([this] {
        if (prevState_) uiSlotItem_.CancelSelect();
    });
}

void UISlot_IconSelectConfirm::OnExit(Enum_TransitionState transition) {
    UISlotBase::OnExit(transition);
    // The loop goes over the addresses of the members, so that the Refs themselves are emptied and
    // a later exit cannot despawn the same object twice.
    for (auto* effect : {&spawnedFinger_, &spawnedDragSlotEffect_})
        if (*effect) {
            ScenePool::Despawn(**effect);
            *effect = nullptr;
        }
    uiSlotItem_.ShowMarks(false, false);
}

void SlotPreview::ListenToWindow() {
    uiSlotItem_.SetSelectionEvent([this](int index) { OnSelectObject(index); });
}

void SlotPreview::OnExit(Enum_TransitionState transition) {
    UISlotBase::OnExit(transition);
    // Has to happen before the next state's OnEnter sets its own receiver, which it would
    // otherwise wipe out.
    uiSlotItem_.SetSelectionEvent({});
}

// Takes two special values and treats every other index as a variant. Reports of 2 and then 999
// show variant 2 and then confirm it, with nLastSelectedIdx_ still at 2.
void SlotPreview::OnSelectObject(int index) {
    if (index == SlotReport::Confirmed) return OnConfirmed();
    if (index == SlotReport::Cancelled) return uiSlotItem_.SetSlotAsDefaultState(false);
    nLastSelectedIdx_ = index;
    uiSlotItem_.SetSlotImage(index);
}

void UISlot_ItemSelectable::OnEnter() {
    ListenToWindow();
    uiSlotItem_.ShowMarks(false, false);
    const DecorationItemSlot& info = uiSlotItem_.MySlotInfo();
    // Confirmed at once, the window stores what stands there.
    nLastSelectedIdx_ = info.IsPlaced() ? info.GetCurrentSelectedItemIdx() : 0;
    // A demolition slot offers no choice: it skips the window and confirms at once, so the state
    // is left again from within its own OnEnter.
    if (!info.IsDemolitionSlot()) return uiSlotItem_.OpenSelectWindow();
    uiSlotItem_.PlayClearedAway();
    OnConfirmed();
}

void UISlot_ItemSelectable::OnAction() {
    uiSlotItem_.IsOpenSelectWindow() ? uiSlotItem_.CloseSelectWindow() : uiSlotItem_.OpenSelectWindow();
}

void UISlot_ItemSelectable::OnConfirmed() {
    UIEpisodeSlotItem& slot = uiSlotItem_;
    // Stored before the change of state, because entering ItemSelected looks at the slot's data
    // again for its marks and picture.
    slot.StoreSelection(nLastSelectedIdx_);
    slot.ChangeState(ItemSelected);
}

void UISlot_ItemSelected::OnEnter() {
    ListenToWindow();
    uiSlotItem_.ShowMarks(false, false);
    uiSlotItem_.ShowPictureIfAny();
}

void UISlot_ItemSelected::OnAction() {
    if (uiSlotItem_.IsOpenSelectWindow())
        uiSlotItem_.CloseSelectWindow();
    else
        uiSlotItem_.ChangeState(ItemSelectable);
}

}  // namespace QX
