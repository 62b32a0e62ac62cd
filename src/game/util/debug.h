#pragma once

#include <string_view>

#include "base/log.h"

namespace QX {

// The game's log. Errors always appear; the rest only in development builds (-D__DEV).
namespace Debug {
inline void LogError(std::string_view text) {
    base::LogError(text);
}
#ifdef __DEV
inline constexpr bool isDebugBuild = true;
#else
inline constexpr bool isDebugBuild = false;
#endif
inline void Log(std::string_view text) {
    if constexpr (isDebugBuild) base::LogInfo(text);
}
inline void LogWarning(std::string_view text) {
    if constexpr (isDebugBuild) base::LogWarning(text);
}
}  // namespace Debug

namespace GameUtils {
inline void Error(std::string_view text) {
    Debug::LogError(text);
}
// Only inside a catch block: logs the exception being handled.
inline void LogException(std::string_view doing) {
    base::LogException(doing);
}
}  // namespace GameUtils

}  // namespace QX
