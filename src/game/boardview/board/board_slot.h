#pragma once

#include "engine/core/object.h"
#include "engine/core/template.h"
#include "engine/draw/sprite.h"
#include "game/board/coord.h"
#include "game/boardview/board/drop_zone.h"

namespace QX {

// One of the 63 cells. An item that is dropped on a free one moves there.
class BoardSlot final : public DropZone {
  public:
    void Place(QX::Coord coord) { coord_ = coord; }
    QX::Coord Coord() const { return coord_; }
    engine::Vec2 Position() const { return GetTransform().WorldPosition(); }
    void SetOpen(bool open);  // in a row that is in use

    static void Members(base::MembersOf<BoardSlot>& list);
    void Construct(base::Container& scene) override;
    bool Drop(engine::Object& dragged) override;

  private:
    QX::Coord coord_;
    const engine::Sprite *light_ = nullptr, *dark_ = nullptr, *locked_ = nullptr;
    MergeBoardManager* boards_ = nullptr;
};

// Lays out the cells of the board below its object, in the order of rows.
class BoardSlots final : public engine::Component {
  public:
    static void Members(base::MembersOf<BoardSlots>& list);
    void Construct(base::Container& scene) override;

  private:
    const engine::Template* slot_ = nullptr;
    float pitch_ = 142;  // from one cell to the next
};

}  // namespace QX
