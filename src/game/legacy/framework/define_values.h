#pragma once

#include <string>

#include "platform/device_id.h"

namespace Legacy {

// What every screen of the earlier framework may read.
struct DefineValues {
    static inline int Version = 0;              // of the program, as a number; the start-up scene sets it
    static inline float CanvasScaleFactor = 1;  // pixels for each canvas unit; the login scene sets it
    static std::string DeviceUniqueID() { return platform::DeviceId(); }
};

}  // namespace Legacy
