/*
 * Lends its own members to the platform's global pointers while it lives, and takes them back at
 * its end.
 */
#include "game/boot/desktop_services.h"

#include <SDL.h>

#include "platform/link_opener.h"
#include "platform/settings.h"

namespace QX {

DesktopServices::DesktopServices() {
    platform::Notifications::Instance = &notifications_;
    // Without an address no help desk is made, and BindOffers then finds none of ours.
    if (const std::string address = platform::Settings::Address("HelpDeskAddress"); !address.empty())
        platform::HelpDesk::Instance = &helpDesk_.emplace(address);
    platform::LinkOpener::Desktop = [](const std::string& address) { SDL_OpenURL(address.c_str()); };
}

DesktopServices::~DesktopServices() {
    platform::Notifications::Instance = nullptr;
    platform::HelpDesk::Instance = nullptr;
    platform::LinkOpener::Desktop = nullptr;
}

}  // namespace QX
