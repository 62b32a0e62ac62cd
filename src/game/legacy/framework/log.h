#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "base/format.h"
#include "engine/core/component.h"

namespace Legacy {

// The log of the earlier framework. Its one switch silences all of it, and nothing of the game: whichever log
// or behaviour was made last decides.
struct SharedLogger {
    static inline bool IsEnabled = true;
    static void Info(std::string_view tag, std::string_view message);
    static void Error(std::string_view tag, std::string_view message);
};

class TLog {
  public:
    TLog(std::string tag, bool isLogEnabled);  // an empty tag means the class's name

    void LogError(std::string_view message) const { SharedLogger::Error(sTag_, message); }
    void LogError(std::string_view format, const std::vector<base::FormatValue>& values) const;

  private:
    std::string sTag_;
};

// A component with a log of its own.
class ZDLBehaviour : public engine::Component {
  public:
    void OnCreated() override;
    void InitLog(std::string tag, bool isLogEnabled);

    void Log(std::string_view message) const { SharedLogger::Info(sTag_, message); }
    void Log(std::string_view format, const std::vector<base::FormatValue>& values) const;
    void LogError(std::string_view message) const { SharedLogger::Error(sTag_, message); }
    void LogError(std::string_view format, const std::vector<base::FormatValue>& values) const;

  private:
    std::string sTag_;
};

}  // namespace Legacy
