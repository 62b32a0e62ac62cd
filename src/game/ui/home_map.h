#pragma once

#include <string>

#include "engine/core/object.h"

namespace QX {

// What the screens ask of the home map.
class IHomeMap {
  public:
    virtual ~IHomeMap() = default;
    virtual engine::Object& Root() = 0;
    virtual bool HasStarted() const { return true; }          // it can be put to rest from now on
    virtual bool IsDialogueWaiting() const { return false; }  // one that is told there
    virtual void Reset() {}                                   // the player comes back to it
    // Leaves the choosing of something to plant or build; false: nothing is being chosen.
    virtual bool CancelChange() { return false; }
    // The camera goes to a thing of an area; -1 is the one that opens the area.
    virtual void Show(const std::string& /*areaKey*/, int /*index*/) {}
    virtual void ShowBed(const std::string& /*areaKey*/, int /*index*/) {}
};

}  // namespace QX
