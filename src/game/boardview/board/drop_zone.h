#pragma once

#include "engine/core/component.h"

namespace QX {

class MergeBoardManager;

// Takes what the player drops on it. `dragged` is the object of an item's view.
class DropZone : public engine::Component {
  public:
    virtual void In(engine::Object& /*dragged*/) {}   // it hovers over this now
    virtual void Out(engine::Object& /*dragged*/) {}  // no longer
    // True: the item is taken care of. False: it goes back where it was.
    virtual bool Drop(engine::Object& /*dragged*/) { return false; }
};

// Whatever is dropped here leaves the board for good.
class DropZoneRemove final : public DropZone {
  public:
    void Construct(base::Container& scene) override;
    bool Drop(engine::Object& dragged) override;

  private:
    MergeBoardManager* boards_ = nullptr;
};

}  // namespace QX
