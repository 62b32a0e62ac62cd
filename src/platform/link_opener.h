#pragma once

#include <functional>
#include <string>

namespace platform {

// Opens web pages outside of the program. Empty where nothing can.
struct LinkOpener {
    static inline std::function<void(const std::string& address)> Open;
};

}  // namespace platform
