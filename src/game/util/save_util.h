#pragma once

#include <cstdint>
#include <string>

namespace QX {

// Writes one value under a key of the device's store. When that fails, the player is told that there is no
// room, the old value stays, and the answer is false.
namespace SaveUtil {
bool Save(const std::string& key, const std::string& value);
bool Save(const std::string& key, std::int64_t value);
}  // namespace SaveUtil

}  // namespace QX
