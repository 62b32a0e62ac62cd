#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/object.h"

namespace QX {

// A place of the grounds that others ask for.
class MapPosition : public engine::Component {
  public:
    virtual engine::Vec2 GetPos() const { return GetTransform().WorldPosition(); }
};

// Where the camera may stand.
class MapCameraPos final : public MapPosition {
  public:
    int index = 0;
    static void Members(base::MembersOf<MapCameraPos>& list);
};

// Where somebody may stand, and the path that leads there.
class MapCharacterPos final : public MapPosition {
  public:
    int GetIndex() const { return static_cast<int>(GetObject().SiblingIndex()); }
    int GetTotalCount() const { return static_cast<int>(fromPositionList_.size()) + 1; }
    // The path's points from the last to the first one, then the place itself.
    engine::Vec2 GetPosition(int index) const;

    static void Members(base::MembersOf<MapCharacterPos>& list);

  private:
    std::vector<engine::Ref<engine::Object>> fromPositionList_;
};

}  // namespace QX
