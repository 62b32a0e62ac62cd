#pragma once

#include <cstdint>

#include "base/observable.h"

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

    UserIdManager();  // reads what is stored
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
};

}  // namespace QX
