#include "engine/ui/graphic.h"

#include "engine/ui/members.h"

namespace engine {

bool Graphic::Hits(Vec2 world) const {
    const Transform& place = GetTransform();
    return place.LocalRect().Contains(place.WorldToLocal(world));
}

const base::MemberTable& Graphic::Members() {
    static const base::MemberTable table = base::MembersOf<Graphic>()
                                               .Add("Color", &Graphic::color_)
                                               .Add("RaycastTarget", &Graphic::raycastTarget_)
                                               .Add("FlashAmount", &Graphic::flashAmount_)
                                               .Add("FlashColor", &Graphic::flashColor_)
                                               .Table();
    return table;
}

}  // namespace engine
