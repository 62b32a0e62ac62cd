#pragma once

#include <vector>

#include "base/format.h"
#include "game/util/debug.h"

namespace QX::Debug {

// The log's lines with values in their places; these, too, only as the level and the build allow.
inline void LogErrorFormat(std::string_view format, const std::vector<base::FormatValue>& values) {
    LogError(base::Format(format, values));
}
inline void LogFormat(std::string_view format, const std::vector<base::FormatValue>& values) {
    if constexpr (isDebugBuild) Log(base::Format(format, values));
}
inline void LogWarningFormat(std::string_view format, const std::vector<base::FormatValue>& values) {
    if constexpr (isDebugBuild) LogWarning(base::Format(format, values));
}

}  // namespace QX::Debug
