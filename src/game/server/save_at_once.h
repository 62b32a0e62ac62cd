#pragma once

#include "base/message_broker.h"

namespace QX {

// Something happened that must not be lost.
struct SaveAsked {};

// The player's document lies on the device when this returns, and goes to the server as soon as it can.
inline void SaveAtOnce() {
    base::Publish(SaveAsked{});
}

}  // namespace QX
