#pragma once

#include <optional>

#include "game/shop/desktop_store.h"
#include "platform/help_desk.h"
#include "platform/notifications.h"

namespace QX {

// What the game does outside of its window: notices while it is away, and web pages. Only for players: tests
// must not reach the desktop of whoever runs them.
class DesktopServices {
  public:
    DesktopServices();
    ~DesktopServices();
    DesktopServices(const DesktopServices&) = delete;
    DesktopServices& operator=(const DesktopServices&) = delete;

  private:
    platform::DesktopNotifications notifications_;
    DesktopStore store_;
    std::optional<platform::WebHelpDesk> helpDesk_;
};

}  // namespace QX
