/*
 * Gives visible parts their default hit test and shared authored members.
 */
#include "engine/ui/graphic.h"

#include "engine/ui/members.h"

namespace engine {

// Testing in local space keeps it right for rotated and scaled graphics.
bool Graphic::Hits(Vec2 world) const {
    const Transform& place = GetTransform();
    return place.LocalRect().Contains(place.WorldToLocal(world));
}

void Graphic::Members(base::MembersOf<Graphic>& list) {
    list.Add("Color", &Graphic::color_)
        .Add("RaycastTarget", &Graphic::raycastTarget_)
        .Add("FlashAmount", &Graphic::flashAmount_)
        .Add("FlashColor", &Graphic::flashColor_);
}

}  // namespace engine
