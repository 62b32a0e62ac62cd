#pragma once

#include <string>
#include <string_view>

namespace platform {

// 128 bits as 32 hexadecimal digits: the first half of the bytes' SHA-256.
std::string ContentHash(std::string_view bytes);

}  // namespace platform
