/*
 * Tells the slot manager where dragged items may go, holds points inside its own rectangle and
 * takes its height from the kind of board.
 */
#include "game/boardview/board/item_zone.h"

#include <algorithm>

#include "engine/core/object.h"
#include "engine/ui/members.h"
#include "game/boardview/board/board_slot_manager.h"

namespace QX {

void ItemZone::Construct(base::Container& scene) {
    scene.Resolve<BoardSlotManager>().SetItemZone(*this);
}

engine::Rect ItemZone::Rect() const {
    return GetTransform().WorldRect();
}

engine::Vec2 ItemZone::Inner(engine::Vec2 point) const {
    const engine::Rect area = Rect();
    // Each axis is held by itself: in an area from (0, 0) to (10, 6) the point (12, 3) becomes
    // (10, 3), so an item slides along the edge.
    return {std::clamp(point.x, area.Min().x, area.Max().x), std::clamp(point.y, area.Min().y, area.Max().y)};
}

void ItemZone::SetRow(MergeBoardIdent ident) {
    const float height = EnumExtensions::IsEventBoard(ident)     ? heightEvent_
                         : EnumExtensions::IsFlowerGarden(ident) ? heightFlowerGarden_
                                                                 : heightMain_;
    // The width is read back and kept; only the height depends on the board.
    GetTransform().SetSizeDelta({GetTransform().SizeDelta().x, height});
}

void ItemZone::Members(base::MembersOf<ItemZone>& list) {
    list.Add("HeightMain", &ItemZone::heightMain_)
        .Add("HeightEvent", &ItemZone::heightEvent_)
        .Add("HeightFlowerGarden", &ItemZone::heightFlowerGarden_);
}
ENGINE_COMPONENT(ItemZone)

}  // namespace QX
