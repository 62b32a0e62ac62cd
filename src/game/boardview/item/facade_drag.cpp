/*
 * Turns a pointer gesture on an item into a merge, a swap, a step closer or a slide back home.
 * While the finger moves, the dragging part looks for a target and tells it when the item comes
 * and goes; at the end it hands the item's object to the target's Drop. An item's own drop zone
 * changes the board first and then lets the move part slide the views. Drag and end calls count
 * only after a begin that was accepted.
 */
#include "game/boardview/item/facade_drag.h"

#include <algorithm>

#include "engine/core/app.h"
#include "engine/ui/input_system.h"
#include "engine/ui/members.h"
#include "game/board/merge_board_manager.h"
#include "game/board/messages.h"
#include "game/boardview/board/board_slot_manager.h"
#include "game/boardview/board/canvas_raycast_util.h"
#include "game/boardview/board/item_zone.h"
#include "game/boardview/item/facade_move.h"
#include "game/reports/app_event_manager.h"

namespace QX::ItemView {

using engine::Vec2;

constexpr float FollowSpeed = 25;  // closes this share of the distance a second

void FacadeFacadeDragAndDrop::Construct(base::Container& scene) {
    boards_ = &scene.Resolve<MergeBoardManager>();
    slots_ = &scene.Resolve<BoardSlotManager>();
    move_ = &Facade().Part<MonoFacadeMove>();
}

// Asked anew at begin, drag and end, since the item or the board may be gone by then.
bool FacadeFacadeDragAndDrop::CanMove() const {
    const ItemContainer* const item = Facade().GetItemContainer();
    return item && boards_->BoardContainer().Value() && item->ItemMoveAble().PossibleMove();
}

void FacadeFacadeDragAndDrop::OnBeginDrag(engine::PointerEvent&) {
    if (!CanMove()) return;
    isDragging_ = true;
    move_->Lift();
    // A slide still running would pull against the finger.
    move_->StopMove();
    GetTransform().SetScale(1);  // it may have been caught while it landed
    base::Publish(ItemBeginMove{});
    dragBegin_.Emit();
}

void FacadeFacadeDragAndDrop::OnDrag(engine::PointerEvent& event) {
    // A drag that may not move just now is skipped, not ended; the end call still has to settle
    // it.
    if (!isDragging_ || !CanMove()) return;
    base::Publish(ItemOnTheMove{});
    Follow(event.position);
    Hover(TargetAt(event.position));
}

void FacadeFacadeDragAndDrop::Follow(Vec2 pixels) {
    const auto seconds = static_cast<float>(engine::App::Instance()->DeltaTime());
    // A frame of 0.02 s covers half of the distance left; from 0.04 s on, the cap of 1 keeps it
    // from overshooting.
    const Vec2 place = Lerp(GetTransform().WorldPosition(), pixels, std::min(1.0f, seconds * FollowSpeed));
    const ItemZone* const zone = slots_->GetItemZone();
    GetTransform().SetWorldPosition(zone ? zone->Inner(place) : place);
}

void FacadeFacadeDragAndDrop::OnEndDrag(engine::PointerEvent& event) {
    // After OnDisabled the flag is down, and a late end call does nothing.
    if (!std::exchange(isDragging_, false)) return;
    const bool isMeant =
        !event.canceled && !engine::InputSystem::IsSlip(event.pressPosition, event.position) && CanMove();
    DropZone* const target = isMeant ? TargetAt(event.position) : nullptr;
    // Hovering the final target and then nothing puts out the last mark before Drop runs.
    if (target) Hover(target);
    Hover(nullptr);
    if (!target || !target->Drop(GetObject())) ReturnHome();
    dragEnd_.Emit(target);
}

// The view goes back to its pool, perhaps out of the player's hand.
void FacadeFacadeDragAndDrop::OnDisabled() {
    isDragging_ = false;
    Hover(nullptr);
}

// What would merge is preferred to what lies exactly under the finger.
DropZone* FacadeFacadeDragAndDrop::TargetAt(Vec2 pixels) const {
    const engine::Object& self = GetObject();
    const float size = GetTransform().Size().x * GetTransform().WorldScale().x / 2;
    for (MonoFacadeDropZone* item : CanvasRaycastUtil::Raycasts<MonoFacadeDropZone>(pixels, size, self))
        if (item->MergeAble(self)) return item;
    if (auto* zone = CanvasRaycastUtil::Raycast<DropZone>(pixels, self)) return zone;
    // The item lags behind the finger, so the last try looks under the item itself.
    return CanvasRaycastUtil::Raycast<DropZone>(GetTransform().WorldPosition(), self);
}

// Acts on changes only, so a target gets In and Out once per visit and not on each drag call.
void FacadeFacadeDragAndDrop::Hover(DropZone* target) {
    DropZone* const previous = hovered_.Get();
    if (previous == target) return;
    hovered_ = target;
    if (previous) previous->Out(GetObject());
    if (target) target->In(GetObject());
}

void FacadeFacadeDragAndDrop::ReturnHome() {
    const ItemContainer* const item = Facade().GetItemContainer();
    const auto cell = item ? item->Coord().Coord() : std::nullopt;
    // Without a cell there is no home, and the item stays where it is.
    if (!cell) return;
    move_->LinerMove(*cell, SlideSeconds);
    base::Publish(ItemMoveRestore{});
}
ENGINE_COMPONENT(FacadeFacadeDragAndDrop)

// ---- The item as a target

void MonoFacadeDropZone::Construct(base::Container& scene) {
    facade_ = &GetObject().Need<ItemFacade>();
    boards_ = &scene.Resolve<MergeBoardManager>();
}

void MonoFacadeDropZone::Reset() {
    // Off at once, so a view reused from the pool does not come up lit.
    if (effectMergeAble_) effectMergeAble_->GetObject().SetActive(false);
}

bool MonoFacadeDropZone::MergeAble(const engine::Object& dragged) const {
    const ItemContainer* const from = ItemOf(dragged);
    const ItemContainer* const target = facade_->GetItemContainer();
    MergeBoardContainer* const board = boards_->BoardContainer().Value();
    return from && target && board && target->UnlockAreaChecker().IsUnlockArea() &&
           board->MergeManager().PossibleMerge(*from, *target);
}

void MonoFacadeDropZone::In(engine::Object& dragged) {
    if (effectMergeAble_ && MergeAble(dragged)) effectMergeAble_->In();
}

void MonoFacadeDropZone::Out(engine::Object&) {
    // No second check of MergeAble: the answer may have changed since In.
    if (effectMergeAble_) effectMergeAble_->Out();
}

// False leaves the way home to the caller; after true the item has been dealt with here.
bool MonoFacadeDropZone::Drop(engine::Object& view) {
    ItemContainer* const dragged = ItemOf(view);
    ItemContainer* const target = facade_->GetItemContainer();
    if (!dragged || !target || !boards_->BoardContainer().Value()) return false;
    const auto cell = target->Coord().Coord();
    if (!cell || !target->UnlockAreaChecker().IsUnlockArea()) return false;
    // Merging comes first: a target that could also move is not swapped if the two merge.
    if (MergeAble(view))
        boards_->BoardContainer().Value()->MergeManager().Merge(*dragged, *target);
    else if (target->ItemMoveAble().PossibleMove())
        Swap(*dragged, *target, *cell);
    else
        StepCloser(*dragged, *cell, view);
    return true;
}

// Both views slide; the target's new cell need not be the one that the other left.
void MonoFacadeDropZone::Swap(ItemContainer& dragged, ItemContainer& target, Coord cell) {
    // Only the dragged item is set; the target's cell is read back below, after this change.
    dragged.Coord().Set(cell);
    for (const ItemContainer* const item : {&dragged, &target}) {
        auto* const view = dynamic_cast<ItemFacade*>(item->TryResolve<IItemFacade>()->Facade());
        if (const auto to = item->Coord().Coord(); view && to)
            view->Part<MonoFacadeMove>().LinerMove(*to, SlideSeconds);
    }
    AppEventManager::LogEvent_InGame_Moved(false);
}

// The target cannot make room: the item goes as near to it as it can, if that is nearer than it was.
void MonoFacadeDropZone::StepCloser(ItemContainer& dragged, Coord cell, engine::Object& view) {
    auto& move = view.Need<MonoFacadeMove>();
    const auto free = boards_->BoardContainer().Value()->SlotManager().GetEmptyAnyCoord(cell);
    const auto own = dragged.Coord().Coord();
    // Squared distances of 4 from its own cell and 2 from the free one make it move; 2 against 2
    // gains nothing, and it slides back.
    if (!free || (own && Coord::SqrMagnitude(*own, cell) <= Coord::SqrMagnitude(*free, cell))) {
        if (own) move.LinerMove(*own, SlideSeconds);
        return;
    }
    dragged.Coord().Set(*free);
    move.LinerMove(*free, SlideSeconds);
    AppEventManager::LogEvent_InGame_Moved(true);
}

void MonoFacadeDropZone::Members(base::MembersOf<MonoFacadeDropZone>& list) {
    list.Add("EffectMergeAble", &MonoFacadeDropZone::effectMergeAble_);
}
ENGINE_COMPONENT(MonoFacadeDropZone)

}  // namespace QX::ItemView
