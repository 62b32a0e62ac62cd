/*
 * Builds the address of the game's store page from two settings and opens it.
 */
#include "game/util/store_info.h"

#include "game/util/debug.h"
#include "platform/link_opener.h"
#include "platform/settings.h"

namespace QX {

std::string StoreInfo::StoreUrl() {
    const std::string host = platform::Settings::Address("StoreHost");
    // Without a host the whole address stays empty, which MoveToStore answers with a log entry.
    if (host.empty()) return {};
    return host + "/store/apps/details?id=" + platform::Settings::Get("ApplicationId");
}

void StoreInfo::MoveToStore() {
    const std::string address = StoreUrl();
    if (address.empty()) Debug::LogError("There is no store to open: the setting StoreHost is empty");
    if (!address.empty()) platform::LinkOpener::Open(address);
}

}  // namespace QX
