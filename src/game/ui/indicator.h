#pragma once

#include "base/subscription.h"

namespace QX {

// The busy overlay. It is shown, and keeps fingers off the screen, as long as somebody holds a lock.
class IIndicator {
  public:
    virtual ~IIndicator() = default;
    virtual base::Subscription ScopeLock() = 0;
};

}  // namespace QX
