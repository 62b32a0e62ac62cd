#pragma once

#include <string>

namespace QX {

// The version of the game: digits and dots, and the same digits as one number, which rises with every
// release. The server and saved documents compare the number.
struct StaticSet {
    static inline std::string Version = "1.0.37";
    static int VersionNumber();  // throws std::invalid_argument for any other text
};

}  // namespace QX
