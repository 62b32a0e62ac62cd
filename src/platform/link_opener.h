#pragma once

#include <functional>
#include <string>

namespace platform {

// Opens web pages and letters outside of the program.
struct LinkOpener {
    // Addresses may come from a server: only web pages (http, https) and letters (mailto) are opened. All
    // others could name a file or a program. False: refused, or nothing here can open anything.
    static bool Open(const std::string& address);

    static inline std::function<void(const std::string& address)> Desktop;  // empty where there is none
};

}  // namespace platform
