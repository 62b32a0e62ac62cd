#pragma once

#include <string>

namespace platform {

// Tells this installation from all others: 32 hexadecimal digits, made at the first use and kept in the
// device's store.
std::string DeviceId();

// 32 hexadecimal digits that nobody else has.
std::string NewId();

}  // namespace platform
