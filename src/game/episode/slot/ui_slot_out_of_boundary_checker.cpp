/*
 * Limits a world position to a boundary, which is measured anew at each call so that its moves and
 * changes of size count.
 */
#include "game/episode/slot/ui_slot_out_of_boundary_checker.h"

#include <algorithm>

#include "engine/ui/members.h"

namespace QX {

engine::Rect UISlotOutOfBoundaryChecker::RecttransformToWorldRect(const engine::Transform& transform) {
    const engine::Vec2 size = transform.Size() * transform.WorldScale();
    // The position is taken as the centre: a size of 100 by 40 at (200, 100) spans 150 to 250 and
    // 80 to 120.
    const engine::Vec2 corner = transform.WorldPosition() - size / 2;
    return engine::Rect::FromCorners(corner, corner + size);
}

engine::Vec2 UISlotOutOfBoundaryChecker::CheckOutOfBoundary(const engine::Transform& target) {
    boundaryRect_ = RecttransformToWorldRect(boundaryTransform_->GetTransform());
    const engine::Vec2 corner = RecttransformToWorldRect(target).Min();
    const engine::Vec2 place = target.WorldPosition();
    // Each axis is tested by the lower corner but answers with a position. For bounds 0 to 500, a
    // corner at -20 gives 0, while one at 30 keeps the place.
    const auto keep = [](float edge, float least, float most, float value) {
        return edge < least ? least : edge > most ? most : value;
    };
    return {keep(corner.x, boundaryRect_.Min().x, boundaryRect_.Max().x, place.x),
            keep(corner.y, boundaryRect_.Min().y, boundaryRect_.Max().y, place.y)};
}

void UISlotOutOfBoundaryChecker::Members(base::MembersOf<UISlotOutOfBoundaryChecker>& list) {
    list.Add("Boundary", &UISlotOutOfBoundaryChecker::boundaryTransform_);
}
ENGINE_COMPONENT(UISlotOutOfBoundaryChecker)

}  // namespace QX
