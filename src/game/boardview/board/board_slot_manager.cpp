/*
 * Finds the slots of the board by coordinate and opens or closes them by row. A coordinate off the
 * board, or one whose slot is absent, gives null from Get and the zero vector from Position.
 */
#include "game/boardview/board/board_slot_manager.h"

#include "game/boardview/board/board_slot.h"
#include "game/boardview/board/item_zone.h"

namespace QX {

BoardSlotManager::~BoardSlotManager() {
    // If another manager has already taken Instance, the end of this one must leave it alone.
    if (Instance == this) Instance = nullptr;
}

void BoardSlotManager::Add(BoardSlot& slot) {
    slots_.At(slot.Coord().x, slot.Coord().y) = slot;
}
void BoardSlotManager::SetItemZone(ItemZone& zone) {
    itemZone_ = zone;
}
ItemZone* BoardSlotManager::GetItemZone() const {
    return itemZone_.Get();
}

BoardSlot* BoardSlotManager::Get(Coord coord) const {
    return coord.IsOnBoard() ? slots_.At(coord.x, coord.y).Get() : nullptr;
}

engine::Vec2 BoardSlotManager::Position(Coord coord) const {
    const BoardSlot* const slot = Get(coord);
    return slot ? slot->Position() : engine::Vec2{};
}

void BoardSlotManager::SetRow(int openRows, MergeBoardIdent ident) {
    if (editorMode_) return;
    if (itemZone_) itemZone_->SetRow(ident);
    // Rows count from 0, so with openRows 5 rows 0 to 4 are open and the rest are locked.
    for (const auto& slot : slots_)
        if (slot) slot->SetOpen(slot->Coord().y < openRows);
}

}  // namespace QX
