#pragma once

#include <cstdint>
#include <string>

namespace QX {

// Single values in the device's store.
namespace SaveUtil {
// When that fails, the player is told that there is no room, the old value stays, and the answer is false.
bool Save(const std::string& key, const std::string& value);
bool Save(const std::string& key, std::int64_t value);
std::string LoadText(const std::string& key);  // empty when there is none or the store fails
}  // namespace SaveUtil

}  // namespace QX
