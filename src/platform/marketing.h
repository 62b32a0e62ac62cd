#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>

namespace platform {

// Learns which advertisement brought the player. Null where none is connected, as on the desktop.
class Attribution {
  public:
    virtual ~Attribution() = default;
    virtual void SetCustomerUserId(const std::string& id) = 0;
    virtual void RegisterForStoreNetwork() = 0;
    virtual void Init() = 0;
    virtual void CustomEvent(const std::string& /*name*/) {}

    static inline Attribution* Instance = nullptr;
};

// Counts the visits of players for a social network. Null where none is connected, as on the desktop.
class SocialEvents {
  public:
    virtual ~SocialEvents() = default;
    virtual bool IsInitialized() const = 0;
    virtual void Init(std::function<void()> done) = 0;
    virtual void SetAdvertiserTracking(bool allowed) = 0;
    virtual void ActivateApp() = 0;  // the player is there
    using Parameters = std::map<std::string, std::string>;
    virtual void LogEvent(const std::string& /*name*/, std::optional<float> /*valueToSum*/,
                          const Parameters&) {}

    static inline SocialEvents* Instance = nullptr;
};

}  // namespace platform
