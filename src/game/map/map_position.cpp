#include "game/map/map_position.h"

#include "engine/ui/members.h"
#include "game/util/debug.h"

namespace QX {

engine::Vec2 MapCharacterPos::GetPosition(int index) const {
    const int steps = static_cast<int>(fromPositionList_.size());
    if (index == steps) return GetPos();
    if (index > steps) {
        GameUtils::Error("fromPositionList Count 넘어감");
        return steps == 0 ? GetPos() : fromPositionList_.back()->GetTransform().WorldPosition();
    }
    return fromPositionList_.at(static_cast<size_t>(steps - 1 - index))->GetTransform().WorldPosition();
}

const base::MemberTable& MapCameraPos::Members() {
    static const base::MemberTable table =
        base::MembersOf<MapCameraPos>().Add("Index", &MapCameraPos::index).Table();
    return table;
}
const base::MemberTable& MapCharacterPos::Members() {
    static const base::MemberTable table =
        base::MembersOf<MapCharacterPos>().Add("FromPositions", &MapCharacterPos::fromPositionList_).Table();
    return table;
}
ENGINE_COMPONENT(MapCameraPos)
ENGINE_COMPONENT(MapCharacterPos)

}  // namespace QX
