#pragma once

#include "base/grid.h"
#include "engine/core/ref.h"
#include "game/board/neighbours.h"

namespace QX {

class BoardSlot;
class ItemZone;

// Knows where the cells are on the screen, and tells the board screen how many rows are in use. The cells
// register when the screen is built; until then nothing has a place.
class BoardSlotManager final : public IBoardSlotManager {
  public:
    explicit BoardSlotManager(bool editorMode) : editorMode_(editorMode) { Instance = this; }
    ~BoardSlotManager() override;
    static inline BoardSlotManager* Instance = nullptr;

    void Add(BoardSlot& slot);
    void SetItemZone(ItemZone& zone);

    BoardSlot* Get(Coord coord) const;  // null outside of the board, and without a board screen
    ItemZone* GetItemZone() const;
    engine::Vec2 Position(Coord coord) const override;
    void SetRow(int openRows, MergeBoardIdent ident) override;

  private:
    bool editorMode_;
    base::Grid<engine::Ref<BoardSlot>> slots_{Define::BoardCol, Define::BoardRow};
    engine::Ref<ItemZone> itemZone_;
};

}  // namespace QX
