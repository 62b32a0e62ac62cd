#pragma once

#include <map>
#include <optional>
#include <string>

#include "base/enum_names.h"

namespace Legacy {

#define LEGACY_BUTTON_TYPES(X) \
    X(LevelStart, 0)           \
    X(BluePrint, 1)            \
    X(Episode, 2)              \
    X(Slot, 3)                 \
    X(Jewel, 4)                \
    X(Life, 5)                 \
    X(Object, 6)               \
    X(Option, 7)               \
    X(Episode_Special, 8)      \
    X(NA, 9)
BASE_ENUM(Enum_AppEvent_ButtonType, LEGACY_BUTTON_TYPES)

// What the earlier game tells the social network's event log.
struct AppEventManagerCorvale {
    using Parameters = std::map<std::string, std::optional<std::string>>;

    // True for the whole first run on this device, and never again.
    static bool IsFirstPlay();
    static void AppEvent_BUTTON_CLICKED(Enum_AppEvent_ButtonType button);
    // The next two only on the first run.
    static void AppEvent_FIRST_SESSION_TIME(int seconds);
    static void AppEvent_INITIAL_LAUNCH_FUNNEL(const std::string& step);
    // A parameter without a value is sent as "0".
    static void SendEvent(const std::string& name, const Parameters& parameters,
                          std::optional<float> valueToSum = {});
};

struct AppEventForAttribution {
    static void SendCrossPromotionEvent(const std::string& name);
};

}  // namespace Legacy
