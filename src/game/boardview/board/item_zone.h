#pragma once

#include "engine/core/component.h"
#include "engine/draw/math.h"
#include "game/data/enums/merge_board_ident.h"

namespace QX {

// The part of the screen that a dragged item cannot leave. It stands on its lower edge, and reaches up to
// the bag where the board has one.
class ItemZone final : public engine::Component {
  public:
    engine::Rect Rect() const;  // in the world
    engine::Vec2 Inner(engine::Vec2 point) const;
    void SetRow(MergeBoardIdent ident);

    static void Members(base::MembersOf<ItemZone>& list);
    void Construct(base::Container& scene) override;

  private:
    float heightMain_ = 0, heightEvent_ = 0, heightFlowerGarden_ = 0;
};

}  // namespace QX
