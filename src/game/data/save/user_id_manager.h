#pragma once

#include <cstdint>
#include <memory>

#include "base/observable.h"

namespace QX {

// The id of the player's account, which the game server gives at login; 0 while there is none.
class UserIdManager {
  public:
    static constexpr const char* Key = "UserId";

    // Told when the id was set: once a frame.
    struct UserIdUpdate {
        static void Publish();
        static base::Observable<base::Unit> Receive();
    };

    static UserIdManager& Instance();  // made on first use, from what is stored
    static void ReloadDomain() { instance_.reset(); }

    std::int64_t Id = 0;  // writing it stores and tells nothing: see SetId
    bool EmptyId() const { return Id == 0; }
    void SetId(std::int64_t id);

  private:
    UserIdManager();
    void TellServices() const;

    static std::unique_ptr<UserIdManager> instance_;
};

}  // namespace QX
