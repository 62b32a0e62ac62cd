/*
 * Builds the grid of cells and lets an item that is dropped on a cell move there. BoardSlots makes
 * a slot for each coordinate, opens it and hands it to BoardSlotManager, which later opens and
 * closes whole rows through SetOpen. Drop refuses, changing nothing, unless the cell is unlocked
 * and either empty or already held by the dragged item.
 */
#include "game/boardview/board/board_slot.h"

#include "engine/core/app.h"
#include "engine/ui/image.h"
#include "engine/ui/members.h"
#include "game/board/merge_board_manager.h"
#include "game/boardview/board/board_slot_manager.h"
#include "game/boardview/item/facade_move.h"
#include "game/boardview/item/item_facade.h"
#include "game/reports/app_event_manager.h"

namespace QX {

void BoardSlot::Construct(base::Container& scene) {
    boards_ = &scene.Resolve<MergeBoardManager>();
}

void BoardSlot::SetOpen(bool open) {
    // A chequered pattern: (0,0) is light, (1,0) and (0,1) are dark, (1,1) is light again.
    const engine::Sprite* const ground = (coord_.x + coord_.y) % 2 ? dark_ : light_;
    GetObject().Need<engine::Image>().SetSprite(open ? ground : locked_);
}

bool BoardSlot::Drop(engine::Object& dragged) {
    MergeBoardContainer* const board = boards_->BoardContainer().Value();
    ItemContainer* const item = ItemView::ItemOf(dragged);
    if (!board || !item || !board->AreaLockManager().IsUnlock(coord_)) return false;
    const MergeItemPtr there = board->BoardItems().Get(coord_);
    // An item dropped on its own cell is accepted, so it slides back into place like any other
    // move.
    if (there && there != item->ItemLocal()) return false;
    dragged.Need<ItemView::MonoFacadeMove>().LinerMove(coord_, ItemView::SlideSeconds);
    item->Coord().Set(coord_);
    AppEventManager::LogEvent_InGame_Moved(true);
    return true;
}

void BoardSlot::Members(base::MembersOf<BoardSlot>& list) {
    list.Add("Light", &BoardSlot::light_).Add("Dark", &BoardSlot::dark_).Add("Locked", &BoardSlot::locked_);
}
ENGINE_COMPONENT(BoardSlot)

void BoardSlots::Construct(base::Container& scene) {
    auto& manager = scene.Resolve<BoardSlotManager>();
    // The grid is centred on the parent object. Rows are counted downwards while y points up,
    // hence the negative pitch: with a pitch of 142, the cell one to the right of the middle and
    // one below it lies at (142,-142).
    const engine::Vec2 middle{(Define::BoardCol - 1) / 2.0f, (Define::BoardRow - 1) / 2.0f};
    for (int y = 0; y < Define::BoardRow; ++y)
        for (int x = 0; x < Define::BoardCol; ++x) {
            engine::Object& object = GetScene().GetApp().Templates().Instantiate(*slot_, GetObject(), &scene);
            const engine::Vec2 cell{static_cast<float>(x), static_cast<float>(y)};
            object.GetTransform().SetPosition((cell - middle) * engine::Vec2{pitch_, -pitch_});
            auto& slot = object.Need<BoardSlot>();
            // Must come before Add, which files the slot under its coordinate, and before SetOpen,
            // which picks the light or dark sprite by it.
            slot.Place({x, y});
            slot.SetOpen(true);
            manager.Add(slot);
        }
}

void BoardSlots::Members(base::MembersOf<BoardSlots>& list) {
    list.Add("Slot", &BoardSlots::slot_).Add("Pitch", &BoardSlots::pitch_);
}
ENGINE_COMPONENT(BoardSlots)

}  // namespace QX
