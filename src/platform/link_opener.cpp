/*
 * Passes an address to the desktop's opener only if its scheme is on a short list and it has no
 * spaces or control characters.
 */
#include "platform/link_opener.h"

#include <algorithm>
#include <cctype>

#include "base/log.h"

namespace platform {

static bool MayOpen(const std::string& address) {
    const auto isPlain = [](unsigned char letter) { return letter > ' ' && letter != 0x7f; };
    if (!std::ranges::all_of(address, isPlain)) return false;
    std::string kind = address.substr(0, address.find(':') + 1);
    std::ranges::transform(kind, kind.begin(), [](unsigned char letter) { return std::tolower(letter); });
    return kind == "http:" || kind == "https:" || kind == "mailto:";
}

bool LinkOpener::Open(const std::string& address) {
    if (!MayOpen(address)) {
        base::LogError("A link that is no web page and no letter stays closed");
        return false;
    }
    if (Desktop) Desktop(address);
    return static_cast<bool>(Desktop);
}

}  // namespace platform
