#pragma once

#include <string>
#include <string_view>

#include "base/enum_names.h"
#include "base/task.h"
#include "engine/core/component.h"

namespace Legacy {

#define LEGACY_LOG_LEVELS(X) \
    X(Error, 0)              \
    X(Assert, 1)             \
    X(Warning, 2)            \
    X(Log, 3)                \
    X(Exception, 4)
BASE_ENUM(LogType, LEGACY_LOG_LEVELS)

// While it is there, every error that is logged becomes a record of the error file, with a description of the
// device. Nothing leaves the device.
class CrashManager final : public engine::Component {
  public:
    void CaptureLog(std::string_view message, std::string_view stackTrace, LogType level);
    static base::Task<> SendDebugMessageToServer(
        std::string message);                         // into the file, too: it sends nothing
    void ErrorPostPorcess(std::string_view message);  // tells the player

    void OnCreated() override;
    void OnDestroyed() override;

  private:
    // What no one caught. Only plain exceptions: the others have logged what they mean.
    static void OnUnhandledException();
    static inline CrashManager* current_ = nullptr;
    static inline std::terminate_handler former_ = nullptr;
};

}  // namespace Legacy
