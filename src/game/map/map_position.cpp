/*
 * Turns an index along a character's path into a world position, with the place itself as the step
 * after the listed points.
 */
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
    // With three points, index 0 reads entry 2 and index 2 reads entry 0. A negative index falls
    // behind the end, and at() throws.
    return fromPositionList_.at(static_cast<size_t>(steps - 1 - index))->GetTransform().WorldPosition();
}

void MapCameraPos::Members(base::MembersOf<MapCameraPos>& list) {
    list.Add("Index", &MapCameraPos::index);
}
void MapCharacterPos::Members(base::MembersOf<MapCharacterPos>& list) {
    list.Add("FromPositions", &MapCharacterPos::fromPositionList_);
}
ENGINE_COMPONENT(MapCameraPos)
ENGINE_COMPONENT(MapCharacterPos)

}  // namespace QX
