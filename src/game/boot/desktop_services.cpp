#include "game/boot/desktop_services.h"

#include <SDL.h>

#include "platform/link_opener.h"

namespace QX {

DesktopServices::DesktopServices() {
    platform::Notifications::Instance = &notifications_;
    platform::LinkOpener::Open = [](const std::string& address) { SDL_OpenURL(address.c_str()); };
}

DesktopServices::~DesktopServices() {
    platform::Notifications::Instance = nullptr;
    platform::LinkOpener::Open = nullptr;
}

}  // namespace QX
