/*
 * Reads the version's digits as one number: 1.0.37 becomes 1037.
 */
#include "game/util/static_set.h"

#include <charconv>
#include <stdexcept>

namespace QX {

int StaticSet::VersionNumber() {
    std::string digits = Version;
    std::erase(digits, '.');
    int number = 0;
    const char* end = digits.data() + digits.size();
    const auto [stop, error] = std::from_chars(digits.data(), end, number);
    // from_chars stops quietly at a letter, so 1.0.37b is caught only by stop != end.
    if (digits.empty() || error != std::errc() || stop != end)
        throw std::invalid_argument("not a version: \"" + Version + "\"");
    return number;
}

}  // namespace QX
