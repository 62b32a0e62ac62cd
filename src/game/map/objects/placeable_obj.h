#pragma once

#include <string>
#include <vector>

#include "base/task.h"
#include "game/map/objects/placeable_child_facade.h"

namespace QX {

class MapManager;

struct PlaceableObjContainer {
    int index = 0;
};

// A thing of the grounds that is there or not. It may be of several pieces, which then come and go one after
// the other.
class PlaceableObjFacade final : public engine::Component {
  public:
    const std::vector<PlaceableChildFacade*>& GetChildList() const { return placeableChildList_; }
    bool CheckOnOff() const { return currentOnOff_; }
    bool InitOnOff() const { return initOnOff_; }  // as authored
    const PlaceableObjContainer& GetData() const { return container_; }
    void SetIndex(int index) { container_.index = index; }

    void SetPlaceable(bool onOff);  // at once
    base::Task<> StartPlaceableAsync(bool onOff);
    float GetDelay() const;  // between two pieces

    static void Members(base::MembersOf<PlaceableObjFacade>& list);
    void Construct(base::Container& scene) override;

  private:
    PlaceableObjContainer container_;
    std::vector<PlaceableChildFacade*> placeableChildList_;
    bool currentOnOff_ = true, initOnOff_ = true;
    const MapManager* mapManager_ = nullptr;  // whose timings it keeps
};

}  // namespace QX
