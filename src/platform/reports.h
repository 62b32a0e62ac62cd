#pragma once

#include <string>

namespace platform {

// The services that hear of crashes and of what players do. Null where none is connected.
class CrashReports {
  public:
    virtual ~CrashReports() = default;
    virtual void SetUserId(const std::string& id) = 0;
    virtual void SetCustomKey(const std::string& key, const std::string& value) = 0;

    static inline CrashReports* Instance = nullptr;
};

class Analytics {
  public:
    virtual ~Analytics() = default;
    virtual void SetUserId(const std::string& id) = 0;

    static inline Analytics* Instance = nullptr;
};

}  // namespace platform
