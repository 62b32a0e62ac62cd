#pragma once

#include <filesystem>
#include <string>
#include <utility>
#include <vector>

#include "base/waits.h"

namespace platform {

// The services that hear of crashes and of what players do. Null where none is connected.
class CrashReports {
  public:
    virtual ~CrashReports() = default;
    virtual void SetUserId(const std::string& id) = 0;
    virtual void SetCustomKey(const std::string& key, const std::string& value) = 0;

    static inline CrashReports* Instance = nullptr;
    // How far something came, for the report of a crash in it.
    static void Mark(const std::string& key, const std::string& value) {
        if (Instance) Instance->SetCustomKey(key, value);
    }
};

class Analytics {
  public:
    using Parameters = std::vector<std::pair<std::string, std::string>>;

    virtual ~Analytics() = default;
    virtual base::Completion<std::string> CheckAndFixDependencies();  // what is missing; empty: nothing
    virtual void SetCollectionEnabled(bool /*enabled*/) {}
    virtual void SetUserId(const std::string& id) = 0;
    virtual void SetUserProperty(const std::string& /*name*/, const std::string& /*value*/) {}
    virtual void LogEvent(const std::string& /*name*/, const Parameters&) {}

    static inline Analytics* Instance = nullptr;
};

// For the desktop, which has no such service: writes what it is told to a file, a line each, for whoever
// wants to see it.
class FileAnalytics final : public Analytics {
  public:
    explicit FileAnalytics(std::filesystem::path file) : file_(std::move(file)) {}

    void SetUserId(const std::string& id) override { Write("user_id", {{"id", id}}); }
    void SetUserProperty(const std::string& name, const std::string& value) override {
        Write("user_property", {{name, value}});
    }
    void LogEvent(const std::string& name, const Parameters& parameters) override { Write(name, parameters); }

  private:
    void Write(const std::string& name, const Parameters& parameters) const;

    std::filesystem::path file_;
};

}  // namespace platform
