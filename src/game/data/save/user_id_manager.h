#pragma once

#include <cstdint>

#include "base/observable.h"

namespace platform {
class Analytics;
class CrashReports;
}  // namespace platform

namespace QX {

// The id of the player's account, which the game server gives at login; 0 while there is none. One for the
// whole process.
class UserIdManager {
  public:
    static constexpr const char* Key = "UserId";

    // Told when the id was set: once a frame.
    struct UserIdUpdate {
        static void Publish();
        static base::Observable<base::Unit> Receive();
    };

    static UserIdManager& Instance() { return *instance_; }

    // Reads what is stored, and tells these services of each id.
    explicit UserIdManager(platform::CrashReports* crashes = nullptr,
                           platform::Analytics* analytics = nullptr);
    ~UserIdManager() { instance_ = nullptr; }
    UserIdManager(const UserIdManager&) = delete;
    UserIdManager& operator=(const UserIdManager&) = delete;

    std::int64_t Id = 0;  // writing it stores and tells nothing: see SetId
    bool EmptyId() const { return Id == 0; }
    void SetId(std::int64_t id);
    void ReadStored();  // in place of an id that could not be stored

  private:
    void TellServices() const;

    static inline UserIdManager* instance_ = nullptr;
    platform::CrashReports* crashes_;
    platform::Analytics* analytics_;
};

}  // namespace QX
