/*
 * Asks the system for its network links and reports whether one of them leads beyond this
 * computer, unless a test has switched the network off.
 */
#include "platform/network.h"

#include <ifaddrs.h>
#include <net/if.h>
#include <sys/socket.h>

namespace platform {

static bool isOff = false;

void SetNetworkOff(bool off) {
    isOff = off;
}

// The list has an entry for each address, and the address may be null. A running loopback link
// does not count.
static bool LeadsOut(const ifaddrs& link) {
    constexpr unsigned needed = IFF_UP | IFF_RUNNING;
    if (!link.ifa_addr || (link.ifa_flags & needed) != needed || (link.ifa_flags & IFF_LOOPBACK))
        return false;
    return link.ifa_addr->sa_family == AF_INET || link.ifa_addr->sa_family == AF_INET6;
}

bool HasNetwork() {
    if (isOff) return false;
    ifaddrs* links = nullptr;
    if (getifaddrs(&links) != 0) return true;  // unknown: whoever tries will see
    bool found = false;
    for (const ifaddrs* link = links; link && !found; link = link->ifa_next) found = LeadsOut(*link);
    freeifaddrs(links);
    return found;
}

}  // namespace platform
